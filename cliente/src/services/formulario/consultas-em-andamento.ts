import { Injectable } from '@angular/core';

import { PedidosEmAndamento } from './pedidos-em-andamento';

/** Look-ups that are on their way: what they bring belongs to the record on the screen, which is not complete without it. */
@Injectable({ providedIn: 'root' })
export class ConsultasEmAndamento extends PedidosEmAndamento {
  /** Waits until nothing is being looked up any more. */
  async terminadas(): Promise<void> {
    const { activeElement } = document;
    if (activeElement instanceof HTMLElement && activeElement.matches('input, textarea')) {
      // Leaving a field is what looks its value up, and some phones leave none when a button is pressed.
      activeElement.blur();
    }
    await this.aguardar();
  }
}
