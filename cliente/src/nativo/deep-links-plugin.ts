import { inject, Injectable, NgZone } from '@angular/core';
import { filter, Observable, share } from 'rxjs';

import { cascaSimulada } from './simulacao';

/** The links that open the app: "https://…/sso-callback-login?…" as well as "zefo://sso-callback-login?…". */
@Injectable({ providedIn: 'root' })
export class DeepLinksPlugin {
  private readonly zona = inject(NgZone);
  private readonly enderecos = (cascaSimulada() ? this.simulados() : this.recebidos()).pipe(share());

  /** The full address of every link that ends in this route, as "/sso-callback-login". */
  match(rota: string): Observable<string> {
    return this.enderecos.pipe(filter((endereco) => endereco.split(/[?#]/)[0].endsWith(rota)));
  }

  private recebidos(): Observable<string> {
    return new Observable((assinante) => {
      const registro = import('@capacitor/app').then(({ App }) =>
        App.addListener('appUrlOpen', ({ url }) => this.zona.run(() => assinante.next(url))),
      );
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }

  /** In a browser, the page at the end of such a link hands its address to the window that opened it. */
  private simulados(): Observable<string> {
    return new Observable((assinante) => {
      const ouvir = ({ origin, data }: MessageEvent) => {
        if (origin === location.origin && typeof data?.deepLink === 'string') {
          assinante.next(data.deepLink);
        }
      };
      window.addEventListener('message', ouvir);
      return () => window.removeEventListener('message', ouvir);
    });
  }
}
