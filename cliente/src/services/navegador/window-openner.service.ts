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

  /**
   * In a new tab of the browser; on a phone that lies over the app. There the page itself can open nothing once it has waited for an
   * answer, so only a phone without such tabs is asked for a window.
   */
  abrirJanelaNavegador(endereco: string): void {
    if (!ehPaginaWeb(endereco)) {
      return;
    }
    if (this.plataforma.is('nativo')) {
      this.aba.openUrl(endereco).catch(() => this.navegador.create(endereco, '_system'));
    } else {
      this.aoToque(() => this.navegador.create(endereco, '_blank'));
    }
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

  private aoToque(abrir: () => void): void {
    if (navigator.userActivation?.isActive ?? true) {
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
