import { AbstractControl } from '@angular/forms';

import { ErroValidacao } from '@services/validacao/erro-validacao';

export interface OpcoesFoco {
  delay?: number;
  /** Frames the field instead of putting the cursor into it: the user came from the list of pendências. */
  highlight?: boolean;
}

export interface ResultadoFoco {
  root: HTMLElement | null;
  /** The class that frames the field, and the element that carries it. */
  className?: string;
  highlighted?: HTMLElement | null;
}

/** What the form engine asks of a field on the screen; the field component answers it. */
export interface Campo {
  /** The control that the field edits. */
  readonly control?: AbstractControl;
  readonly nomeCampo: string;
  /** Kind of field: "texto", "tel", "radio" … */
  tipo: string;
  /** The element on the screen. */
  readonly elemento: HTMLElement;
  readonly possuiPendencia: boolean;
  readonly possuiAviso: boolean;
  avisoAtual: ErroValidacao | null;
  alertValidacao: ErroValidacao | null;
  marcarComoAcessado(): void;
  marcarComoNaoAcessado(): void;
  habilitar(habilitado?: boolean): void;
  desabilitar(opcoes?: { removerFoco?: boolean }): void;
  /** The page has put values into the form without telling anybody. */
  aposPreenchimento(): void;
  focus(delay?: number, highlight?: boolean): Promise<ResultadoFoco>;
}
