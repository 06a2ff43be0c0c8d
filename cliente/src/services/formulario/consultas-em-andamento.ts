import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, filter, finalize, firstValueFrom, from, MonoTypeOperatorFunction } from 'rxjs';

import { LoadingIndicator } from '@services/notificacao/loading-indicator';

/** Look-ups that are on their way: what they bring belongs to the record on the screen, which is not complete without it. */
@Injectable({ providedIn: 'root' })
export class ConsultasEmAndamento {
  private readonly carregando = inject(LoadingIndicator);
  private readonly total = new BehaviorSubject(0);

  /** Counts a look-up from its subscription to its end. */
  durante<T>(): MonoTypeOperatorFunction<T> {
    return (fonte) =>
      defer(() => {
        this.total.next(this.total.value + 1);
        return fonte.pipe(finalize(() => this.total.next(this.total.value - 1)));
      });
  }

  get pendentes(): boolean {
    return this.total.value > 0;
  }

  /** Waits until nothing is being looked up any more. What the page makes of an answer may lead to another question. */
  async terminadas(): Promise<void> {
    const { activeElement } = document;
    if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea')) {
      // Leaving a field is what looks its value up, and some phones leave none when a button is pressed.
      activeElement.blur();
    }
    if (this.pendentes) {
      await firstValueFrom(from(this.respondidas()).pipe(this.carregando.durante()));
    }
  }

  /** The same for who works unseen: the field under the cursor stays as it is, and the page can be used. */
  async respondidas(): Promise<void> {
    while (this.pendentes) {
      await firstValueFrom(this.total.pipe(filter((total) => total === 0)));
      await new Promise((resolve) => setTimeout(resolve));
    }
  }
}
