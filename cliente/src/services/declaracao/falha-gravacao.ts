import { HttpErrorResponse } from '@angular/common/http';

import { AppError } from '@services/rest/app-error';
import { corpoJson, corpoTexto } from '@services/rest/erro-rest';

/**
 * What the caller of a refused write gets: an error with the back end's text and the status. 401 and 409 stay as they came, for they
 * concern the session; so does a time-out.
 */
export function falhaGravacao(falha: unknown): unknown {
  if (!(falha instanceof HttpErrorResponse) || falha.status === 401 || falha.status === 409) {
    return falha;
  }
  if (falha.status !== 400) {
    return new AppError(corpoTexto(falha), '', falha);
  }
  const motivo = corpoJson<{ message?: string }>(falha)?.message ?? 'Não foi possível salvar os dados';
  return new AppError(`${motivo}. Erro: 400`, '', falha);
}
