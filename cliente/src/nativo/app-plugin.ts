import { Injectable } from '@angular/core';

import { cascaSimulada } from './simulacao';

/** The app as the phone sees it. */
@Injectable({ providedIn: 'root' })
export class AppPlugin {
  async exitApp(): Promise<void> {
    if (cascaSimulada()) {
      location.replace('about:blank');
    } else {
      await (await import('@capacitor/app')).App.exitApp();
    }
  }
}
