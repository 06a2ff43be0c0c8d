import { catchError, map, MonoTypeOperatorFunction, Observable, OperatorFunction, throwError } from 'rxjs';

import { naoExiste } from '@services/rest/erro-rest';

/**
 * Puts the text for the user into the failure of a look-up; the field that asked tells "not found" by comparing that text. An answer
 * without the member that every answer has counts as a failure: forms take fields from it that nobody could fill in then.
 */
export function consulta<T>(membro: keyof T, naoEncontrado: string, indisponivel: string): OperatorFunction<T | null, T> {
  return (resposta: Observable<T | null>) =>
    resposta.pipe(
      map((achado) => {
        if (achado?.[membro] === undefined) {
          throw new TypeError(`the answer has no "${String(membro)}"`);
        }
        return achado;
      }),
      explicar(naoEncontrado, indisponivel),
    );
}

/** Puts the text for the user into the failure. */
export function explicar<T>(naoEncontrado: string, indisponivel: string): MonoTypeOperatorFunction<T> {
  return catchError((falha) =>
    throwError(() => Object.assign(falha, { mensagem: naoExiste(falha) ? naoEncontrado : indisponivel })),
  );
}
