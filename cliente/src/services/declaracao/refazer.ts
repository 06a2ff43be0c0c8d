import { MonoTypeOperatorFunction, ObservableInput, of, retry, switchMap, throwError, timer } from 'rxjs';

import { statusDe } from '@services/rest/erro-rest';

/** The declaration has changed since the record was made from it: stored whole, the record would undo that. */
const ULTRAPASSADO = 412;

export const foiUltrapassado = (falha: unknown): boolean => statusDe(falha) === ULTRAPASSADO;

/** Milliseconds before what was loaded again is fetched once more: it may have come from a copy that is behind. */
const PAUSA = 2000;

/**
 * For whoever fetches the declaration, then replaces a record made from it or delivers it: all of it again where others were faster,
 * after `antes`.
 */
export const refazer = <T>(antes = (): ObservableInput<unknown> => of(null)): MonoTypeOperatorFunction<T> =>
  retry({
    count: 3,
    delay: (falha, vez) => {
      if (!foiUltrapassado(falha)) {
        return throwError(() => falha);
      }
      return vez === 1 ? antes() : timer(PAUSA * (vez - 1)).pipe(switchMap(antes));
    },
  });
