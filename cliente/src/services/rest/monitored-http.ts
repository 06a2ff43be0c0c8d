import { HttpClient, HttpContext, HttpErrorResponse, HttpHeaders, HttpParams, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';

import { COM_SESSAO } from './com-sessao';

/** What a caller may add to a request. */
export interface OpcoesRest {
  headers?: HttpHeaders | Record<string, string | string[]>;
  params?: HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
  /** The caller looks up what a request without an answer came to: nobody is told of a failure before. */
  conferida?: boolean;
}

/** The entrance to the back end for every REST client: its requests carry the session. */
@Injectable({ providedIn: 'root' })
export class MonitoredHttp {
  private readonly http = inject(HttpClient);

  get(url: string, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('GET', url, undefined, opcoes);
  }

  post(url: string, corpo: unknown, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('POST', url, corpo, opcoes);
  }

  put(url: string, corpo: unknown, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('PUT', url, corpo, opcoes);
  }

  delete(url: string, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('DELETE', url, undefined, opcoes);
  }

  /** The body travels as text: an answer that is no JSON, or empty, is still an answer. */
  request(metodo: string, url: string, corpo?: unknown, opcoes: OpcoesRest = {}): Observable<HttpResponse<string>> {
    const context = new HttpContext().set(COM_SESSAO, true);
    return this.http
      .request(metodo, url, { ...opcoes, context, body: corpo, observe: 'response', responseType: 'text' })
      .pipe(tap(recusarPagina));
  }
}

/** The back end answers with data. A page comes from something in its place, such as a network's own login: nobody got the request. */
function recusarPagina({ headers, url, body }: HttpResponse<string>): void {
  if (body && headers.get('content-type')?.includes('text/html')) {
    throw new HttpErrorResponse({ status: 0, url: url ?? undefined });
  }
}
