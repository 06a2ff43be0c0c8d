import { Resumo } from './resumo';

/** "S" takes the standard discount (figures in `resumo.simplificada`), "C" the legal deductions (`resumo.completa`). */
export type OpcaoTributacao = 'S' | 'C';

/** Tax to pay, tax to refund, no balance. */
export type TipoResultadoImposto = 'IAP' | 'IAR' | 'SSI';

export type OpcaoCompletoResumido = 'completo' | 'resumido';

/**
 * One record of the declaration. The schema of its `tipo` and exercise says which other members it has; only the ones that code
 * outside its own page reads are named here.
 */
export interface Registro {
  /** Given by the back end on creation; single records have none. */
  id?: string;
  tipo?: string;
  codigo?: string;
  /** The family member that the record belongs to; absent for the taxpayer's own. */
  idTerceiro?: string;
  [campo: string]: unknown;
}

export interface Identificacao extends Registro {
  /** Lives abroad: the address is `enderecoExterior`, else `enderecoBrasil`. */
  exterior?: boolean;
  enderecoBrasil?: Registro;
  enderecoExterior?: Registro;
}

export interface Terceiro extends Registro {
  tipo?: 'Dependente' | 'Alimentando' | 'Conjuge' | 'Inventariante';
  nome?: string;
  cpf?: string;
  dataNascimento?: string;
}

export interface Rendimento extends Registro {
  tipo?:
    | 'RendimentoPJ'
    | 'RendimentoPF'
    | 'RendimentoTribExclusiva'
    | 'RendimentoIsento'
    | 'RendimentoPJExigibilidadeSuspensa'
    | 'RendimentoRRA';
  /** Alimony recipients of an accumulated income. */
  pensaoAlimenticia?: Registro[];
}

export interface Pagamento extends Registro {
  tipo?: 'Pagamento' | 'Doacao' | 'DoacaoEleitoral' | 'DoacaoECA' | 'DoacaoIdoso' | 'ImpostoPagoRetido';
}

export interface Bem extends Registro {
  tipo?: 'BemDireito' | 'DividaOnus';
}

export interface RendaVariavelMes extends Registro {
  mes?: string;
  tipoOcorrencia?: 'ComumDayTrade' | 'Imobiliario';
}

export interface InformacoesBancarias extends Registro {
  quotas?: string;
  debitoAutomatico?: boolean;
  debitoAutomaticoQuotaUnicaOuPrimeiraQuota?: boolean;
  /** Day and month of the first quota's deadline, "DD/MM/". */
  dataInicioCota?: string;
  tipoConta?: string;
  banco?: string;
  agencia?: string;
  tipoContaCaixa?: string;
  operacao?: string;
  conta?: string;
  dvConta?: string;
}

export interface Configuracao {
  textosCompletoResumido?: { opcaoCompletoResumido: OpcaoCompletoResumido };
  interesseExterior?: { opcaoInteresseExterior: boolean };
  naturezaOcupacao?: { opcaoIdadeNaturezaOcupacao: boolean };
}

export interface ListasDeclaracao {
  terceiros?: Terceiro[];
  rendimentos?: Rendimento[];
  pagamentos?: Pagamento[];
  bens?: Bem[];
  rendaVariavel?: RendaVariavelMes[];
}

interface FichasUnicas {
  identificacao?: Identificacao;
  informacoesBancarias?: InformacoesBancarias;
}

export type NomeLista = keyof ListasDeclaracao;
export type NomeFicha = NomeLista | keyof FichasUnicas;

/** One taxpayer's declaration of one exercise, as the back end serves it. */
export interface Declaracao extends ListasDeclaracao, FichasUnicas {
  cpf: string;
  /** Year of delivery; the declared calendar year is the one before. */
  exercicio: number;
  /** "O" the first declaration of the year, "R" an amending one. */
  tipo: 'O' | 'R' | 'A' | 'S' | 'E';
  dataNascimento?: string;
  configuracao?: Configuracao;
  opcaoTributacao?: OpcaoTributacao;
  contribuinteSelecionouOpcaoTributacao?: boolean;
  contribuinteSelecionouBanco?: boolean;
  resumo?: Resumo;
  indicadores?: Record<string, unknown>;
  /** Values of the previous declaration that pages offer to restore. */
  dadosAnteriores?: Record<string, unknown>;
  darf?: Record<string, unknown>;
  indicadorMalha?: boolean;
  informacoesNuvem?: { idNuvem?: string; inDispositivo?: string };
  cpfUltimoAcesso?: string;
}
