import { MonoTypeOperatorFunction, ObservableInput, of, retry, throwError } from 'rxjs';

import { statusDe } from '@services/rest/erro-rest';

/** The declaration has changed since the record was made from it: stored whole, the record would undo that. */
const ULTRAPASSADO = 412;

export const foiUltrapassado = (falha: unknown): boolean => statusDe(falha) === ULTRAPASSADO;

/**
 * For whoever fetches the declaration, then replaces a record made from it or delivers it: all of it again where others were faster,
 * after `antes`.
 */
export const refazer = <T>(antes = (): ObservableInput<unknown> => of(null)): MonoTypeOperatorFunction<T> =>
  retry({ count: 3, delay: (falha) => (foiUltrapassado(falha) ? antes() : throwError(() => falha)) });
