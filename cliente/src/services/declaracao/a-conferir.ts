import { lerDinheiro, somarDinheiro } from '@services/texto/dinheiro';
import type { ValoresExercicio } from '@services/validacao/vigilo-validator';

import { Declaracao, Registro } from './declaracao';
import { DUAS_VEZES, deduzidoDuasVezes } from './deduzido-duas-vezes';
import { dinheiroDe, ehParcelaIsenta, mesmaPessoa, somar } from './parcela-isenta';
import { PENSOES } from './pensoes';
import { CARNE_LEAO, LIVRO_CAIXA, TRABALHO } from './rendimentos';

interface Salvo {
  registro: Registro;
  declaracao: Declaracao;
  valores: ValoresExercicio;
}

/** A condition, and what to say where it holds. */
type Aviso = [vale: (salvo: Salvo) => unknown, texto: string];

/** The other records that have the same in these members. */
const iguais = (lista: readonly Registro[] = [], registro: Registro, membros: readonly string[]): Registro[] =>
  lista.filter(
    (outro) => outro.id !== registro.id && membros.every((membro) => (outro[membro] || '') === (registro[membro] || '')),
  );

// Incomes

const RECEBIDO = ['rendimentoRecebidoPJ', 'valor', 'parcelaIsenta'];
const DA_FONTE = ['cpfCnpjFontePagadora', 'rendimentoDe', 'idTerceiro'];

const total = (registro: Registro, membros: string[]) =>
  somarDinheiro(membros.map((membro) => registro[membro] as string | undefined));

/** Amounts in each other's field, or with two zeros too many: the result promises them as a refund. */
const IMPOSTO_MAIOR: Aviso = [
  ({ registro }) => total(registro, ['impostoRetido', 'contribuicaoPrevidenciaria']).gt(total(registro, RECEBIDO)),
  'Confira este rendimento: o imposto e a previdência são maiores que ele.',
];

/** The highest rate of the table: no salary loses more, but a zero too many is typed. */
const IMPOSTO_ALTO: Aviso = [
  ({ registro }) => dinheiroDe(registro, 'impostoRetido').gt(total(registro, RECEBIDO).times(0.275)),
  'Confira o IR na fonte: ele é mais de 27,5% deste rendimento.',
];

/** The two lines of the paper in each other's field. */
const IMPOSTO_DO_13: Aviso = [
  ({ registro }) => dinheiroDe(registro, 'irrfSobreDecimoTerceiroSalario').gt(dinheiroDe(registro, 'decimoTerceiroSalario')),
  'Confira o 13º salário: o imposto na fonte é maior que ele.',
];

/**
 * One paper entered twice: beside the pre-filled record, with its asset, or first for the taxpayer, whom the page proposes. A pension of
 * which a part is exempt may well be two records.
 */
const PARECIDO: Aviso = [
  ({ registro, declaracao: { rendimentos = [] } }) => {
    const doSalario = registro.tipo === 'RendimentoPJ';
    const temParcela = rendimentos.some((outro) => ehParcelaIsenta(outro) && mesmaPessoa(outro, registro));
    return (
      total(registro, RECEBIDO).gt(0) &&
      iguais(rendimentos, registro, ['tipo', 'codigo', 'cpfCnpjFontePagadora']).some((outro) =>
        total(outro, RECEBIDO).eq(total(registro, RECEBIDO))
          ? mesmaPessoa(outro, registro) || !ehParcelaIsenta(registro)
          : doSalario && mesmaPessoa(outro, registro) && !temParcela,
      )
    );
  },
  'Há dois rendimentos parecidos. Confira se são mesmo dois, e de quem é cada um.',
];

/**
 * One paper under two kinds of income: an exempt pension is entered among the salaries, too. With two pensions of one payer, each as high
 * as the limit, the second one belongs there.
 */
const EM_DOIS_TIPOS: Aviso = [
  ({ registro, declaracao, valores }) =>
    total(registro, RECEBIDO).gt(0) &&
    registro['cpfCnpjFontePagadora'] &&
    iguais(declaracao.rendimentos, registro, DA_FONTE).some(
      (outro) =>
        outro.tipo !== registro.tipo &&
        total(outro, RECEBIDO).eq(total(registro, RECEBIDO)) &&
        ![outro, registro].some(
          (um) => ehParcelaIsenta(um) && dinheiroDe(um, 'valor').gte(lerDinheiro(valores.limiteAnualParcelaIsenta)),
        ),
    ),
  'Este valor também está em outro tipo de rendimento desta fonte pagadora. Confira no informe se está nas duas linhas.',
];

/** Of two incomes of which one is exempt, or was until an illness: their paper has the tax in one line. */
const MESMO_IMPOSTO: Aviso = [
  ({ registro, declaracao }) =>
    dinheiroDe(registro, 'impostoRetido').gt(0) &&
    iguais(declaracao.rendimentos, registro, [...DA_FONTE, 'impostoRetido']).length > 0,
  'O mesmo IR na fonte está em dois rendimentos desta fonte pagadora. Confira no informe se é de cada um.',
];

const SEM_IMPOSTO: Aviso = [
  ({ registro, declaracao, valores }) =>
    ![registro, ...iguais(declaracao.rendimentos, registro, ['tipo', ...DA_FONTE])].some((rendimento) =>
      dinheiroDe(rendimento, 'impostoRetido').gt(0),
    ) && dinheiroDe(registro, 'rendimentoRecebidoPJ').gt(lerDinheiro(valores.limiteAnualParcelaIsenta).times(2)),
  'Este rendimento está sem IR na fonte. Confira no informe se é assim mesmo.',
];

/** Paid in one sum, as all of them are. With that number the tax is many times higher. */
const UM_SO_MES: Aviso = [
  ({ registro: { opcaoTributacao, numeroMeses } }) =>
    numeroMeses && opcaoTributacao === 'E' && lerDinheiro(numeroMeses as string).lte(1),
  'Confira o número de meses: este valor é mesmo de um só mês de trabalho ou de benefício?',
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

/** What has to be there before: the tax of a month is paid on its incomes, and a cash book lowers those of work. */
const SOBRE: Record<string, ((registro: Registro) => Registro) | undefined> = {
  [CARNE_LEAO]: ({ mes }) => ({ tipoOcorrencia: 'Rendimento', mes }),
  [LIVRO_CAIXA]: () => ({ codigoOcorrencia: TRABALHO }),
};

/** Tax or cash book of another month, or of somebody else than the taxpayer, whom the page proposes. */
const SEM_RENDIMENTO: Aviso = [
  ({ registro, declaracao: { rendimentos = [] } }) => {
    const { tipo, codigoOcorrencia, mes } = registro;
    const base = SOBRE[codigoOcorrencia as string]?.(registro);
    const soma = (respostas: Registro) =>
      somar(
        rendimentos.filter(
          (outro) =>
            outro.tipo === tipo &&
            mesmaPessoa(outro, registro) &&
            Object.entries(respostas).every(([nome, valor]) => outro[nome] === valor),
        ),
        'valor',
      );
    // What companies have paid for the work stands elsewhere: entered here as well, it would be taxed twice.
    const deEmpresas =
      codigoOcorrencia === LIVRO_CAIXA &&
      rendimentos.some((outro) => outro.tipo === 'RendimentoPJ' && mesmaPessoa(outro, registro));
    return base && !deEmpresas && soma({ codigoOcorrencia, ...('mes' in base && { mes }) }).gt(soma(base));
  },
  'Até agora faltam rendimentos para este valor. Confira o valor, o mês, de quem ele é, e a ocorrência dos rendimentos.',
];

// Payments

const MESMA_PESSOA = ['codigo', 'despesaRealizadaCom', 'idTerceiro'];
const MESMO_PAGAMENTO = [...MESMA_PESSOA, 'cpfCnpjBeneficiario', 'nomeBeneficiario', 'valorPago'];
const EM_OUTRO_CODIGO = ['tipo', 'despesaRealizadaCom', 'idTerceiro', 'cpfCnpjBeneficiario', 'valorPago'];
/** By code, what two payments have in common that may be one, or may be for two persons: any of these is enough. */
const EM_COMUM: Record<string, string[][] | undefined> = {
  // A limit for each person.
  ...Object.fromEntries(['01', '02'].map((codigo) => [codigo, [MESMA_PESSOA]])),
  // Of health, and for a pension: the employer's paper and the operator's seldom agree to the cent, or in who was paid.
  ...Object.fromEntries(
    ['26', '36', '37', '38'].map((codigo) => [
      codigo,
      [
        [...MESMA_PESSOA, 'cpfCnpjBeneficiario'],
        [...MESMA_PESSOA, 'valorPago'],
      ],
    ]),
  ),
};

const HA_OUTRO = 'Há outro pagamento parecido com este. Confira se são mesmo dois, e de quem é cada um.';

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
    // The employer's paper and the bank's statement, or one sum for several children.
    ({ registro, declaracao }) =>
      PENSOES.includes(registro.codigo!) &&
      declaracao.pagamentos?.some(
        (outro) =>
          outro.id !== registro.id &&
          PENSOES.includes(outro.codigo!) &&
          ['idTerceiro', 'valorPago'].some((membro) => outro[membro] === registro[membro]),
      ),
    HA_OUTRO,
  ],
  [
    ({ registro, declaracao }) =>
      (EM_COMUM[registro.codigo ?? ''] ?? [MESMO_PAGAMENTO]).some(
        (membros) => iguais(declaracao.pagamentos, registro, membros).length > 0,
      ),
    HA_OUTRO,
  ],
  [
    ({ registro, declaracao }) =>
      registro['cpfCnpjBeneficiario'] && iguais(declaracao.pagamentos, registro, EM_OUTRO_CODIGO).length > 0,
    HA_OUTRO,
  ],
];

const SEM_MUNICIPIO: Aviso = [
  ({ registro }) => {
    const { cep, nomeMunicipio, siglaUF } = (registro['dadosComplementares'] || {}) as Registro;
    return cep && !(nomeMunicipio && siglaUF);
  },
  'O município não foi obtido pelo CEP. Abra o registro de novo e confira o endereço.',
];

/** The page proposes 0,00 for the year before, which looks answered. */
const JA_ERA_SEU: Aviso = [
  ({ registro, declaracao: { exercicio } }) => {
    const { dataAquisicao } = (registro['dadosComplementares'] || {}) as Registro;
    const compradoEm = Number(String(dataAquisicao ?? '').slice(-4));
    const semValor = dinheiroDe(registro, 'situacaoAnoCalendarioAnterior').isZero();
    return compradoEm && compradoEm < exercicio - 1 && semValor && dinheiroDe(registro, 'situacaoAnoCalendario').gt(0);
  },
  'A data de aquisição é anterior à primeira das duas datas. Confira o valor informado nela.',
];

/** By the kind of record, the dearest first. */
const AVISOS: Record<string, Aviso[] | undefined> = {
  RendimentoPJ: [IMPOSTO_MAIOR, IMPOSTO_ALTO, IMPOSTO_DO_13, PARECIDO, EM_DOIS_TIPOS, MESMO_IMPOSTO, SEM_IMPOSTO],
  RendimentoIsento: [IMPOSTO_MAIOR, PARECIDO, EM_DOIS_TIPOS, MESMO_IMPOSTO],
  RendimentoTribExclusiva: [PARECIDO, EM_DOIS_TIPOS],
  RendimentoPF: [SEM_RENDIMENTO],
  RendimentoRRA: [IMPOSTO_MAIOR, UM_SO_MES, PARECIDO, EM_DOIS_TIPOS],
  Pagamento: PAGAMENTO,
  BemDireito: [SEM_MUNICIPIO, JA_ERA_SEU, doBem(PARECIDO)],
};

/**
 * What to look at again in a record that the rules take as it stands: seldom meant so, and dear. Nothing is refused, and nobody is told
 * what to do: two records alike are as often right as wrong.
 */
export const aConferir = (salvo: Salvo): string => AVISOS[salvo.registro.tipo ?? '']?.find(([vale]) => vale(salvo))?.[1] ?? '';
