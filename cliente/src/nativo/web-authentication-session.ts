import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map, merge, take } from 'rxjs';

import { BrowserTabPlugin } from './browser-tab-plugin';
import { DeepLinksPlugin } from './deep-links-plugin';

/** A visit to the identity provider on iOS, which ends with the address that it calls back. */
@Injectable({ providedIn: 'root' })
export class WebAuthenticationSession {
  private readonly aba = inject(BrowserTabPlugin);
  private readonly deepLinks = inject(DeepLinksPlugin);

  /** Fails when the user closes the page first, or it cannot be opened. */
  async start(retorno: string, endereco: string): Promise<string> {
    const fim = firstValueFrom(
      merge(
        this.deepLinks.match(retorno.replace('zefo:/', '')),
        this.aba.fechada().pipe(
          map((): never => {
            throw new Error('closed by the user');
          }),
        ),
      ).pipe(take(1)),
    );
    await this.aba.openUrl(endereco);
    const chegada = await fim;
    await this.aba.close();
    return chegada;
  }
}
