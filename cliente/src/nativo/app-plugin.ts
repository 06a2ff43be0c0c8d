import { inject, Injectable, NgZone } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Observable } from 'rxjs';

/** The app as the phone sees it. */
@Injectable({ providedIn: 'root' })
export class AppPlugin {
  private readonly zona = inject(NgZone);

  async exitApp(): Promise<void> {
    await (await import('@capacitor/app')).App.exitApp();
  }

  /** Each time another app takes its place (`false`), or gives it back. */
  ativo(): Observable<boolean> {
    return new Observable((assinante) => {
      const registro = import('@capacitor/app').then(({ App }) =>
        App.addListener('appStateChange', ({ isActive }) => this.zona.run(() => assinante.next(isActive))),
      );
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }

  /** Android's back button reaches the page, as the event "backbutton" of the document, only once somebody listens for it. */
  async ligarBotaoVoltar(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await (await import('@capacitor/app')).App.addListener('backButton', () => undefined);
    }
  }
}
