import { interval, map, MonoTypeOperatorFunction, raceWith, skip, TimeoutError } from 'rxjs';

const PASSOS = 12;

/**
 * Fails when nothing has come within that many milliseconds. Only those count during which the device is awake: a phone stops its
 * timers while it sleeps, and a single long one would be over on waking, before the answer that waits there is read.
 */
export const prazoAcordado = <T>(limite: number, falha: () => unknown = () => new TimeoutError()): MonoTypeOperatorFunction<T> =>
  raceWith(
    interval(limite / PASSOS).pipe(
      skip(PASSOS - 1),
      map((): never => {
        throw falha();
      }),
    ),
  );
