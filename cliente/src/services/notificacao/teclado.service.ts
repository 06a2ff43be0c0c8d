import { inject, Injectable, NgZone } from '@angular/core';
import {
  BehaviorSubject,
  filter,
  firstValueFrom,
  fromEvent,
  map,
  merge,
  Observable,
  of,
  startWith,
  switchMap,
  timer,
} from 'rxjs';

import { ehAtalho, escreve } from '@services/navegacao/teclas';

/** As long as people look from their papers to the screen. */
const PAUSA_MS = 2000;

const MODIFICA = ['Shift', 'CapsLock', 'Control', 'Alt', 'AltGraph', 'Meta'];

/** Without what lies in a field to be pressed. */
const emCampo = ({ target }: Event): boolean =>
  target instanceof Element && target.closest('ion-button') === null && target.closest('ion-input, ion-textarea, input') !== null;

/** Whether text is going on after the key. Outside of a field letters go on to the next one; other keys press buttons. */
function escrevendo(tecla: KeyboardEvent): boolean {
  if (/^(Escape|F\d+)$/.test(tecla.key)) {
    return false;
  }
  // In a field people also select, copy and paste.
  return emCampo(tecla) || (!ehAtalho(tecla) && /^(\S|Tab)$/u.test(tecla.key));
}

const pausa = (): Observable<boolean> =>
  timer(PAUSA_MS).pipe(
    map(() => false),
    startWith(true),
  );

/** Goes on to the next field, or saves the record: whoever has saved waits for what comes. */
function aposEnter(): Observable<boolean> {
  const campo = document.activeElement;
  return timer(0).pipe(
    switchMap(() => (document.activeElement !== campo && document.activeElement?.matches(':read-write') ? pausa() : of(false))),
    startWith(true),
  );
}

/** Knows whether somebody types. A box that comes up by itself would take what was meant for the field, and Enter would answer it unread. */
@Injectable({ providedIn: 'root' })
export class Teclado {
  private readonly digitando = new BehaviorSubject(false);

  constructor() {
    const teclas = fromEvent<KeyboardEvent>(document, 'keydown', { capture: true }).pipe(
      filter(({ key }) => !MODIFICA.includes(key)),
      map((tecla) => (!escrevendo(tecla) ? of(false) : tecla.key === 'Enter' ? aposEnter() : pausa())),
    );
    // Who goes into a field is about to type. Elsewhere a press has to end, also one that leaves a field: a box that came before would take
    // it for its own.
    const entradas = fromEvent(document, 'pointerdown', { capture: true }).pipe(map(pausa));
    const toques = fromEvent(document, 'click', { capture: true }).pipe(
      filter((toque) => !emCampo(toque)),
      map(() => of(false)),
    );
    const voltas = merge(fromEvent(window, 'popstate'), fromEvent(document, 'backbutton')).pipe(map(() => of(false)));
    const ouvir = () =>
      merge(teclas, entradas, toques, voltas)
        .pipe(switchMap((estado) => estado))
        .subscribe(this.digitando);
    inject(NgZone).runOutsideAngular(ouvir);
  }

  /** At once where nobody types. */
  livre(): Promise<unknown> {
    return firstValueFrom(this.digitando.pipe(filter((ainda) => !ainda)));
  }
}

/**
 * While a box is open. Nobody answers with letters: they come from somebody who types without looking, and so does the Enter or blank
 * behind them. Gives what ends this.
 */
export function ignorarDigitado(): () => void {
  let ate = 0;
  const conferir = (tecla: KeyboardEvent) => {
    if (escreve(tecla)) {
      ate = Date.now() + PAUSA_MS;
    } else if (['Enter', ' ', 'Escape'].includes(tecla.key) && Date.now() < ate) {
      tecla.preventDefault();
      tecla.stopPropagation();
    }
  };
  // Some browsers press with the end of a blank. The first letters come before the box has the keyboard.
  const teclas = ['keydown', 'keyup'] as const;
  teclas.forEach((tecla) => addEventListener(tecla, conferir, true));
  return () => teclas.forEach((tecla) => removeEventListener(tecla, conferir, true));
}
