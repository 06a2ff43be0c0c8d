import { inject, Injectable, NgZone } from '@angular/core';
import { defer, filter, Observable, share } from 'rxjs';

/** The links that open the app: "https://…/sso-callback-login?…" as well as "zefo://sso-callback-login?…". */
@Injectable({ providedIn: 'root' })
export class DeepLinksPlugin {
  private readonly zona = inject(NgZone);
  private readonly enderecos = defer(() => this.recebidos()).pipe(share());

  /** The full address of every link that ends in this route, as "/sso-callback-login". */
  match(rota: string): Observable<string> {
    return this.enderecos.pipe(filter((endereco) => endereco.split(/[?#]/)[0].endsWith(rota)));
  }

  protected recebidos(): Observable<string> {
    return new Observable((assinante) => {
      const registro = import('@capacitor/app').then(({ App }) =>
        App.addListener('appUrlOpen', ({ url }) => this.zona.run(() => assinante.next(url))),
      );
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }
}
