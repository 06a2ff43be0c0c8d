import { DOCUMENT, inject, Injectable, signal } from '@angular/core';
import { exhaustMap, filter, fromEvent, merge, Observable, of, Subject, switchMap, takeWhile, timer } from 'rxjs';

import { NetworkPlugin } from '@nativo/network-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { RestErrorHandler } from '@services/rest/rest-error-handler';

const NOVA_VERIFICACAO = 5000;

/** Tells when the connection is lost and when it is back. */
@Injectable({ providedIn: 'root' })
export class OnlineOfflineDetectionService {
  readonly onConnect = new Subject<void>();
  readonly onDisconnect = new Subject<void>();

  private readonly estado = signal<boolean | undefined>(undefined);
  private readonly origem = inject(DOCUMENT).baseURI;

  constructor() {
    const estado = inject(Plataforma).is('nativo') ? inject(NetworkPlugin).conectado() : this.observarNavegador();
    estado.subscribe((online) => this.informar(online));
  }

  /** No value while nobody knows, which counts as online. */
  get isOnline(): boolean | undefined {
    return this.estado();
  }

  private informar(online: boolean): void {
    const antes = this.isOnline ?? true;
    this.estado.set(online);
    if (online !== antes) {
      (online ? this.onConnect : this.onDisconnect).next();
    }
  }

  /**
   * A browser's own word is only a hint: what counts is whether anything answers. It is asked again while nothing does, or while the
   * browser says otherwise: the last answer may have come just before the connection went.
   */
  private observarNavegador(): Observable<boolean> {
    const semResposta = inject(RestErrorHandler).onRestError.pipe(filter((status) => status === 0));
    const indicios = merge(
      navigator.onLine ? of() : of(null),
      fromEvent(window, 'offline'),
      fromEvent(window, 'online'),
      semResposta,
    );
    return indicios.pipe(
      switchMap(() =>
        timer(0, NOVA_VERIFICACAO).pipe(
          exhaustMap(() => this.responde()),
          takeWhile((online) => !online || !navigator.onLine, true),
        ),
      ),
    );
  }

  private responde(): Promise<boolean> {
    return fetch(this.origem, { method: 'HEAD', cache: 'no-store' }).then(
      () => true,
      () => false,
    );
  }
}
