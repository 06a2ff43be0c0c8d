import { Injectable } from '@angular/core';

const PREFIXO = 'ZEFOOnlineLocalStorage/appStorage/';

/** The app's small state between runs: unread push entries, ids of records. No content of a declaration, no token. */
@Injectable({ providedIn: 'root' })
export class ZefoStorageService {
  async get<T>(chave: string): Promise<T | null> {
    const texto = localStorage.getItem(PREFIXO + chave);
    return texto === null ? null : (JSON.parse(texto) as T);
  }

  async set(chave: string, valor: unknown): Promise<void> {
    localStorage.setItem(PREFIXO + chave, JSON.stringify(valor));
  }
}
