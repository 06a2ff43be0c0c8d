/*
 * Maps the name of each list to a function that takes the exercise and returns the record types of
 * that list, with their titles, their pages and any choice that comes first. The exercise matters
 * only for donations made in the declaration and for assets. Entries of one page are spread from
 * shared constants, so their titles stay equal.
 */
import { TabelaDominio } from '@services/dominio/tabelas-dominio';

/** A type of record that a list takes. */
export interface TipoRegistro {
  title: string;
  page: string;
  hide?: boolean;
  /** What is to be chosen before the record opens. */
  selecao?: Selecao;
}

interface Selecao {
  /** Field of the new record that takes the choice. */
  campo: string;
  /** Table of the choices; a month is chosen without one. */
  tabela?: TabelaDominio;
  semBusca?: boolean;
}

const BEM = { title: 'Bens e Direitos', page: 'BensDireitosPage' };
const BEM_OCULTO = { ...BEM, hide: true };

const DOACAO = { title: 'Doações Diretamente na Declaração', page: 'DoacaoNaDeclaracaoPage' };
const DOACAO_ECA: TipoRegistro = {
  title: 'Doações Diretamente ao ECA',
  page: 'DoacaoEcaPage',
  selecao: { campo: 'tipoFundo', tabela: 'tipos-doacoes-eca', semBusca: true },
};
/**
 * 2019 still gives DoacaoEcaPage with its choice of tipoFundo; from 2020 on it is
 * DoacaoNaDeclaracaoPage, without a choice.
 */
const doacao = (exercicio: number) => (exercicio >= 2020 ? DOACAO : DOACAO_ECA);
/**
 * The overrides must follow the spread: for 2019 it brings the choice of tipoFundo, which
 * undefined then removes.
 */
const doacaoOculta = (exercicio: number) => ({ ...doacao(exercicio), selecao: undefined, hide: true });

/** Which types a list takes in an exercise, in the order in which they are offered. */
export const TIPOS_REGISTRO: Record<string, (exercicio: number) => Record<string, TipoRegistro>> = {
  // The keys keep the order in which they are written, so moving a line changes the order of the
  // offer.
  terceiros: () => ({
    Dependente: { title: 'Dependente', page: 'DependentePage' },
    Alimentando: { title: 'Alimentando', page: 'AlimentandoPage' },
    Conjuge: { title: 'Cônjuge', page: 'ConjugePage' },
    Inventariante: { title: 'Inventariante', page: 'InventariantePage' },
  }),
  // RendimentoPF names no table because its choice is a month, which goes into "mes".
  rendimentos: () => ({
    RendimentoPJ: { title: 'Recebidos de Pessoas Jurídicas', page: 'RendimentoPJPage' },
    RendimentoTribExclusiva: {
      title: 'Tributação Exclusiva',
      page: 'RendimentoTribExclusivaPage',
      selecao: {
        campo: 'codigo',
        tabela: 'tipos-rendimento-trib-exclusiva',
        semBusca: true,
      },
    },
    RendimentoPJExigibilidadeSuspensa: { title: 'Exigibilidade Suspensa', page: 'RendimentoPJExigibilidadeSuspensaPage' },
    RendimentoIsento: {
      title: 'Isentos e Não Tributáveis',
      page: 'RendimentoIsentoPage',
      selecao: {
        campo: 'codigo',
        tabela: 'tipos-rendimento-isento',
      },
    },
    RendimentoPF: { title: 'Recebidos de Pessoas Físicas', page: 'RendimentoPFPage', selecao: { campo: 'mes' } },
    RendimentoRRA: { title: 'Recebidos Acumuladamente', page: 'RendimentoRraPage' },
  }),
  // Three keys lead to the same donation page in a given exercise, but only DoacaoNaDeclaracao is
  // not hidden.
  pagamentos: (exercicio) => ({
    Pagamento: {
      title: 'Pagamentos Efetuados',
      page: 'PagamentoPage',
      selecao: {
        campo: 'codigo',
        tabela: 'tipos-pagamento',
      },
    },
    Doacao: { title: 'Doações', page: 'DoacaoPage', selecao: { campo: 'codigo', tabela: 'tipos-doacoes' } },
    DoacaoEleitoral: { title: 'Doações Eleitorais', page: 'DoacaoEleitoralPage' },
    DoacaoNaDeclaracao: doacao(exercicio),
    // What the records of these donations say that they are.
    DoacaoECA: doacaoOculta(exercicio),
    DoacaoIdoso: doacaoOculta(exercicio),
    ImpostoPagoRetido: { title: 'Imposto Complementar Pago', page: 'ImpostoPagoPage' },
  }),
  // BemDireito is the one asset type not hidden. For 2021 it has no choice before it; from 2022 on
  // a group is chosen first and goes into grupoBem.
  bens: (exercicio) => ({
    BemMovel: BEM_OCULTO,
    BemImovel: BEM_OCULTO,
    BemContaBancaria: BEM_OCULTO,
    BemCpfCnpj: BEM_OCULTO,
    BemDireito: exercicio >= 2022 ? { ...BEM, selecao: { campo: 'grupoBem', tabela: 'grupo-bens', semBusca: true } } : BEM,
    DividaOnus: { title: 'Dívidas e Ônus', page: 'DividasOnusPage' },
  }),
};
