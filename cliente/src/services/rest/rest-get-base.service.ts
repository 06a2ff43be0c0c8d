import { HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { map, Observable, tap } from 'rxjs';

import { lerJson } from './ler-json';
import { MonitoredHttp, OpcoesRest } from './monitored-http';
import { prazoAcordado } from './prazo-acordado';
import { RestErrorHandler } from './rest-error-handler';
import { REQUEST_TIMEOUT } from './rest-base.service';

/** Base of the clients that only read tables and texts. An empty answer counts as a failure; failures arrive unchanged. */
export abstract class RestGetBaseService {
  protected readonly http = inject(MonitoredHttp);
  protected readonly errorHandler = inject(RestErrorHandler);

  constructor(protected readonly baseUrl: string) {}

  get<T>(path: string, options?: OpcoesRest): Observable<T> {
    return this.ler<T>(path, options).pipe(tap({ error: (falha) => this.errorHandler.handle(falha) }));
  }

  /** The same without a word to anyone when it fails. */
  protected ler<T>(path: string, options?: OpcoesRest, limite = REQUEST_TIMEOUT): Observable<T> {
    return this.http.get(this.baseUrl + path, options).pipe(
      prazoAcordado(limite),
      map((resposta) => this.mapResponse<T>(resposta)),
    );
  }

  private mapResponse<T>(resposta: HttpResponse<string>): T {
    const dados = lerJson<T | null>(resposta.body);
    if (!dados) {
      throw new SyntaxError(`Json data is null for url: ${resposta.url}. Please, verify if returned JSON is valid`);
    }
    return dados;
  }
}
