import { inject, Injectable, NgZone } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom, fromEvent, map, merge, of, startWith, switchMap, timer } from 'rxjs';

/** As long as people look from their papers to the screen. */
const PAUSA_MS = 2000;
/** Enter goes on to the next field, or saves the record: whoever has saved waits for what comes. */
const PAUSA_APOS_ENTER_MS = 500;

const MODIFICA = ['Shift', 'CapsLock', 'Control', 'Alt', 'AltGraph', 'Meta'];

/** Without what lies in a field to be pressed. */
const emCampo = ({ target }: Event) =>
  target instanceof Element && target.closest('ion-input, ion-textarea, ion-button')?.matches('ion-input, ion-textarea') === true;

/** Outside of a field people press buttons with Enter and the space bar; letters go on to the next field. */
function pausaApos(tecla: KeyboardEvent): number {
  const { key, altKey, ctrlKey, metaKey } = tecla;
  if (altKey || ctrlKey || metaKey || /^(Escape|F\d+)$/.test(key)) {
    return 0;
  }
  if (emCampo(tecla)) {
    return key === 'Enter' ? PAUSA_APOS_ENTER_MS : PAUSA_MS;
  }
  return /^(\S|Tab)$/u.test(key) ? PAUSA_MS : 0;
}

/** Knows whether somebody types. A box that comes up by itself would take what was meant for the field, and Enter would answer it unread. */
@Injectable({ providedIn: 'root' })
export class Teclado {
  private readonly digitando = new BehaviorSubject(false);

  constructor() {
    const teclas = fromEvent<KeyboardEvent>(document, 'keydown', { capture: true }).pipe(
      filter(({ key }) => !MODIFICA.includes(key)),
      map(pausaApos),
    );
    // Who goes into a field is about to type.
    const toques = fromEvent(document, 'pointerdown', { capture: true }).pipe(map((toque) => (emCampo(toque) ? PAUSA_MS : 0)));
    const voltas = merge(fromEvent(window, 'popstate'), fromEvent(document, 'backbutton')).pipe(map(() => 0));
    const pausa = (duracao: number) =>
      duracao
        ? timer(duracao).pipe(
            map(() => false),
            startWith(true),
          )
        : of(false);
    inject(NgZone).runOutsideAngular(() => merge(teclas, toques, voltas).pipe(switchMap(pausa)).subscribe(this.digitando));
  }

  /** At once where nobody types. */
  livre(): Promise<unknown> {
    return firstValueFrom(this.digitando.pipe(filter((digitando) => !digitando)));
  }
}
