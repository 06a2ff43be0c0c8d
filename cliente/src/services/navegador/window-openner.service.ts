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
  /** Their tabs: none yet while one waits for a press, null when there will be none. */
  private readonly documentos: { aba?: Window | null }[] = [];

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
      void this.aoToque(() => this.navegador.create(endereco, '_blank'));
    }
  }

  /**
   * Shows what has been fetched in a new tab of the browser. Its address leads nowhere once the client has closed; the function that
   * comes back ends that, and the tab, before.
   */
  abrirDocumento(documento: Blob): () => void {
    const endereco = URL.createObjectURL(documento);
    const aberto: (typeof this.documentos)[number] = {};
    this.documentos.push(aberto);
    const abrir = () => {
      aberto.aba = window.open(endereco);
      // It begins with a copy of what this tab keeps, the session among it.
      aberto.aba?.sessionStorage.clear();
    };
    void this.aoToque(abrir).then(() => (aberto.aba ??= null));
    return () => {
      aberto.aba?.close();
      URL.revokeObjectURL(endereco);
    };
  }

  temDocumentos(): boolean {
    return this.documentos.some(({ aba }) => aba === undefined || aba?.closed === false);
  }

  /** Without this page a browser shows them, but can't save them any more: who closes it waits until they have been read. */
  async documentosFechados(): Promise<void> {
    while (this.temDocumentos()) {
      await new Promise((resolve) => setTimeout(resolve, 500));
    }
  }

  /** Ends when it is open, or when the taxpayer didn't want it. */
  private async aoToque(abrir: () => void): Promise<void> {
    if (navigator.userActivation?.isActive ?? true) {
      abrir();
    } else {
      // Some seconds after the last click browsers open nothing any more, and say nothing.
      await this.notificacao.exibirCaixaMensagem({
        title: 'Informação',
        message: 'A página está pronta.',
        buttons: [{ text: 'Abrir', cssClass: 'primary', handler: abrir }],
      }).onDescartado;
    }
  }
}

export const ehPaginaWeb = (endereco: string): boolean => /^https?:\/\//i.test(endereco);
