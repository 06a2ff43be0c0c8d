import { escrever, ler, somar } from '../calculo/dinheiro';
import type { Declaracao, Registro } from './declaracao';
import { novoId } from './identificador';

/** Removes what hangs on persons who leave the declaration, or whose records the taxpayer asked to drop. */
export function excluirVinculosDePessoas(declaracao: Declaracao, ids: Set<unknown>): void {
  const livre = (registro: Registro) => !ids.has(registro['idTerceiro']);
  const alimentandos = declaracao.terceiros.filter((pessoa) => !livre(pessoa));
  declaracao.terceiros = declaracao.terceiros.filter(livre);
  declaracao.pagamentos = declaracao.pagamentos.filter(livre);
  declaracao.rendaVariavel = declaracao.rendaVariavel?.filter(livre);
  const bens = declaracao.bens.filter((bem) => !livre(bem));
  declaracao.bens = declaracao.bens.filter(livre);
  excluirRendimentosDosBens(declaracao, bens);
  declaracao.rendimentos = declaracao.rendimentos.filter(livre).map((rendimento) => semPensao(rendimento, ids));
  if (alimentandos.length) {
    excluirVinculosDePessoas(declaracao, new Set(alimentandos.map(({ id }) => id)));
  }
}

/** Alimony taken from accumulated income names its recipients; the total must stay their sum. */
function semPensao(rendimento: Registro, ids: Set<unknown>): Registro {
  const pensao = rendimento['pensaoAlimenticia'] as Registro[] | undefined;
  if (!pensao?.some(({ idTerceiro }) => ids.has(idTerceiro))) {
    return rendimento;
  }
  const restante = pensao.filter(({ idTerceiro }) => !ids.has(idTerceiro));
  const total = escrever(somar(restante.map(({ valor }) => ler(valor))));
  return { ...rendimento, pensaoAlimenticia: restante, totalPensaoAlimenticia: total };
}

/*
 * From 2022 an asset may bring its own incomes (`dadosRendimentos`). They also stand in `rendimentos`, and both places show the
 * same: `chaveBem`, a key that the asset shares with its incomes, ties them.
 */

const doBem = (bem: Registro) => (registro: Registro) =>
  registro['chaveBem'] !== undefined && registro['chaveBem'] === bem['chaveBem'];

/**
 * Gives an asset the next free key when it has none, or one that is taken: two devices may have given theirs to two new assets,
 * and their incomes would mix.
 */
export function garantirChave({ exercicio, bens }: Pick<Declaracao, 'exercicio' | 'bens'>, bem: Registro): void {
  if (exercicio < 2022 || bem.tipo !== 'BemDireito') {
    return;
  }
  if (!bem['chaveBem'] || bens.some((outro) => outro.id !== bem.id && doBem(bem)(outro))) {
    const maior = Math.max(0, ...bens.map(({ chaveBem }) => Number(chaveBem ?? 0)));
    bem['chaveBem'] = String(maior + 1).padStart(5, '0');
  }
}

export function espelharBemNosRendimentos(declaracao: Declaracao, bem: Registro): void {
  if (!bem['chaveBem']) {
    return;
  }
  const anteriores = new Set(declaracao.rendimentos.filter(doBem(bem)).map(({ id }) => id));
  const pessoa = bem['bemDireitoDe'] ? { rendimentoDe: bem['bemDireitoDe'], idTerceiro: bem['idTerceiro'] } : {};
  const rendimentos = ((bem['dadosRendimentos'] as Registro[] | undefined) ?? []).map((rendimento) =>
    semAusentes({
      ...rendimento,
      ...pessoa,
      id: anteriores.has(rendimento.id) ? rendimento.id : novoId(),
      chaveBem: bem['chaveBem'],
    }),
  );
  if (bem['dadosRendimentos']) {
    bem['dadosRendimentos'] = rendimentos;
  }
  declaracao.rendimentos = [...declaracao.rendimentos.filter((registro) => !doBem(bem)(registro)), ...rendimentos];
}

export function espelharRendimentoNoBem(declaracao: Declaracao, rendimento: Registro): void {
  for (const bem of declaracao.bens.filter(doBem(rendimento))) {
    bem['dadosRendimentos'] = ((bem['dadosRendimentos'] as Registro[] | undefined) ?? []).map((outro) =>
      outro.id === rendimento.id ? rendimento : outro,
    );
  }
}

export function excluirRendimentosDosBens(declaracao: Declaracao, bens: Registro[]): void {
  const chaves = new Set(bens.map(({ chaveBem }) => chaveBem).filter(Boolean));
  declaracao.rendimentos = declaracao.rendimentos.filter(({ chaveBem }) => !chaves.has(chaveBem));
}

export function tirarRendimentosDosBens(declaracao: Declaracao, rendimentos: Registro[]): void {
  const ids = new Set(rendimentos.filter(({ chaveBem }) => chaveBem).map(({ id }) => id));
  for (const bem of ids.size ? declaracao.bens : []) {
    const dados = bem['dadosRendimentos'] as Registro[] | undefined;
    if (dados?.some(({ id }) => ids.has(id))) {
      bem['dadosRendimentos'] = dados.filter(({ id }) => !ids.has(id));
    }
  }
}

const semAusentes = (registro: Registro): Registro =>
  Object.fromEntries(Object.entries(registro).filter(([, valor]) => valor !== undefined));

/** Marks on a dependant that tell which kinds of record he has. */
const MARCAS: Record<string, string> = {
  RendimentoPF: 'temRendimentosPF',
  RendimentoPJ: 'temRendimentosPJ',
  RendimentoIsento: 'temRendimentosIsentosENaoTributaveis',
  RendimentoTribExclusiva: 'temRendimentosTributacaoExclusiva',
  RendimentoPJExigibilidadeSuspensa: 'temRendimentosExigibilidadeSuspensa',
  Pagamento: 'temPagamentosEfetuados',
};

export function marcarDependentes(declaracao: Declaracao): void {
  const existentes = new Set(
    [...declaracao.rendimentos, ...declaracao.pagamentos].map(({ tipo, idTerceiro }) => `${MARCAS[String(tipo)]}|${idTerceiro}`),
  );
  for (const pessoa of declaracao.terceiros.filter(({ tipo }) => tipo === 'Dependente')) {
    for (const marca of Object.values(MARCAS)) {
      if (existentes.has(`${marca}|${pessoa.id}`)) {
        pessoa[marca] = true;
      } else {
        delete pessoa[marca];
      }
    }
  }
}
