import { Injectable } from '@angular/core';

import { cascaSimulada } from './simulacao';

/** The other apps of the phone. */
@Injectable({ providedIn: 'root' })
export class AppLauncherPlugin {
  /** Opens whatever app answers to the address; false when there is none. */
  async abrir(endereco: string): Promise<boolean> {
    if (cascaSimulada()) {
      return false;
    }
    const { AppLauncher } = await import('@capacitor/app-launcher');
    return (await AppLauncher.openUrl({ url: endereco })).completed;
  }
}
