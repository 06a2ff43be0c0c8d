import { HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { filter, throwError, timeout } from 'rxjs';

import { COM_SESSAO } from './com-sessao';

import { TimeoutError } from './timeout-error';

export const TEMPO_LIMITE = 60_000;

/** Ends a request without a session after a minute, or after the milliseconds of its own header `timeout`. */
export const tempoLimiteInterceptor: HttpInterceptorFn = (requisicao, seguinte) => {
  if (requisicao.context.get(COM_SESSAO)) {
    return seguinte(requisicao);
  }
  const limite = Number(requisicao.headers.get('timeout') ?? TEMPO_LIMITE);
  return seguinte(requisicao).pipe(
    // The first event is no answer: it says that the request has left.
    filter(({ type }) => type !== HttpEventType.Sent),
    timeout({ first: limite, with: () => throwError(() => new TimeoutError()) }),
  );
};
