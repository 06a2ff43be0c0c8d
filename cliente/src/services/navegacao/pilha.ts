import { Injector, NgZone } from '@angular/core';
import type { NavOptions } from '@ionic/core';
import { Subject } from 'rxjs';

import type { FabricaPaginas } from './fabrica-paginas';
import { EntradaRecusada, PaginaAberta, PaginaDestino } from './pagina';

export interface OpcoesNavegacao extends Pick<NavOptions, 'animated' | 'direction'> {
  /** Leaves the page on top without asking it: only for ends of a session and after the question was already answered. */
  semPerguntar?: boolean;
}

type ElementoNav = HTMLIonNavElement;

/**
 * A stack of pages. Every way in asks the page `podeEntrar`, every way out asks `podeSair`; the answer of each operation
 * tells whether the stack changed. Pages inject the stack that holds them.
 */
export class Pilha {
  /** A page has come to the front, by whatever way. */
  readonly mudou = new Subject<PaginaAberta>();

  constructor(
    private readonly nav: ElementoNav,
    private readonly fabrica: FabricaPaginas,
    private readonly zona: NgZone,
    readonly injetor: Injector,
  ) {
    nav.delegate = {
      attachViewToDom: (recipiente, destino, dados, css) =>
        this.zona.run(() => this.fabrica.criar(recipiente, destino as PaginaDestino, dados ?? {}, css ?? [], this)) as never,
      removeViewFromDom: (_recipiente, elemento) => this.zona.run(async () => this.fabrica.destruir(elemento)),
    };
    nav.addEventListener('ionNavDidChange', (evento) => {
      if (evento.target === nav) {
        void this.ativa().then((pagina) => pagina && this.zona.run(() => this.mudou.next(pagina)));
      }
    });
  }

  /** Opens a page above the current one. */
  push(destino: PaginaDestino, dados?: Record<string, unknown>, opcoes?: OpcoesNavegacao): Promise<boolean> {
    return this.mudar(() => this.nav.push(destino as never, dados ?? {}, opcoes));
  }

  /** Makes a page the only one of the stack. */
  async setRoot(destino: PaginaDestino, dados?: Record<string, unknown>, opcoes?: OpcoesNavegacao): Promise<boolean> {
    return (await this.liberada(opcoes)) && this.mudar(() => this.nav.setRoot(destino as never, dados ?? {}, opcoes));
  }

  /** Goes back one page; `false` when there is none below. */
  async pop(opcoes?: OpcoesNavegacao): Promise<boolean> {
    return (await this.podeVoltar()) && (await this.liberada(opcoes)) && this.mudar(() => this.nav.pop(opcoes));
  }

  async popToRoot(opcoes?: OpcoesNavegacao): Promise<boolean> {
    return (await this.podeVoltar()) && (await this.liberada(opcoes)) && this.mudar(() => this.nav.popToRoot(opcoes));
  }

  /** Takes pages out of the stack below the one on top, which stays and is not asked. */
  remover(inicio: number, quantos = 1): Promise<boolean> {
    return this.mudar(() => this.nav.removeIndex(inicio, quantos));
  }

  podeVoltar(): Promise<boolean> {
    return this.nav.canGoBack();
  }

  async ativa(): Promise<PaginaAberta | undefined> {
    return this.fabrica.pagina((await this.nav.getActive())?.element);
  }

  /** The open pages, the one on top last. */
  async paginas(): Promise<PaginaAberta[]> {
    const vistas = await Promise.all(
      Array.from({ length: await this.nav.getLength() }, (_, indice) => this.nav.getByIndex(indice)),
    );
    return vistas.flatMap((vista) => this.fabrica.pagina(vista?.element) ?? []);
  }

  /** Whether the stack is on the screen: an inner stack is not while another page covers its own. */
  get visivel(): boolean {
    return this.nav.isConnected && !this.nav.closest('.ion-page-hidden');
  }

  private async liberada(opcoes?: OpcoesNavegacao): Promise<boolean> {
    return opcoes?.semPerguntar === true || (await (await this.ativa())?.instancia.podeSair?.()) !== false;
  }

  private async mudar(operacao: () => Promise<boolean>): Promise<boolean> {
    try {
      return await operacao();
    } catch (erro) {
      if (erro instanceof EntradaRecusada) {
        return false;
      }
      throw erro;
    }
  }
}
