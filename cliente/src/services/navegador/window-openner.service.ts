import { inject, Injectable } from '@angular/core';

import { BrowserTabPlugin } from '@nativo/browser-tab-plugin';
import { InAppBrowserPlugin } from '@nativo/in-app-browser-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

const IMPEDIDA =
  'O navegador não deixa este site abrir janelas. Permita as janelas (pop-ups) deste site nas configurações do navegador, ou use outro, e tente novamente.';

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
      this.aba.openUrl(endereco).catch(() => this.navegador.create(endereco));
    } else {
      void this.aoToque(() => abrirAba(endereco));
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
    void this.aoToque(() => abrirAba(endereco)).then((aba) => (aberto.aba = aba));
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

  /** The new tab, once it is open; null when the taxpayer didn't want it, or the browser keeps it from this page. */
  private async aoToque(abrir: () => Window | null): Promise<Window | null> {
    const { userActivation } = navigator;
    let aba: Window | null = null;
    // Some seconds after the last press browsers open nothing any more, and say nothing.
    if (userActivation?.isActive ?? true) {
      aba = abrir();
      // Safari refuses sooner. A tab that came, though a frame of another site is told nothing of it, has used the press up.
      if (aba || userActivation?.isActive === false) {
        return aba;
      }
    }
    let impedida = false;
    const handler = () => {
      aba = abrir();
      // The press is still there to be used.
      impedida = !aba && userActivation?.isActive;
    };
    await this.notificacao.exibirCaixaMensagem({
      title: 'Informação',
      message: 'A página está pronta.',
      buttons: [{ text: 'Abrir', cssClass: 'primary', handler }],
    }).onDescartado;
    if (impedida) {
      this.notificacao.exibirMensagem(IMPEDIDA, 'Atenção!');
    }
    return aba;
  }
}

/**
 * A new tab could reach back into this one, and begins with a copy of what it keeps, the session among it. "noopener" would prevent both,
 * but never tell whether the tab came.
 */
function abrirAba(endereco: string): Window | null {
  const aba = window.open(endereco);
  if (!aba || aba === window || aba.top !== aba) {
    // Blockers hand out something that only looks like a tab, and may be this page itself.
    return null;
  }
  aba.sessionStorage.clear();
  aba.opener = null;
  return aba;
}

export const ehPaginaWeb = (endereco: string): boolean => /^https?:\/\//i.test(endereco);
