import { HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';

import { Relogio } from '@services/ambiente/relogio';

import { COM_SESSAO } from './com-sessao';

/** Keeps the client's clock with the back end's, which dates its answers: that one decides what is late. */
export const relogioInterceptor: HttpInterceptorFn = (requisicao, seguinte) => {
  const relogio = inject(Relogio);
  return seguinte(requisicao).pipe(
    tap((evento) => {
      const data = requisicao.context.get(COM_SESSAO) && evento instanceof HttpResponse && evento.headers.get('Date');
      if (data) {
        relogio.acertar(data);
      }
    }),
  );
};
