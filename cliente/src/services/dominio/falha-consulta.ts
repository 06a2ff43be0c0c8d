import { catchError, MonoTypeOperatorFunction, throwError } from 'rxjs';

import { statusDe } from '@services/rest/erro-rest';

/** Puts the text for the user into the failure of a look-up; the field that asked tells "not found" by comparing that text. */
export function comMensagem<T>(naoEncontrado: string, indisponivel: string): MonoTypeOperatorFunction<T> {
  return catchError((falha) =>
    throwError(() => Object.assign(falha, { mensagem: statusDe(falha) === 404 ? naoEncontrado : indisponivel })),
  );
}
