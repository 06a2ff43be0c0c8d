import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** The picture that the phone shows until the client's first page is ready. */
@Injectable({ providedIn: 'root' })
export class SplashScreenPlugin {
  async hide(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      await (await import('@capacitor/splash-screen')).SplashScreen.hide();
    }
  }
}
