/** A button of a dialog; the dialog closes after any of them. */
export interface BotaoDialogo {
  text: string;
  /** "primary" is filled, "secondary" outlined, "cancel" the mark in the corner that closes. */
  cssClass?: string;
  /** The action of a "cancel" button also runs when the dialog is left without a choice. */
  role?: 'cancel';
  handler?: () => void;
}

/**
 * What a dialog shows. `message` may hold simple markup; what people typed or the back end looked up goes through
 * `escaparMarcacao` before it is put there.
 */
export interface OpcoesDialogo {
  title: string;
  message: string;
  cssClass?: string;
  buttons: BotaoDialogo[];
}

export interface OpcoesAvisoSair {
  mensagem: string;
  /** Runs on the second press. */
  acaoVoltar?: () => void;
}

export interface ResultadoNotificacao {
  conteudo: { mensagem: string; titulo?: string };
  /** Resolves when the toast or dialog has gone; a toast tells why ("close": its close button). */
  onDescartado: Promise<string | undefined>;
  /** Toasts only: resolves once the toast is on the screen. */
  onExibido?: Promise<void>;
}
