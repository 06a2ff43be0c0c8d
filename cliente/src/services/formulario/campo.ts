import { AbstractControl } from '@angular/forms';
import { Observable } from 'rxjs';

import { ErroValidacao } from '@services/validacao/erro-validacao';

/** What the form engine asks of a field on the screen; the field component answers it. */
export interface Campo {
  /** The control that the field edits. */
  readonly control?: AbstractControl;
  readonly nomeCampo: string;
  readonly label: string;
  /** The label with what it highlights. */
  readonly nomeInteiro: string;
  /** The rows that the field opens; their faults are its own. */
  readonly itemName?: string;
  /** The element on the screen. */
  readonly elemento: HTMLElement;
  /** The user can see it, and do something about it. */
  readonly visivel: boolean;
  /** The values of other fields leave no place for it in the record. */
  readonly foraDoRegistro: boolean;
  /** It shows what is wrong with its value. */
  readonly exibirPendencia: boolean;
  avisoAtual: ErroValidacao | null;
  alertValidacao: ErroValidacao | null;
  /** What still belongs to the value that stood in it before: an answer, or whoever is typing, is about to replace it. */
  readonly restos: readonly AbstractControl[];
  marcarComoAcessado(): void;
  marcarComoNaoAcessado(): void;
  /** The same stream; the field shows that it is looking something up while it runs. */
  loadingObservable<T>(fonte: Observable<T>): Observable<T>;
  /** A look-up answer that brought nothing for a related field. */
  readonly onAtualizaCampo: Observable<{ campo: string; valorRetornado: Record<string, unknown> }>;
  /** Looks the value up without its having been typed. */
  consultar(): void;
  habilitar(habilitado?: boolean): void;
  /** The page has put values into the form without telling anybody. */
  aposPreenchimento(): void;
  /** The record has been checked: what stands against the fields is known. */
  aposValidacao(): void;
  /** Puts the cursor into it. */
  focus(): void;
}
