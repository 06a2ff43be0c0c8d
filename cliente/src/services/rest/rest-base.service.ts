import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, defer, map, Observable, tap, throwError } from 'rxjs';

import { corpoFalha, ErroRest, servicoFora, statusDe } from './erro-rest';
import { lerJson } from './ler-json';
import { MonitoredHttp, OpcoesRest } from './monitored-http';
import { prazoAcordado } from './prazo-acordado';
import { RestErrorHandler } from './rest-error-handler';

export const REQUEST_TIMEOUT = 60_000;

const semLinha = (falha: unknown) => statusDe(falha) === 0;

/**
 * Base of the back end's clients. `get` and `patch` deliver the JSON of the body; the other verbs the whole answer, its body read
 * as JSON when it is JSON. A failed GET fails with `ErroRest`, every other verb with the failed answer, whose body `corpoJson` reads.
 */
export abstract class RestBaseService {
  protected readonly http = inject(MonitoredHttp);
  protected readonly errorHandler = inject(RestErrorHandler);

  constructor(private readonly resourcePath: string) {}

  /** A subclass may compute the path; a failure to do so reaches the caller and nothing is sent. */
  protected getResourcePath(): string {
    return this.resourcePath;
  }

  protected buildUrl(path = ''): string {
    return this.getResourcePath() + path;
  }

  /** With `flags` the path stands as given, unless they ask for the resource path in front. */
  get<T>(path?: string, options?: OpcoesRest, flags?: { concatBaseUrl?: boolean }): Observable<T> {
    return this.getResposta<T>(path, options, flags).pipe(map(({ body }) => body as T));
  }

  /** The same with the headers of the answer. */
  protected getResposta<T>(
    path?: string,
    options?: OpcoesRest,
    flags?: { concatBaseUrl?: boolean },
  ): Observable<HttpResponse<T>> {
    const url = () => (flags && !flags.concatBaseUrl ? (path ?? '') : this.buildUrl(path));
    // Whether the line broke or a gateway refused it makes no difference to who only looks something up. A change was not made then.
    return this.enviar(
      () => this.http.get(url(), options),
      options,
      (falha) => semLinha(falha) || servicoFora(falha),
    ).pipe(
      map((resposta) => resposta.clone({ body: lerJson<T>(resposta.body) })),
      catchError((falha) =>
        throwError(() =>
          falha instanceof HttpErrorResponse ? new ErroRest(falha.status, falha.statusText, corpoFalha(falha)!) : falha,
        ),
      ),
    );
  }

  /** `params.replaceUrl` sends to the path as given, without the resource path. */
  post<T = unknown>(path: string, body: unknown, options: OpcoesRest = {}): Observable<HttpResponse<T>> {
    const { replaceUrl, ...params } = (options.params ?? {}) as Record<string, string>;
    const url = () => (replaceUrl ? path : this.buildUrl(path)).replace(/(?<!^)\/\//, '/');
    return this.enviar(() => this.http.post(url(), body, { ...options, params }), options).pipe(map(comJson<T>));
  }

  put<T = unknown>(path: string, body: unknown, options?: OpcoesRest): Observable<HttpResponse<T>> {
    return this.enviar(() => this.http.put(this.buildUrl(path), body, options), options).pipe(map(comJson<T>));
  }

  delete<T = unknown>(path: string, options?: OpcoesRest): Observable<HttpResponse<T>> {
    return this.enviar(() => this.http.delete(this.buildUrl(path), options), options).pipe(map(comJson<T>));
  }

  private enviar(
    pedido: () => Observable<HttpResponse<string>>,
    { conferida }: OpcoesRest = {},
    perdida = semLinha,
  ): Observable<HttpResponse<string>> {
    return defer(pedido).pipe(
      prazoAcordado(REQUEST_TIMEOUT, () => new Error('Essa operação excedeu o tempo esperado.')),
      // A lost answer travels as one that came too late: no status says that the taxpayer knows.
      catchError((falha) => throwError(() => (conferida && perdida(falha) ? new Error() : falha))),
      tap({ error: (falha) => this.errorHandler.handle(falha) }),
    );
  }
}

function comJson<T>(resposta: HttpResponse<string>): HttpResponse<T> {
  let corpo: unknown = resposta.body;
  try {
    corpo = lerJson(resposta.body);
  } catch {
    // Not JSON: the caller gets the text.
  }
  return resposta.clone({ body: corpo as T });
}

/** The JSON record in the body of an answer that has to bring one. */
export function registroDe<T>({ body }: HttpResponse<T>): T {
  if (body === null || typeof body !== 'object') {
    throw new SyntaxError('no JSON record in the answer');
  }
  return body;
}
