import { TabelaDominio } from '@services/dominio/tabelas-dominio';

/** A type of record that a list takes. */
export interface TipoRegistro {
  title: string;
  /** General names stand for another page in each exercise. */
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

const BEM = { title: 'Bens e Direitos', page: 'bensDireitos' };
const BEM_OCULTO = { ...BEM, hide: true };

const DOACAO_OCULTA = { title: 'Doações Diretamente na Declaração', page: 'doacaoNaDeclaracao', hide: true };

/** Which types a list takes in an exercise, in the order in which they are offered. */
export const TIPOS_REGISTRO: Record<string, (exercicio: number) => Record<string, TipoRegistro>> = {
  terceiros: () => ({
    Dependente: { title: 'Dependente', page: 'dependente' },
    Alimentando: { title: 'Alimentando', page: 'alimentando' },
    Conjuge: { title: 'Cônjuge', page: 'ConjugePage' },
    Inventariante: { title: 'Inventariante', page: 'inventariante' },
  }),
  rendimentos: () => ({
    RendimentoPJ: { title: 'Recebidos de Pessoas Jurídicas', page: 'RendimentoPJPage' },
    RendimentoTribExclusiva: {
      title: 'Tributação Exclusiva',
      page: 'rendimentoTribExclusiva',
      selecao: {
        campo: 'codigo',
        tabela: 'tipos-rendimento-trib-exclusiva',
        semBusca: true,
      },
    },
    RendimentoPJExigibilidadeSuspensa: { title: 'Exigibilidade Suspensa', page: 'RendimentoPJExigibilidadeSuspensaPage' },
    RendimentoIsento: {
      title: 'Isentos e Não Tributáveis',
      page: 'rendimentoIsento',
      selecao: {
        campo: 'codigo',
        tabela: 'tipos-rendimento-isento',
      },
    },
    RendimentoPF: { title: 'Recebidos de Pessoas Físicas', page: 'RendimentoPFPage', selecao: { campo: 'mes' } },
    RendimentoRRA: { title: 'Recebidos Acumuladamente', page: 'rendimentoRra' },
  }),
  pagamentos: (exercicio) => ({
    Pagamento: {
      title: 'Pagamentos Efetuados',
      page: 'pagamento',
      selecao: {
        campo: 'codigo',
        tabela: 'tipos-pagamento',
      },
    },
    Doacao: { title: 'Doações', page: 'DoacaoPage', selecao: { campo: 'codigo', tabela: 'tipos-doacoes' } },
    DoacaoEleitoral: { title: 'Doações Eleitorais', page: 'DoacaoEleitoralPage' },
    DoacaoNaDeclaracao:
      exercicio >= 2020
        ? { title: 'Doações Diretamente na Declaração', page: 'doacaoNaDeclaracao' }
        : {
            title: 'Doações Diretamente ao ECA',
            page: 'doacaoNaDeclaracao',
            selecao: { campo: 'tipoFundo', tabela: 'tipos-doacoes-eca', semBusca: true },
          },
    // What the records of these donations say that they are.
    DoacaoECA: DOACAO_OCULTA,
    DoacaoIdoso: DOACAO_OCULTA,
    ImpostoPagoRetido: { title: 'Imposto Complementar Pago', page: 'impostoPago' },
  }),
  bens: (exercicio) => ({
    BemMovel: BEM_OCULTO,
    BemImovel: BEM_OCULTO,
    BemContaBancaria: BEM_OCULTO,
    BemCpfCnpj: BEM_OCULTO,
    BemDireito: exercicio >= 2022 ? { ...BEM, selecao: { campo: 'grupoBem', tabela: 'grupo-bens', semBusca: true } } : BEM,
    DividaOnus: { title: 'Dívidas e Ônus', page: 'dividasOnus' },
  }),
};
