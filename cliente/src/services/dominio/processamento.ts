/** A text for a place on a screen; it may hold simple markup. */
interface TextoProcessamento {
  secao: string;
  texto: string;
}

/** A service that needs no login. */
export interface ServicoSemSenha {
  /** Place in the list, a number as text. */
  ordem: string;
  tipo: 'app' | 'web' | 'chatbot';
  titulo?: string;
  subtitulo?: string;
  icone?: string;
  alt?: string;
  url?: string;
  uri?: string;
  androidMarketId?: string;
  iosMarketId?: string;
}

/** The texts of all screens by screen or topic. */
export type MensagensProcessamento = Record<string, TextoProcessamento[]> & {
  'servicos-sem-senha'?: ServicoSemSenha[];
};

/** Help by record page. */
type AjudaProcessamento = Record<string, { textoAjuda: string; textoAjudaMobile: string }>;

/** Deadlines of an exercise: day and month as "DD/MM/", to be completed with the year. */
export interface DatasProcessamento {
  dataLimitePrimeiraQuota: string;
  dataLimiteParcelamentoQuota: string;
  dataHoraLimiteTransmissao: string;
  dataPaMaed: string;
  dataVencimentoDarf: string;
  dataVencimentoDarfAuxilioEmergencial: string;
  dataVencimentoDarfEcaIdoso: string;
}

export interface LinkProcessamento {
  secao: string;
  url: string;
  nome?: string;
}

export interface GrupoOrientacoes {
  nome: string;
  itens: { codigo: string | number; nome: string; url: string }[];
}

interface LinksProcessamento {
  'outros-links': LinkProcessamento[];
  servicos: LinkProcessamento[];
  orientacoes: GrupoOrientacoes[];
}

/** What belongs to an exercise, each part served by itself. */
export interface ProcessamentoExercicio {
  ajuda: AjudaProcessamento;
  datas: DatasProcessamento;
  links: LinksProcessamento;
}

export const PARTES_PROCESSAMENTO: (keyof ProcessamentoExercicio)[] = ['ajuda', 'datas', 'links'];
