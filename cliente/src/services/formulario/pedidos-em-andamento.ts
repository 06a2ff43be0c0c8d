import { inject } from '@angular/core';
import { BehaviorSubject, defer, filter, finalize, firstValueFrom, MonoTypeOperatorFunction } from 'rxjs';

import { LoadingIndicator } from '@services/notificacao/loading-indicator';

/** Counts requests that are on their way, for whoever needs their answers. */
export class PedidosEmAndamento {
  private readonly carregando = inject(LoadingIndicator);
  private readonly total = new BehaviorSubject(0);

  /** Counts a request from its subscription to its end. */
  durante<T>(): MonoTypeOperatorFunction<T> {
    return (fonte) =>
      defer(() => {
        this.total.next(this.total.value + 1);
        return fonte.pipe(finalize(() => this.total.next(this.total.value - 1)));
      });
  }

  /** Waits until there are none. What the page makes of an answer may lead to another one. */
  async aguardar(): Promise<void> {
    while (this.total.value > 0) {
      await firstValueFrom(
        this.total.pipe(
          filter((total) => total === 0),
          this.carregando.durante(),
        ),
      );
      await new Promise((resolve) => setTimeout(resolve));
    }
  }
}
