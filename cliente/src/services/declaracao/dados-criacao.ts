/** What may go with the creation of a declaration; absent members are not sent. */
export interface DadosCriacao {
  palavraChave?: string;
  confirmacaoPalavraChave?: string;
  pergunta?: string;
  resposta?: string;
  numeroRecibo?: string;
  /** Content of an uploaded declaration file. */
  arquivo?: unknown;
  /** Code of the action that creates it. */
  operacao?: number;
  /** Takes the place of what is being filled in; else that stays, and the creation is refused. */
  substituir?: true;
  /** Of what it takes the place of. Travels as a header. */
  versao?: string;
  numeroReciboAnterior?: string;
  tokenTransmissao?: string | null;
  uuid?: string | null;
}

/** Where the new content of a declaration comes from. */
export type DestinoConteudo = 'TipoAnoAnterior' | 'TipoPrePreenchida' | 'TipoCarneLeao';

/** What the agency already knows of the taxpayer for an exercise. */
export interface DadosDeclaracao<D = unknown> {
  'dados-declaracao': {
    declaracao: D;
    rendimentos?: unknown;
    dependentes?: unknown;
    pagamentos?: unknown;
    bensDireitos?: unknown;
  };
}
