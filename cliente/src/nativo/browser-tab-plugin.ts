import { inject, Injectable, NgZone } from '@angular/core';
import { Observable } from 'rxjs';

import { cascaSimulada } from './simulacao';

/** A browser tab over the app, with the cookies of the phone's browser. */
@Injectable({ providedIn: 'root' })
export class BrowserTabPlugin {
  private readonly zona = inject(NgZone);
  private janela: Window | null = null;

  /** Fails when the phone has no browser for it. */
  async openUrl(endereco: string): Promise<void> {
    if (!cascaSimulada()) {
      const { Browser } = await import('@capacitor/browser');
      return Browser.open({ url: endereco });
    }
    this.janela = window.open(endereco);
    if (!this.janela) {
      throw new Error('the browser refused to open a tab');
    }
  }

  async close(): Promise<void> {
    if (cascaSimulada()) {
      this.janela?.close();
    } else {
      await (await import('@capacitor/browser')).Browser.close();
    }
  }

  /** The user closed the tab. */
  fechada(): Observable<void> {
    return new Observable((assinante) => {
      const avisar = () => this.zona.run(() => assinante.next());
      if (cascaSimulada()) {
        // What the tab said before it closed may still be on its way: it counts as closed at the second look.
        let fechadaAntes = false;
        const espera = setInterval(() => {
          if (this.janela?.closed && fechadaAntes) {
            avisar();
          }
          fechadaAntes = !!this.janela?.closed;
        }, 200);
        return () => clearInterval(espera);
      }
      const registro = import('@capacitor/browser').then(({ Browser }) => Browser.addListener('browserFinished', avisar));
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }
}
