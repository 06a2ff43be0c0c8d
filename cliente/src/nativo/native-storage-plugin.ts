import { Injectable } from '@angular/core';

/** What earlier generations of the app kept in the device's own storage. */
@Injectable({ providedIn: 'root' })
export class NativeStoragePlugin {
  async getItem(chave: string): Promise<string | null> {
    const { Preferences } = await import('@capacitor/preferences');
    return (await Preferences.get({ key: chave })).value;
  }

  async setItem(chave: string, valor: string): Promise<void> {
    const { Preferences } = await import('@capacitor/preferences');
    await Preferences.set({ key: chave, value: valor });
  }
}
