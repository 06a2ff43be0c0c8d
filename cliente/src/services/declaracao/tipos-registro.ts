import { doExercicio } from '@services/ambiente/por-exercicio';
import { EventoInclusao } from '@services/dispositivo/tipo-acao-analytics';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';
import { LoggerFactory } from '@services/registro/logger-factory';
import { varianteDe, VigiloValidator } from '@services/validacao/vigilo-validator';

/** A kind of record: what it is called, where it opens, and what analytics hears of a new one. */
export interface TipoRegistro {
  /** All of the kind: where the taxpayer chooses what to add, and over its pendências. */
  title: string;
  /** One of them, where it is called otherwise. */
  nome?: string;
  page: string;
  /** Nobody chooses it: its records come about in another way. */
  hide?: boolean;
  /** What is to be chosen before the record opens. */
  selecao?: Selecao;
  evento?: EventoInclusao;
  /** The event, when the record was added through a shortcut. */
  porAtalho?: EventoInclusao;
  /** What differs from an exercise on, until the next one named. */
  desde?: Record<number, Partial<TipoRegistro>>;
}

interface Selecao {
  /** Field of the new record that takes the choice. */
  campo: string;
  /** Table of the choices; a month is chosen without one. */
  tabela?: TabelaDominio;
  semBusca?: boolean;
}

const BEM = { title: 'Bens e Direitos', page: 'BensDireitosPage' };
/** Some of what an asset tells has a schema of its own, and pendências under that name. */
const PARTE_DE_BEM = { ...BEM, hide: true };

/** What the records of these donations say that they are; they are added as `DoacaoNaDeclaracao`, where that exists. */
const DOACAO_DIRETA = { page: 'DoacaoNaDeclaracaoPage', hide: true };

/** The kinds by list and by the `tipo` of their records, in the order in which they are offered. */
const TIPOS: Record<string, Record<string, TipoRegistro>> = {
  terceiros: {
    Dependente: {
      title: 'Dependente',
      page: 'DependentePage',
      evento: 'Inclusão Dependente',
      porAtalho: 'Inclusão Dependente via atalho',
    },
    Alimentando: { title: 'Alimentando', page: 'AlimentandoPage', evento: 'Inclusão Alimentando' },
    Conjuge: { title: 'Cônjuge', page: 'ConjugePage', evento: 'Inclusão Cônjuge' },
    Inventariante: { title: 'Inventariante', page: 'InventariantePage', evento: 'Inclusão Inventariante' },
  },
  rendimentos: {
    RendimentoPJ: {
      title: 'Recebidos de Pessoas Jurídicas',
      page: 'RendimentoPJPage',
      evento: 'Inclusão Rendimento PJ',
      porAtalho: 'Inclusão Rendimento PJ via atalho',
    },
    RendimentoTribExclusiva: {
      title: 'Tributação Exclusiva',
      nome: 'Exclusivo',
      page: 'RendimentoTribExclusivaPage',
      selecao: { campo: 'codigo', tabela: 'tipos-rendimento-trib-exclusiva', semBusca: true },
      evento: 'Inclusão Rendimento Exclusivo',
    },
    RendimentoPJExigibilidadeSuspensa: {
      title: 'Exigibilidade Suspensa',
      page: 'RendimentoPJExigibilidadeSuspensaPage',
      evento: 'Inclusão Rend Exigibilidade Suspensa',
    },
    RendimentoIsento: {
      title: 'Isentos e Não Tributáveis',
      nome: 'Isento',
      page: 'RendimentoIsentoPage',
      selecao: { campo: 'codigo', tabela: 'tipos-rendimento-isento' },
      evento: 'Inclusão Rendimento Isento',
    },
    RendimentoPF: {
      title: 'Recebidos de Pessoas Físicas',
      page: 'RendimentoPFPage',
      selecao: { campo: 'mes' },
      evento: 'Inclusão Rendimento PF',
    },
    RendimentoRRA: { title: 'Recebidos Acumuladamente', page: 'RendimentoRraPage', evento: 'Inclusão Rendimento RRA' },
  },
  pagamentos: {
    Pagamento: {
      title: 'Pagamentos Efetuados',
      nome: 'Pagamento',
      page: 'PagamentoPage',
      selecao: { campo: 'codigo', tabela: 'tipos-pagamento' },
      evento: 'Inclusão Pagamento',
      porAtalho: 'Inclusão Pagamento via atalho',
    },
    Doacao: {
      title: 'Doações',
      nome: 'Doação',
      page: 'DoacaoPage',
      selecao: { campo: 'codigo', tabela: 'tipos-doacoes' },
      evento: 'Inclusão Doação',
    },
    DoacaoEleitoral: {
      title: 'Doações Eleitorais',
      nome: 'Doação Eleitoral',
      page: 'DoacaoEleitoralPage',
      evento: 'Inclusão Doação Eleitoral',
    },
    DoacaoNaDeclaracao: { title: 'Doações Diretamente na Declaração', page: 'DoacaoNaDeclaracaoPage' },
    DoacaoECA: {
      ...DOACAO_DIRETA,
      title: 'Doações diretamente ao ECA',
      nome: 'Doação ECA',
      evento: 'Inclusão Doação ECA',
      desde: {
        2018: {
          title: 'Doações Diretamente ao ECA',
          page: 'DoacaoEcaPage',
          hide: false,
          selecao: { campo: 'tipoFundo', tabela: 'tipos-doacoes-eca', semBusca: true },
        },
        2020: {},
      },
    },
    DoacaoIdoso: {
      ...DOACAO_DIRETA,
      title: 'Doações a Pagar ao Estatuto da Pessoa Idosa',
      nome: 'Doação Idoso',
      evento: 'Inclusão Doação ao Estatuto do Idoso',
    },
    ImpostoPagoRetido: { title: 'Imposto Complementar Pago', page: 'ImpostoPagoPage', evento: 'Inclusão Imposto Complementar' },
  },
  bens: {
    BemMovel: PARTE_DE_BEM,
    BemImovel: PARTE_DE_BEM,
    BemContaBancaria: PARTE_DE_BEM,
    BemCpfCnpj: PARTE_DE_BEM,
    BemDireito: {
      ...BEM,
      desde: { 2022: { selecao: { campo: 'grupoBem', tabela: 'grupo-bens', semBusca: true } } },
      evento: 'Inclusão Bem',
      porAtalho: 'Inclusão Bens e Dívidas via atalho',
    },
    DividaOnus: { title: 'Dívidas e Ônus', page: 'DividasOnusPage', evento: 'Inclusão Dívida' },
  },
  rendaVariavel: {
    RendaVariavel: { title: 'Renda Variável', page: 'RendaVariavelPage', evento: 'Inclusão Renda Variável' },
  },
};

const log = LoggerFactory('TiposRegistro');

/** `nome`: the `tipo` of a record, or the name of its schema. */
export function tipoRegistro(nome = ''): TipoRegistro | undefined {
  const tipo = nome.charAt(0).toUpperCase() + nome.slice(1);
  return Object.values(TIPOS).find((tipos) => Object.hasOwn(tipos, tipo))?.[tipo];
}

/** The kinds of a list in an exercise. One can be chosen from the first exercise on for which the rules have its schema. */
export function tiposDaLista(lista: string, exercicio: number, validador: VigiloValidator): Record<string, TipoRegistro> {
  const tipos = Object.entries(TIPOS[lista]).map(([nome, { desde = {}, ...comum }]) => {
    const tipo = { ...comum, ...doExercicio(desde, exercicio) };
    const esquema = nome.charAt(0).toLowerCase() + nome.slice(1);
    return [nome, { ...tipo, hide: tipo.hide || !varianteDe(esquema, exercicio, validador) }];
  });
  return Object.fromEntries(tipos);
}

/** What analytics hears of a new record; `atalho`: it was added through a shortcut. */
export function eventoInclusao(tipo = '', atalho = false): EventoInclusao | undefined {
  const { evento, porAtalho } = tipoRegistro(tipo) ?? {};
  if (!evento) {
    log(`Não existe um tipo ação do Analytics correspondete à ficha '${tipo.toLowerCase()}'`, 'error');
  }
  return (atalho && porAtalho) || evento;
}
