/** As long as the rules take one. No page offers to shorten what the registry has. */
export const MAIOR_NOME = 60;

/** One record of the declaration; its members are those of the record's schema, money as "1.234,56". */
export interface Registro {
  /** Names a list's record; single records have none. */
  id?: string;
  tipo?: string;
  [campo: string]: unknown;
}

export type OpcaoTributacao = 'C' | 'S';

/** The declaration as the client loads it and the validation bundle checks it. Absent members are left out, never null. */
export interface Declaracao {
  cpf: string;
  exercicio: number;
  /** "O" original, "R" amending. */
  tipo: 'O' | 'R';
  dataNascimento?: string;
  configuracao: Record<string, Record<string, unknown>>;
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
  /** Address of the previous declaration, which the identification page offers to restore. */
  dadosAnteriores: Record<string, unknown>;
  indicadorMalha?: boolean;
}

interface Opcao {
  impostoPagar: string;
  impostoRestituir: string;
  calculoImposto: { impostoDevido: Record<string, string> };
}

export interface Resumo {
  opcaoTributacaoMaisVantajosa: OpcaoTributacao;
  completa: Opcao & { deducoes: Record<string, string> };
  simplificada: Opcao;
  rendimentosTributaveis: Record<string, string>;
  impostoPago: Record<string, string>;
  outrasInformacoes: Record<string, string | Record<string, string>>;
}
