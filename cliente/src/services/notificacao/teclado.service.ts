import { inject, Injectable, NgZone } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom, fromEvent, map, merge, of, startWith, switchMap, timer } from 'rxjs';

/** As long as people look from their papers to the screen. */
const PAUSA_MS = 2000;
/** Other keys ask for something, and so do letters with Ctrl or Alt. A phone's have no name. */
const ESCREVE = /^(.|Tab|Backspace|Delete|Dead|Process|Unidentified)$/u;
/** Enter goes on to the next field, or saves the record: whoever has saved waits for what comes. */
const PAUSA_APOS_ENTER_MS = 500;

const pausaApos = ({ key, altKey, ctrlKey, metaKey }: KeyboardEvent): number =>
  key === 'Enter' ? PAUSA_APOS_ENTER_MS : ESCREVE.test(key) && !(altKey || ctrlKey || metaKey) ? PAUSA_MS : 0;

const emCampo = ({ target }: Event) => target instanceof Element && target.closest('ion-input, ion-textarea') !== null;

/** Knows whether somebody types. A box that comes up by itself would take what was meant for the field, and Enter would answer it unread. */
@Injectable({ providedIn: 'root' })
export class Teclado {
  private readonly digitando = new BehaviorSubject(false);

  constructor() {
    const teclas = fromEvent<KeyboardEvent>(document, 'keydown', { capture: true }).pipe(
      map((tecla) => (emCampo(tecla) ? pausaApos(tecla) : 0)),
    );
    // Who goes into a field is about to type.
    const toques = fromEvent(document, 'pointerdown', { capture: true }).pipe(map((toque) => (emCampo(toque) ? PAUSA_MS : 0)));
    const pausa = (duracao: number) =>
      duracao
        ? timer(duracao).pipe(
            map(() => false),
            startWith(true),
          )
        : of(false);
    inject(NgZone).runOutsideAngular(() => merge(teclas, toques).pipe(switchMap(pausa)).subscribe(this.digitando));
  }

  /** At once where nobody types. */
  livre(): Promise<unknown> {
    return firstValueFrom(this.digitando.pipe(filter((digitando) => !digitando)));
  }
}
