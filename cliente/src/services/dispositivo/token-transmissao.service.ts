import { inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, retry } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';

import { SecureLocalStorageService } from './secure-local-storage.service';

const PREFIXO = 'zefo-token-transmissao-';
const PREFIXO_ENVIADA = 'zefo-enviada-';
const NOVAS_TENTATIVAS = { count: 4, delay: 200 };

/** Name of a declaration's transmission token, in a browser and on a phone. */
export const chaveTokenTransmissao = (cpf: string, exercicio: number | string): string => `${PREFIXO}${cpf}-${exercicio}`;

/** The proofs that this client delivered a declaration: in the browser's local storage, or in the secure storage of a phone. */
@Injectable({ providedIn: 'root' })
export class TokenTransmissaoService {
  private readonly plataforma = inject(Plataforma);
  private readonly secureLocalStorage = inject(SecureLocalStorageService);

  constructor() {
    if (!this.plataforma.is('nativo')) {
      recolherCookies();
    }
  }

  /** False when the device refused the token for good. */
  async guardar(cpf: string, exercicio: number, token: string): Promise<boolean> {
    const chave = chaveTokenTransmissao(cpf, exercicio);
    if (this.plataforma.is('nativo')) {
      const gravacao = defer(() => this.secureLocalStorage.setItem(chave, token)).pipe(retry(NOVAS_TENTATIVAS));
      return firstValueFrom(gravacao).then(
        () => true,
        () => false,
      );
    }
    try {
      localStorage.setItem(chave, token);
      return true;
    } catch {
      // Full, or forbidden.
      return false;
    }
  }

  /** Remembers that a declaration was sent from here, until its proof has been kept: the client may end before the answer. */
  marcarEnviada(cpf: string, exercicio: number, enviada: boolean): void {
    try {
      if (enviada) {
        localStorage.setItem(`${PREFIXO_ENVIADA}${cpf}-${exercicio}`, 'sim');
      } else {
        localStorage.removeItem(`${PREFIXO_ENVIADA}${cpf}-${exercicio}`);
      }
    } catch {
      // It only explains what is missing.
    }
  }

  foiEnviada(cpf: string, exercicio: number): boolean {
    try {
      return localStorage.getItem(`${PREFIXO_ENVIADA}${cpf}-${exercicio}`) !== null;
    } catch {
      return false;
    }
  }

  async obter(cpf: string, exercicio: number): Promise<string | null> {
    const chave = chaveTokenTransmissao(cpf, exercicio);
    return this.plataforma.is('nativo') ? this.secureLocalStorage.getItem(chave) : localStorage.getItem(chave);
  }
}

/** Each proof was a cookie once. Every request carried them all, until who had delivered for many people could open no page any more. */
function recolherCookies(): void {
  for (const cookie of document.cookie.split('; ').filter((texto) => texto.startsWith(PREFIXO))) {
    const [chave, valor] = cookie.split('=');
    try {
      localStorage.setItem(chave, decodeURIComponent(valor));
      document.cookie = `${chave}=; max-age=0; path=/; domain=${location.hostname}`;
    } catch {
      // It stays for the next start.
    }
  }
}
