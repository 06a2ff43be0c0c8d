import { inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, retry } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';

import { SecureLocalStorageService } from './secure-local-storage.service';

const VALIDADE_SEGUNDOS = 2190 * 24 * 60 * 60;
const NOVAS_TENTATIVAS = { count: 4, delay: 200 };

/** Name of a declaration's transmission token: a cookie on the desktop, an item of the secure storage on a phone. */
export const chaveTokenTransmissao = (cpf: string, exercicio: number | string): string =>
  `zefo-token-transmissao-${cpf}-${exercicio}`;

/** The proofs that this client delivered a declaration: a cookie for each in a browser, the secure storage on a phone. */
@Injectable({ providedIn: 'root' })
export class TokenTransmissaoService {
  private readonly plataforma = inject(Plataforma);
  private readonly secureLocalStorage = inject(SecureLocalStorageService);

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
    const { hostname, protocol } = location;
    const seguro = protocol === 'https:' ? '; secure' : '';
    document.cookie = `${chave}=${encodeURIComponent(token)}; max-age=${VALIDADE_SEGUNDOS}; path=/; domain=${hostname}${seguro}`;
    // A browser that takes no cookies says nothing.
    return (await this.obter(cpf, exercicio)) === token;
  }

  async obter(cpf: string, exercicio: number): Promise<string | null> {
    const chave = chaveTokenTransmissao(cpf, exercicio);
    if (this.plataforma.is('nativo')) {
      return this.secureLocalStorage.getItem(chave);
    }
    const valor = document.cookie
      .split('; ')
      .find((cookie) => cookie.startsWith(`${chave}=`))
      ?.slice(chave.length + 1);
    return valor ? decodeURIComponent(valor) : null;
  }
}
