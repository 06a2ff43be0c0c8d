import { HttpEventType, HttpInterceptorFn } from '@angular/common/http';
import { filter } from 'rxjs';

import { COM_SESSAO } from './com-sessao';
import { prazoAcordado } from './prazo-acordado';
import { REQUEST_TIMEOUT } from './rest-base.service';
import { TimeoutError } from './timeout-error';

/** Ends a request without a session after a minute. */
export const tempoLimiteInterceptor: HttpInterceptorFn = (requisicao, seguinte) => {
  if (requisicao.context.get(COM_SESSAO)) {
    return seguinte(requisicao);
  }
  return seguinte(requisicao).pipe(
    // The first event is no answer: it says that the request has left.
    filter(({ type }) => type !== HttpEventType.Sent),
    prazoAcordado(REQUEST_TIMEOUT, () => new TimeoutError()),
  );
};
