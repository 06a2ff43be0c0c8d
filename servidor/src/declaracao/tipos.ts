/** One record of the declaration; its members are those of the record's schema, money as "1.234,56". */
export interface Registro {
  /**
   * Optional, so code that matches records by id must allow for undefined on either side.
   */
  id?: string;
  tipo?: string;
  [campo: string]: unknown;
}

/**
 * Lista is derived from this array, and each name is also a member of Declaracao. Of these only
 * rendaVariavel may be absent there, so a loop over the names has to allow for undefined.
 */
export const LISTAS = ['terceiros', 'pagamentos', 'rendimentos', 'bens', 'rendaVariavel'] as const;
export type Lista = (typeof LISTAS)[number];

/**
 * These hold a single record each, not an array, and informacoesBancarias may be absent.
 */
export const FICHAS_UNICAS = ['identificacao', 'informacoesBancarias'] as const;
export type FichaUnica = (typeof FICHAS_UNICAS)[number];

export type OpcaoTributacao = 'C' | 'S';

/** The declaration as the client loads it. Absent members are left out, never null. */
export interface Declaracao {
  cpf: string;
  /**
   * Text here, so convert it before comparing it with a numeric year.
   */
  exercicio: string;
  tipo: 'O' | 'R' | 'A' | 'S' | 'E';
  dataNascimento?: string;
  configuracao: Record<string, unknown>;
  opcaoTributacao?: OpcaoTributacao;
  contribuinteSelecionouOpcaoTributacao?: boolean;
  identificacao: Registro;
  informacoesBancarias?: Registro;
  terceiros: Registro[];
  pagamentos: Registro[];
  rendimentos: Registro[];
  bens: Registro[];
  /** From exercise 2021. */
  rendaVariavel?: Registro[];
  resumo?: Resumo;
  dadosAnteriores: Record<string, unknown>;
  indicadorMalha?: boolean;
}

export interface Resumo {
  opcaoTributacaoMaisVantajosa: OpcaoTributacao;
  /**
   * Only this side has deducoes; code that handles both sides alike can't count on it.
   */
  completa: {
    impostoPagar: string;
    impostoRestituir: string;
    deducoes: Record<string, string>;
    calculoImposto: { impostoDevido: Record<string, string> };
  };
  simplificada: {
    impostoPagar: string;
    impostoRestituir: string;
    calculoImposto: { impostoDevido: Record<string, string> };
  };
  rendimentosTributaveis: Record<string, string>;
  impostoPago: Record<string, string>;
  /**
   * Values are either text or one further level of named texts, so check which before reading.
   */
  outrasInformacoes: Record<string, string | Record<string, string>>;
}
