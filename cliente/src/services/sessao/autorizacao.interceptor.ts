/*
 * Adds the token, the XSRF token and the device's data to requests marked with COM_SESSAO, and
 * completes their address. Unmarked requests and assets pass untouched. The session and token
 * noted before sending go along to the storage with a renewed token, so that it can tell a late
 * answer.
 */
import { HttpInterceptorFn, HttpResponse, HttpXsrfTokenExtractor } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, tap, throwError } from 'rxjs';

import { URL_BASE } from '@services/ambiente/ambiente';
import { DeviceConfig } from '@services/ambiente/device-config';
import { COM_SESSAO } from '@services/rest/com-sessao';
import { FalhaSessaoAnterior } from '@services/rest/erro-rest';

import { AutenticacaoStorage } from './autenticacao-storage';

/** Sends a request to the back end in the name of the session, and keeps the session token that the answer renews while it lasts. */
export const autorizacaoInterceptor: HttpInterceptorFn = (requisicao, seguinte) => {
  if (!requisicao.context.get(COM_SESSAO) || requisicao.url.includes('assets/')) {
    return seguinte(requisicao);
  }
  const storage = inject(AutenticacaoStorage);
  const aparelho = inject(DeviceConfig);
  const cabecalhos: Record<string, string> = { Accept: 'application/json' };
  const token = storage.getToken();
  if (token) {
    cabecalhos['Authorization'] = token.includes('Bearer') ? token : `Bearer ${token}`;
  }
  const xsrf = inject(HttpXsrfTokenExtractor).getToken();
  if (xsrf) {
    cabecalhos['X-XSRF-TOKEN'] = xsrf;
  }
  const plataforma = aparelho.getPlatform();
  if (plataforma) {
    cabecalhos['Device-Platform'] = plataforma;
    cabecalhos['Device-OS-Version'] = aparelho.getVersion() ?? '';
  }
  const sessao = storage.sessao;
  // Compares the session of the sending with the present one when a request fails: if it changed
  // meanwhile, the failure is wrapped, so callers can tell that it concerns an earlier session.
  return seguinte(requisicao.clone({ url: comBase(requisicao.url), setHeaders: cabecalhos })).pipe(
    catchError((falha) => throwError(() => (sessao === storage.sessao ? falha : new FalhaSessaoAnterior(falha)))),
    tap((evento) => {
      const renovado = evento instanceof HttpResponse && evento.headers.get('Authorization');
      if (renovado) {
        storage.renovarToken(renovado, sessao, token);
      }
    }),
  );
};

function comBase(url: string, base = URL_BASE): string {
  // Puts exactly one slash where the path has none: a/b and /a/b both become the base followed by
  // /a/b.
  return url.includes(base) ? url : `${base}${url.startsWith('/') ? '' : '/'}${url}`;
}
