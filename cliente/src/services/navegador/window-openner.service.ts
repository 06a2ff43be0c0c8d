import { inject, Injectable } from '@angular/core';

import { BrowserTabPlugin } from '@nativo/browser-tab-plugin';
import { InAppBrowserPlugin } from '@nativo/in-app-browser-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** Opens pages outside the client. Addresses come from outside: only web pages are opened. */
@Injectable({ providedIn: 'root' })
export class WindowOpennerService {
  private readonly plataforma = inject(Plataforma);
  private readonly navegador = inject(InAppBrowserPlugin);
  private readonly aba = inject(BrowserTabPlugin);
  private readonly notificacao = inject(NotificacaoService);

  /** In a new tab on a desktop, in the system's browser elsewhere. */
  abrirJanelaNavegador(endereco: string): void {
    if (!ehPaginaWeb(endereco)) {
      return;
    }
    this.aoToque(() => this.navegador.create(endereco, this.plataforma.is('core') ? '_blank' : '_system'));
  }

  /**
   * Shows what has been fetched in a new tab of the browser. Its address leads nowhere once the client has closed; the function that
   * comes back ends that, and the tab, before.
   */
  abrirDocumento(documento: Blob): () => void {
    const endereco = URL.createObjectURL(documento);
    let aba: Window | null = null;
    this.aoToque(() => (aba = window.open(endereco)));
    return () => {
      aba?.close();
      URL.revokeObjectURL(endereco);
    };
  }

  /** In a tab over the app where the phone has one; elsewhere as above. */
  async abrirAba(endereco: string): Promise<void> {
    if (this.plataforma.is('nativo') && ehPaginaWeb(endereco)) {
      await this.aba.openUrl(endereco).catch(() => this.navegador.create(endereco, '_system'));
    } else {
      this.abrirJanelaNavegador(endereco);
    }
  }

  private aoToque(abrir: () => void): void {
    if (this.plataforma.is('nativo') || (navigator.userActivation?.isActive ?? true)) {
      abrir();
    } else {
      // Some seconds after the last click browsers open nothing any more, and say nothing.
      this.notificacao.exibirCaixaMensagem({
        title: 'Informação',
        message: 'A página está pronta.',
        buttons: [{ text: 'Abrir', cssClass: 'primary', handler: abrir }],
      });
    }
  }
}

export const ehPaginaWeb = (endereco: string): boolean => /^https?:\/\//i.test(endereco);
