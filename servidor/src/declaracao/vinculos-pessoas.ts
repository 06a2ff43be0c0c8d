import { escrever, ler, somar } from '../calculo/dinheiro';
import { Recusa } from '../recusa';
import type { Declaracao, Registro } from './declaracao';
import { excluirRendimentosDosBens } from './vinculos-bens';

/** Everybody whom a record names, also inside it: an accumulated income the recipients of alimony, an asset those of its incomes. */
const pessoasDe = ({ idTerceiro, ...registro }: Registro): unknown[] => [
  ...(idTerceiro ? [idTerceiro] : []),
  ...Object.values(registro).flatMap((valor) => (Array.isArray(valor) ? valor.flatMap(pessoasDe) : [])),
];

/** While a record was typed, its person may have been deleted on another device: it would count, and be nobody's. */
export function conferirPessoa({ terceiros }: Declaracao, registro: Registro): void {
  const existentes = new Set<unknown>(terceiros.map(({ id }) => id));
  if (pessoasDe(registro).some((id) => !existentes.has(id))) {
    throw new Recusa(409, 'A pessoa escolhida não está mais na declaração: foi excluída em outra tela. Escolha ou inclua outra.');
  }
}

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
  if (!declaracao.terceiros.some(({ tipo }) => tipo === 'Dependente')) {
    // What another program has computed for all dependants together names none of them.
    declaracao.rendimentos = declaracao.rendimentos.filter(
      (registro) => registro['rendimentoDe'] !== 'D' || registro['idTerceiro'],
    );
  }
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
