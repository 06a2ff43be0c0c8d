import { Injectable } from '@angular/core';

/** Preferences in named dictionaries. The installed plugin reaches this app's own only, not those of the agency's other app. */
@Injectable({ providedIn: 'root' })
export class AppPreferencesPlugin {
  async fetch(dicionario: string, chave: string): Promise<string | null> {
    const { Preferences } = await import('@capacitor/preferences');
    return (await Preferences.get({ key: `${dicionario}.${chave}` })).value;
  }

  async store(dicionario: string, chave: string, valor: string): Promise<void> {
    const { Preferences } = await import('@capacitor/preferences');
    await Preferences.set({ key: `${dicionario}.${chave}`, value: valor });
  }
}
