import { lerDinheiro, somarDinheiro } from '@services/texto/dinheiro';
import type { ValoresExercicio } from '@services/validacao/vigilo-validator';

import { Declaracao, Registro } from './declaracao';
import { DUAS_VEZES, deduzidoDuasVezes } from './deduzido-duas-vezes';
import { dinheiroDe, ehParcelaIsenta, mesmaPessoa, somar } from './parcela-isenta';
import { CARNE_LEAO, LIVRO_CAIXA, TRABALHO } from './rendimentos';

interface Salvo {
  registro: Registro;
  declaracao: Declaracao;
  valores: ValoresExercicio;
}

/** A condition, and what to say where it holds. */
type Aviso = [vale: (salvo: Salvo) => unknown, texto: string];

/** The other records that have the same in these members: one paper may have been entered twice. */
const iguais = (lista: readonly Registro[] = [], registro: Registro, membros: readonly string[]): Registro[] =>
  lista.filter(
    (outro) => outro.id !== registro.id && membros.every((membro) => (outro[membro] || '') === (registro[membro] || '')),
  );
const repetido = (...busca: Parameters<typeof iguais>): boolean => iguais(...busca).length > 0;

// Incomes

const RECEBIDO = ['rendimentoRecebidoPJ', 'valor', 'parcelaIsenta'];
const MESMO_INFORME = ['tipo', 'codigo', 'cpfCnpjFontePagadora', 'rendimentoRecebidoPJ', 'valor'];
const MESMA_PESSOA = ['rendimentoDe', 'idTerceiro'];

const total = (registro: Registro, membros: string[]) =>
  somarDinheiro(membros.map((membro) => registro[membro] as string | undefined));

/** Entered on its own page and with its asset, or twice from one paper. */
const informeRepetido = ({ registro, declaracao }: Salvo, membros: string[] = []): boolean =>
  total(registro, RECEBIDO).gt(0) && repetido(declaracao.rendimentos, registro, [...MESMO_INFORME, ...membros]);

/** Amounts in each other's field, or with two zeros too many: the result promises them as a refund. */
const IMPOSTO_MAIOR: Aviso = [
  ({ registro }) => total(registro, ['impostoRetido', 'contribuicaoPrevidenciaria']).gt(total(registro, RECEBIDO)),
  'Confira este rendimento: o imposto e a previdência são maiores que ele.',
];

/** A holder can't be changed: who puts him right includes a new record, and may forget the old one. */
const REPETIDO: Aviso[] = [
  [
    (salvo) => informeRepetido(salvo, MESMA_PESSOA),
    'Este rendimento está duas vezes em Rendimentos. Se for um só, exclua um deles.',
  ],
  [
    // Each of an old couple may have the whole exempt part, from one payer.
    (salvo) => !ehParcelaIsenta(salvo.registro) && informeRepetido(salvo),
    'Outra pessoa desta declaração tem um rendimento igual. Se for o mesmo, no nome errado, exclua o errado.',
  ],
];

const daMesmaFonte = ({ registro, declaracao }: Salvo): Registro[] =>
  iguais(declaracao.rendimentos, registro, ['tipo', 'cpfCnpjFontePagadora', ...MESMA_PESSOA]);
const comImposto = (registro: Registro): boolean => dinheiroDe(registro, 'impostoRetido').gt(0);

/** A pension of which a part isn't exempt becomes two incomes; its paper has the tax in one line. */
const IMPOSTO_REPETIDO: Aviso = [
  (salvo) =>
    comImposto(salvo.registro) && daMesmaFonte(salvo).some((outro) => outro['impostoRetido'] === salvo.registro['impostoRetido']),
  'O mesmo IR na fonte está em dois rendimentos desta fonte pagadora. Se o informe o traz uma vez só, apague-o em um deles.',
];

/** The pre-filled record and the paper seldom agree to the cent. */
const MESMA_FONTE: Aviso = [
  (salvo) =>
    daMesmaFonte(salvo).length > 0 &&
    !salvo.declaracao.rendimentos!.some((outro) => ehParcelaIsenta(outro) && mesmaPessoa(outro, salvo.registro)),
  'Esta pessoa tem dois rendimentos desta fonte pagadora. Confira em Rendimentos se são mesmo dois.',
];

const SEM_IMPOSTO: Aviso = [
  (salvo) =>
    ![salvo.registro, ...daMesmaFonte(salvo)].some(comImposto) &&
    dinheiroDe(salvo.registro, 'rendimentoRecebidoPJ').gt(lerDinheiro(salvo.valores.limiteAnualParcelaIsenta).times(2)),
  'Este rendimento está sem IR na fonte. Se o informe tem IR na fonte, abra o rendimento e informe-o: ele diminui o que há a pagar.',
];

const doBem = ([vale, texto]: Aviso): Aviso => [
  (salvo) =>
    salvo.declaracao.rendimentos?.some(
      (rendimento) =>
        rendimento['chaveBem'] &&
        rendimento['chaveBem'] === salvo.registro['chaveBem'] &&
        vale({ ...salvo, registro: rendimento }),
    ),
  texto,
];

// Incomes from persons, month by month

/** What the person whose record it is has under these answers. */
const soma = ({ registro, declaracao: { rendimentos = [] } }: Salvo, respostas: Registro) =>
  somar(
    rendimentos.filter(
      (outro) =>
        outro.tipo === 'RendimentoPF' &&
        mesmaPessoa(outro, registro) &&
        Object.entries(respostas).every(([nome, valor]) => outro[nome] === valor),
    ),
    'valor',
  );

/** The page proposes the taxpayer, whoever has earned it. */
const DE_OUTRA_PESSOA: Aviso[] = [
  [
    (salvo) => {
      const { codigoOcorrencia, mes } = salvo.registro;
      return (
        codigoOcorrencia === CARNE_LEAO &&
        soma(salvo, { codigoOcorrencia, mes }).gt(soma(salvo, { tipoOcorrencia: 'Rendimento', mes }))
      );
    },
    'O carnê-leão pago é maior que os rendimentos desta pessoa neste mês. Confira o valor, de quem ele é, e se faltam rendimentos.',
  ],
  [
    (salvo) => {
      const { codigoOcorrencia } = salvo.registro;
      return (
        codigoOcorrencia === LIVRO_CAIXA && soma(salvo, { codigoOcorrencia }).gt(soma(salvo, { codigoOcorrencia: TRABALHO }))
      );
    },
    // True also while the year is being entered.
    'O livro caixa informado até agora passa do trabalho não assalariado desta pessoa. Se passar também no fim do ano, o resto não é deduzido: confira de quem ele é, e a ocorrência dos rendimentos.',
  ],
];

// Payments

/** Of health, and for a pension. */
const PLANOS = ['26', '36', '37', '38'];
const INSTRUCAO = ['01', '02'];
/** The employer's paper and the operator's seldom agree to the cent. */
const MESMO_PLANO = ['codigo', 'despesaRealizadaCom', 'idTerceiro', 'cpfCnpjBeneficiario'];
const IDENTICOS = [...MESMO_PLANO, 'nomeBeneficiario', 'valorPago'];

const PAGAMENTO: Aviso[] = [
  [
    // A person who came along from last year, when that was right.
    ({ registro, declaracao }) => {
      const quem = declaracao.terceiros?.find(({ id }) => id === registro.idTerceiro);
      return quem?.tipo === 'Alimentando' && deduzidoDuasVezes(declaracao, quem.cpf);
    },
    DUAS_VEZES,
  ],
  [
    // Or the lines of a family's paper, all under the taxpayer.
    ({ registro, declaracao }) => PLANOS.includes(registro.codigo!) && repetido(declaracao.pagamentos, registro, MESMO_PLANO),
    'Há outro pagamento a este plano em nome da mesma pessoa. Se um deles é de outra, corrija "Realizado com". Se é o mesmo pagamento em dois informes, exclua um.',
  ],
  [
    // Two children's schools under the taxpayer, whom the page proposes.
    ({ registro, declaracao: { pagamentos, terceiros = [] } }) =>
      INSTRUCAO.includes(registro.codigo!) &&
      terceiros.length > 0 &&
      !terceiros.some(({ id }) => id === registro.idTerceiro) &&
      repetido(pagamentos, registro, ['codigo', 'despesaRealizadaCom']),
    'Instrução tem um limite para cada pessoa. Confira em "Realizado com" quem estudou.',
  ],
  [
    ({ registro, declaracao }) => repetido(declaracao.pagamentos, registro, IDENTICOS),
    'Há outro pagamento igual a este na lista. Se for o mesmo pagamento, exclua um deles.',
  ],
];

const SEM_MUNICIPIO: Aviso = [
  ({ registro }) => {
    const { cep, nomeMunicipio, siglaUF } = (registro['dadosComplementares'] || {}) as Registro;
    return cep && !(nomeMunicipio && siglaUF);
  },
  'O município não foi obtido pelo CEP. Abra o registro de novo e confira o endereço.',
];

/** By the kind of record, the dearest first. */
const AVISOS: Record<string, Aviso[] | undefined> = {
  RendimentoPJ: [IMPOSTO_MAIOR, ...REPETIDO, MESMA_FONTE, IMPOSTO_REPETIDO, SEM_IMPOSTO],
  RendimentoIsento: [IMPOSTO_MAIOR, ...REPETIDO],
  RendimentoTribExclusiva: REPETIDO,
  RendimentoPF: DE_OUTRA_PESSOA,
  RendimentoRRA: [IMPOSTO_MAIOR],
  Pagamento: PAGAMENTO,
  BemDireito: [SEM_MUNICIPIO, ...REPETIDO.map(doBem)],
};

/** What to look at again in a record that the rules take as it stands: seldom meant so, and dear. Nothing is refused. */
export const aConferir = (salvo: Salvo): string => AVISOS[salvo.registro.tipo ?? '']?.find(([vale]) => vale(salvo))?.[1] ?? '';
