import { debounceTime, fromEvent, Observable, startWith, take } from 'rxjs';

/** As long as people look from their papers to the screen. */
const PAUSA_MS = 2000;

/** For questions that come up by themselves: over a field in which somebody types they would take what was meant for it. */
export const quandoNinguemDigita = (): Observable<unknown> =>
  fromEvent(document, 'keydown', { capture: true }).pipe(startWith(undefined), debounceTime(PAUSA_MS), take(1));
