import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** The app as the phone sees it. */
@Injectable({ providedIn: 'root' })
export class AppPlugin {
  async exitApp(): Promise<void> {
    await (await import('@capacitor/app')).App.exitApp();
  }

  /** Android's back button reaches the page, as the event "backbutton" of the document, only once somebody listens for it. */
  async ligarBotaoVoltar(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await (await import('@capacitor/app')).App.addListener('backButton', () => undefined);
    }
  }
}
