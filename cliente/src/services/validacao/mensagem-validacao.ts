export type TipoMensagem = 'pendencia' | 'aviso' | 'erro' | 'falha' | 'alert' | 'naoDefinido';

/** One message of the texts that the back end serves. */
export interface MensagemValidacao {
  /** May hold simple markup and placeholders: `{{ label }}`. */
  texto: string;
  tipo: TipoMensagem;
  /** The lowest wins where several concern one field. */
  prioridade: number;
  chave?: string;
  /** In a list of messages: the rule, or the related field, that the message is for. */
  caminhoEsquema?: string;
  campoRelacionado?: string;
}

/** Record → field → key of the error → message. */
export interface ConjuntoMensagens {
  [chave: string]: ConjuntoMensagens | MensagemValidacao | MensagemValidacao[] | string;
}
