import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** The phone's own bar above the client. */
@Injectable({ providedIn: 'root' })
export class StatusBarPlugin {
  /** Keeps the bar above the client and not over it: white, with dark signs. */
  async preparar(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const { StatusBar, Style } = await import('@capacitor/status-bar');
      await StatusBar.setOverlaysWebView({ overlay: false });
      await StatusBar.setStyle({ style: Style.Light });
      await StatusBar.setBackgroundColor({ color: '#ffffff' });
    }
  }
}
