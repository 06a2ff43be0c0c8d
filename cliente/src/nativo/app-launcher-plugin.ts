import { Injectable } from '@angular/core';

/** The other apps of the phone. */
@Injectable({ providedIn: 'root' })
export class AppLauncherPlugin {
  /** Opens whatever app answers to the address; false when there is none. */
  async abrir(endereco: string): Promise<boolean> {
    const { AppLauncher } = await import('@capacitor/app-launcher');
    return (await AppLauncher.openUrl({ url: endereco })).completed;
  }
}
