import { inject, Injectable } from '@angular/core';

import { InAppBrowserPlugin } from '@nativo/in-app-browser-plugin';
import { Plataforma } from '@services/ambiente/plataforma';

/** Opens pages outside the client. */
@Injectable({ providedIn: 'root' })
export class WindowOpennerService {
  private readonly plataforma = inject(Plataforma);
  private readonly navegador = inject(InAppBrowserPlugin);

  /** In a new tab on a desktop, in the system's browser elsewhere. Addresses come from outside: only web pages are opened. */
  abrirJanelaNavegador(endereco: string): void {
    if (/^https?:\/\//i.test(endereco)) {
      this.navegador.create(endereco, this.plataforma.is('core') ? '_blank' : '_system');
    }
  }
}
