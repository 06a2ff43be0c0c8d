import { inject, Injectable } from '@angular/core';

import { ArmazemSeguro } from '@nativo/armazem-seguro';
import { Plataforma } from '@services/ambiente/plataforma';
import { LoggerFactory } from '@services/registro/logger-factory';

/** The phone's secrets: transmission tokens and the files kept for sharing. Outside the phone shell there is no store. */
@Injectable({ providedIn: 'root' })
export class SecureLocalStorageService {
  private readonly armazem = inject(Plataforma).is('nativo') ? inject(ArmazemSeguro) : null;
  private readonly log = LoggerFactory('SecureLocalStorageService');

  /** Never fails: a store that is missing or refuses answers nothing. */
  async getItem<T = string>(chave: string): Promise<T | null> {
    if (!this.armazem) {
      this.log('DEU ERRO FORA DO SECURE LOCAL STORAGE', 'error');
      return null;
    }
    try {
      return (await this.armazem.get(chave)) as T | null;
    } catch {
      this.log('DEU ERRO DENTRO DO SECURE LOCAL STORAGE', 'error');
      return null;
    }
  }

  async setItem(chave: string, valor: unknown): Promise<void> {
    if (!this.armazem) {
      throw new Error('Armazenamento seguro indisponível.');
    }
    await this.armazem.set(chave, valor);
  }

  async removeItem(chave: string): Promise<void> {
    await this.armazem?.remove(chave);
  }
}
