import { Injectable } from '@angular/core';

/** What earlier generations of the app kept in the device's own storage. */
@Injectable({ providedIn: 'root' })
export class NativeStoragePlugin {
  async getItem(chave: string): Promise<string | null> {
    const { Preferences } = await import('@capacitor/preferences');
    return (await Preferences.get({ key: chave })).value;
  }
}
