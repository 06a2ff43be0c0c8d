import { Injectable } from '@angular/core';
import type { DataType } from '@aparajita/capacitor-secure-storage';

/** The device's key chain: values are encrypted by the system. */
@Injectable({ providedIn: 'root' })
export class ArmazemSeguro {
  async get(chave: string): Promise<unknown> {
    return (await this.plugin()).SecureStorage.get(chave, false);
  }

  async set(chave: string, valor: unknown): Promise<void> {
    await (await this.plugin()).SecureStorage.set(chave, valor as DataType, false);
  }

  async remove(chave: string): Promise<void> {
    await (await this.plugin()).SecureStorage.remove(chave);
  }

  /** The module, not the plugin: a promise that resolves with a plugin would call its "then". */
  private plugin() {
    return import('@aparajita/capacitor-secure-storage');
  }
}
