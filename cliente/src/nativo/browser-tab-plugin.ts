import { inject, Injectable, NgZone } from '@angular/core';
import { Observable } from 'rxjs';

/** A browser tab over the app, with the cookies of the phone's browser. */
@Injectable({ providedIn: 'root' })
export class BrowserTabPlugin {
  private readonly zona = inject(NgZone);

  /** Fails when the phone has no browser for it. */
  async openUrl(endereco: string): Promise<void> {
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url: endereco });
  }

  async close(): Promise<void> {
    await (await import('@capacitor/browser')).Browser.close();
  }

  /** The user closed the tab. */
  fechada(): Observable<void> {
    return new Observable((assinante) => {
      const avisar = () => this.zona.run(() => assinante.next());
      const registro = import('@capacitor/browser').then(({ Browser }) => Browser.addListener('browserFinished', avisar));
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }
}
