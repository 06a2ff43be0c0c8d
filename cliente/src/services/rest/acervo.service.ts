import { Injectable } from '@angular/core';
import {
  catchError,
  concat,
  EMPTY,
  finalize,
  mergeMap,
  Observable,
  of,
  ReplaySubject,
  retry,
  shareReplay,
  Subject,
  take,
  tap,
  timer,
} from 'rxjs';

import { REQUEST_TIMEOUT } from './rest-base.service';
import { RestGetBaseService } from './rest-get-base.service';

/** Milliseconds for the first try: what a phone sent on a line that has gone never comes. The second one waits for a busy back end. */
const PRIMEIRO_PRAZO = 12_000;

/** Milliseconds for which nobody asks again what may change on the day. */
const RECENTE = 60_000;

/** A browser sends six requests at a time: what is pressed meanwhile must not wait for a free line. */
const ADIANTADOS_JUNTOS = 4;

/** Milliseconds between the tries to learn how it stands: a phone that wakes up has its line a moment later. */
const INSISTENCIA = [1_000, 4_000, 15_000];

interface Pedido {
  resposta: Observable<unknown>;
  /** Since when it is known how it stands. */
  conferido: number;
  /** On its way for all who ask meanwhile; whoever leaves doesn't stop it. */
  renovacao?: Observable<unknown>;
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
    guardado.renovacao ??= this.renovar(caminho, guardado);
    return concat((guardado.resposta as Observable<T>).pipe(take(1)), guardado.renovacao as Observable<T>);
  }

  private renovar(caminho: string, guardado: Pedido): Observable<unknown> {
    const atual = new ReplaySubject<unknown>(1);
    this.ler(caminho, undefined, PRIMEIRO_PRAZO)
      .pipe(
        retry({ count: INSISTENCIA.length, delay: (_, vez) => timer(INSISTENCIA[vez - 1]) }),
        tap((novo) => Object.assign(guardado, { resposta: of(novo), conferido: Date.now() })),
        catchError(() => EMPTY),
        finalize(() => (guardado.renovacao = undefined)),
      )
      .subscribe(atual);
    return atual;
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
