import { Injectable } from '@angular/core';
import { catchError, EMPTY, mergeMap, Observable, retry, shareReplay, Subject, tap } from 'rxjs';

import { RestGetBaseService } from './rest-get-base.service';

/** Milliseconds for each try. Parts that have come are kept: on a slow line each press gets further. */
const PRAZO = 12_000;

/** A browser sends six requests at a time: what is pressed meanwhile must not wait for a free line. */
const ADIANTADOS_JUNTOS = 4;

/**
 * Texts, tables and dates that the back end serves to everybody below "sistema/". Each is fetched once and kept; after a failure the
 * next who needs it asks again.
 */
@Injectable({ providedIn: 'root' })
export class Acervo extends RestGetBaseService {
  private readonly pedidos = new Map<string, Observable<unknown>>();
  private readonly adiantados = new Subject<string>();

  constructor() {
    super('sistema/');
    const buscar = (caminho: string) => this.pedir(caminho).pipe(catchError(() => EMPTY));
    this.adiantados.pipe(mergeMap(buscar, ADIANTADOS_JUNTOS)).subscribe();
  }

  /**
   * Gives at once what is there. What has to come gets a second chance before the failure is told. `silencioso`: whoever asks tells
   * of it in his own words.
   */
  obter<T>(caminho: string, silencioso = false): Observable<T> {
    return this.pedir<T>(caminho).pipe(retry(1), tap({ error: (falha) => silencioso || this.errorHandler.handle(falha) }));
  }

  /** Fetches it for whoever will need it; nobody hears of a failure. */
  adiantar(caminho: string): void {
    this.adiantados.next(caminho);
  }

  /** Clients stay open for days. */
  esquecer(): void {
    this.pedidos.clear();
  }

  /** A request that failed is sent anew for whoever asks next. */
  private pedir<T>(caminho: string): Observable<T> {
    const pedido = this.pedidos.get(caminho) ?? this.ler<T>(caminho, undefined, PRAZO).pipe(shareReplay(1));
    this.pedidos.set(caminho, pedido);
    return pedido as Observable<T>;
  }
}
