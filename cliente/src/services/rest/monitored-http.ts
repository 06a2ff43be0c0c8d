import { HttpClient, HttpContext, HttpErrorResponse, HttpHeaders, HttpParams, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, finalize, Observable, ReplaySubject, tap } from 'rxjs';

import { COM_SESSAO } from './autorizacao.interceptor';

/** What a caller may add to a request. */
export interface OpcoesRest {
  headers?: HttpHeaders | Record<string, string | string[]>;
  params?: HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;
}

/** The entrance to the back end for every REST client: its requests carry the session, and it knows whether any is in course. */
@Injectable({ providedIn: 'root' })
export class MonitoredHttp {
  readonly startedRequest = new ReplaySubject<void>();
  readonly noPendingRequests = new ReplaySubject<void>();
  requestsInCourse = 0;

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

  patch(url: string, corpo: unknown, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('PATCH', url, corpo, opcoes);
  }

  delete(url: string, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('DELETE', url, undefined, opcoes);
  }

  head(url: string, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('HEAD', url, undefined, opcoes);
  }

  options(url: string, opcoes?: OpcoesRest): Observable<HttpResponse<string>> {
    return this.request('OPTIONS', url, undefined, opcoes);
  }

  /** The body travels as text: an answer that is no JSON, or empty, is still an answer. */
  request(metodo: string, url: string, corpo?: unknown, opcoes: OpcoesRest = {}): Observable<HttpResponse<string>> {
    const context = new HttpContext().set(COM_SESSAO, true);
    return defer(() => {
      this.requestStarted();
      return this.http.request(metodo, url, { ...opcoes, context, body: corpo, observe: 'response', responseType: 'text' }).pipe(
        tap(recusarPagina),
        finalize(() => this.requestCompleted()),
      );
    });
  }

  private requestStarted(): void {
    if (++this.requestsInCourse === 1) {
      this.startedRequest.next();
    }
  }

  private requestCompleted(): void {
    if (--this.requestsInCourse === 0) {
      this.noPendingRequests.next();
    }
  }
}

/** The back end answers with data. A page comes from something in its place, such as a network's own login: nobody got the request. */
function recusarPagina({ headers, url }: HttpResponse<string>): void {
  if (headers.get('content-type')?.includes('text/html')) {
    throw new HttpErrorResponse({ status: 0, url: url ?? undefined });
  }
}
