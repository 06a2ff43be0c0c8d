import { Injectable } from '@angular/core';
import { catchError, concat, defer, EMPTY, mergeMap, Observable, of, shareReplay, Subject, take, tap } from 'rxjs';

import { REQUEST_TIMEOUT } from './rest-base.service';
import { RestGetBaseService } from './rest-get-base.service';

/** Milliseconds for the first try: what a phone sent on a line that has gone never comes. The second one waits for a busy back end. */
const PRIMEIRO_PRAZO = 12_000;

/** Milliseconds for which nobody asks again what may change on the day. */
const RECENTE = 60_000;

/** A browser sends six requests at a time: what is pressed meanwhile must not wait for a free line. */
const ADIANTADOS_JUNTOS = 4;

interface Pedido {
  resposta: Observable<unknown>;
  /** When it was last asked how it stands. */
  conferido: number;
}

/**
 * Texts, tables and dates that the back end serves to everybody below "sistema/". Each is fetched once and kept; after a failure the
 * next who needs it asks again.
 */
@Injectable({ providedIn: 'root' })
export class Acervo extends RestGetBaseService {
  private readonly pedidos = new Map<string, Pedido>();
  private readonly adiantados = new Subject<string>();

  constructor() {
    super('sistema/');
    const buscar = (caminho: string) => this.pedir(caminho).pipe(catchError(() => EMPTY));
    this.adiantados.pipe(mergeMap(buscar, ADIANTADOS_JUNTOS)).subscribe();
  }

  /** Gives at once what is there. `silencioso`: whoever asks tells of a failure in his own words. */
  obter<T>(caminho: string, silencioso = false): Observable<T> {
    return this.pedir<T>(caminho).pipe(tap({ error: (falha) => silencioso || this.errorHandler.handle(falha) }));
  }

  /** Gives at once what is there, and then how it stands by now: deadlines are put off on their last day. A busy back end holds nobody up. */
  acompanhar<T>(caminho: string): Observable<T> {
    const guardado = this.pedidos.get(caminho);
    if (!guardado || Date.now() - guardado.conferido < RECENTE) {
      return this.obter(caminho);
    }
    const atual = defer(() => {
      guardado.conferido = Date.now();
      return this.ler<T>(caminho, undefined, PRIMEIRO_PRAZO);
    }).pipe(
      tap((novo) => (guardado.resposta = of(novo))),
      catchError(() => EMPTY),
    );
    return concat((guardado.resposta as Observable<T>).pipe(take(1)), atual);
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
    let pedido = this.pedidos.get(caminho);
    if (!pedido) {
      const resposta = this.ler<T>(caminho, undefined, PRIMEIRO_PRAZO).pipe(
        catchError(() => this.ler<T>(caminho, undefined, REQUEST_TIMEOUT - PRIMEIRO_PRAZO)),
        shareReplay(1),
      );
      pedido = { resposta, conferido: Date.now() };
      this.pedidos.set(caminho, pedido);
    }
    return pedido.resposta as Observable<T>;
  }
}
