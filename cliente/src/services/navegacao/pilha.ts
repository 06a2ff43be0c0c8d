import { DestroyRef, Injector, NgZone } from '@angular/core';
import type { NavOptions } from '@ionic/core';
import { Subject } from 'rxjs';

import type { FabricaPaginas, PaginaPronta } from './fabrica-paginas';
import { PaginaAberta, PaginaDestino } from './pagina';

export interface OpcoesNavegacao extends Pick<NavOptions, 'animated' | 'direction'> {
  /** Leaves the page on top without asking it: only for ends of a session and after the question was already answered. */
  semPerguntar?: boolean;
  /** Not the same wish as another page of its kind that is still opening: the caller takes two presses for one himself. */
  outra?: boolean;
  /** Asked about the page on top when the change's turn has come: other changes may have been on their way. */
  se?: (ativa: PaginaAberta | undefined) => boolean;
}

type ElementoNav = HTMLIonNavElement;

/** A page to open and what to hand to it. */
type PaginaPedida = [destino: PaginaDestino, dados?: Record<string, unknown>];

/**
 * A stack of pages. Every way in asks the page `podeEntrar`, every way out asks `podeSair`; the answer of each operation
 * tells whether the stack changed. Pages inject the stack that holds them. `ion-nav` writes the direction into the options that it gets:
 * each time it has its own.
 */
export class Pilha {
  /** A page begins to come to the front: what stands around it can change with it. */
  readonly entrando = new Subject<PaginaAberta>();
  /** A page has come to the front, by whatever way. */
  readonly mudou = new Subject<PaginaAberta>();
  /** Changes run one after the other, so pages whose code loads slowly still open in the order in which they were asked for. */
  private ultima: Promise<unknown> = Promise.resolve();
  /** A second press of the same button, while the first is still being answered, is the same wish. */
  private voltando?: Promise<boolean>;
  private abrindo?: { destino: PaginaDestino; fim: Promise<boolean> };
  /** Pages opened below others: Ionic says nothing of those that go without ever having been on the screen. */
  private nuncaVistas: PaginaPronta[] = [];

  constructor(
    private readonly nav: ElementoNav,
    private readonly fabrica: FabricaPaginas,
    private readonly zona: NgZone,
    readonly injetor: Injector,
  ) {
    injetor.get(DestroyRef).onDestroy(() => this.nuncaVistas.forEach(({ ref }) => ref.destroy()));
    nav.delegate = {
      attachViewToDom: async (recipiente, pronta, _dados, css) =>
        this.zona.run(() => this.fabrica.mostrar(recipiente, pronta as PaginaPronta, css ?? [])),
      removeViewFromDom: async (_recipiente, elemento) => this.zona.run(() => this.fabrica.destruir(elemento)),
    };
    const aoEntrar = ({ target }: Event) => {
      const elemento = target as HTMLElement;
      const pagina = elemento.parentElement === nav && this.fabrica.pagina(elemento);
      if (pagina) {
        this.zona.run(() => this.entrando.next(pagina));
      }
    };
    // The event does not bubble.
    nav.addEventListener('ionViewWillEnter', aoEntrar, { capture: true });
    nav.addEventListener('ionNavDidChange', (evento) => {
      if (evento.target === nav) {
        void this.ativa().then((pagina) => pagina && this.zona.run(() => this.mudou.next(pagina)));
      }
    });
  }

  /** Opens a page above the current one. */
  async push(destino: PaginaDestino, dados?: Record<string, unknown>, opcoes?: OpcoesNavegacao): Promise<boolean> {
    if (opcoes?.outra || this.abrindo?.destino !== destino) {
      const fim = this.abrir([[destino, dados]], ([pronta]) => this.nav.push(pronta as never, {}, { ...opcoes }), {
        semPerguntar: true,
        se: opcoes?.se,
      });
      this.abrindo = { destino, fim };
      const esquecer = () => this.abrindo?.fim === fim && (this.abrindo = undefined);
      fim.then(esquecer, esquecer);
    }
    return this.abrindo.fim;
  }

  /** Makes a page the only one of the stack. */
  setRoot(destino: PaginaDestino, dados?: Record<string, unknown>, opcoes?: OpcoesNavegacao): Promise<boolean> {
    return this.setPaginas([[destino, dados]], opcoes);
  }

  /** Makes these the pages of the stack, the last one on top. */
  setPaginas(paginas: PaginaPedida[], opcoes?: OpcoesNavegacao): Promise<boolean> {
    const trocar = async (prontas: PaginaPronta[]) => {
      const trocou = await this.nav.setPages(prontas as never, { ...opcoes });
      this.nuncaVistas.push(...(trocou ? prontas.slice(0, -1) : []));
      return trocou;
    };
    return this.abrir(paginas, trocar, opcoes);
  }

  /** Goes back one page; `false` when there is none below. */
  pop(opcoes?: OpcoesNavegacao): Promise<boolean> {
    return this.voltar(() => this.nav.pop({ ...opcoes }), opcoes);
  }

  /** The taxpayer goes back: one page, or as the page on top has it. */
  async recuar(): Promise<void> {
    const pagina = await this.ativa();
    await (pagina?.instancia.cancel ? pagina.instancia.cancel() : this.pop());
  }

  popToRoot(opcoes?: OpcoesNavegacao): Promise<boolean> {
    return this.voltar(() => this.nav.popToRoot({ ...opcoes }), opcoes, 1);
  }

  /** Goes back to the page at that place, 0 being the lowest. */
  popTo(indice: number, opcoes?: OpcoesNavegacao): Promise<boolean> {
    return this.voltar(() => this.nav.popTo(indice, { ...opcoes }), opcoes, indice + 1);
  }

  /** Takes pages out of the stack below the one on top, which stays and is not asked. */
  remover(inicio: number, quantos = 1): Promise<boolean> {
    return this.emOrdem(() => this.nav.removeIndex(inicio, quantos));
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
    return vistas.flatMap((vista) => (vista?.component as PaginaPronta | undefined)?.pagina ?? []);
  }

  /** Asks every open page whether it may be left. A single record is saved by that. */
  podeSair(): Promise<boolean> {
    return this.liberada(undefined, 0);
  }

  /** Something that was typed on one of its pages is not saved. */
  async possuiDigitado(): Promise<boolean> {
    return (await this.paginas()).some(({ instancia }) => instancia.isFormAlterado?.());
  }

  /** Whether the stack is on the screen: an inner stack is not while another page covers its own. */
  get visivel(): boolean {
    return this.nav.isConnected && !this.nav.closest('.ion-page-hidden');
  }

  private abrir(
    paginas: PaginaPedida[],
    entrar: (prontas: PaginaPronta[]) => Promise<boolean>,
    opcoes?: OpcoesNavegacao,
  ): Promise<boolean> {
    return this.emOrdem(async () => {
      const prontas: PaginaPronta[] = [];
      let entrou = (opcoes?.se?.(await this.ativa()) ?? true) && (await this.liberada(opcoes, 0));
      for (const [destino, dados = {}] of entrou ? paginas : []) {
        const pronta = await this.fabrica.criar(destino, dados, this);
        entrou &&= Boolean(pronta);
        prontas.push(...(pronta ? [pronta] : []));
      }
      entrou &&= await entrar(prontas);
      if (!entrou) {
        prontas.forEach(({ ref }) => ref.destroy());
      }
      return entrou;
    });
  }

  private voltar(operacao: () => Promise<boolean>, opcoes?: OpcoesNavegacao, ficam = -1): Promise<boolean> {
    const sair = () => this.emOrdem(async () => (await this.podeVoltar()) && (await this.liberada(opcoes, ficam)) && operacao());
    if (opcoes?.semPerguntar) {
      return sair();
    }
    this.voltando ??= sair().finally(() => (this.voltando = undefined));
    return this.voltando;
  }

  /** Asks every page that goes, the one on top first: a form below it may hold changes too. `ficam` pages stay. */
  private async liberada(opcoes: OpcoesNavegacao | undefined, ficam: number): Promise<boolean> {
    for (const { instancia } of opcoes?.semPerguntar ? [] : (await this.paginas()).slice(ficam).reverse()) {
      if ((await instancia.podeSair?.()) === false) {
        return false;
      }
    }
    return true;
  }

  /** Each caller gets a promise of its own: a failure counts as told once anybody has taken it, and the next change does. */
  private async emOrdem(mudanca: () => Promise<boolean>): Promise<boolean> {
    const vez = this.ultima.then(mudanca).finally(() => this.esquecerNuncaVistas());
    this.ultima = vez.catch(() => undefined);
    return vez;
  }

  private async esquecerNuncaVistas(): Promise<void> {
    const abertas = this.nuncaVistas.length > 0 ? await this.paginas() : [];
    this.nuncaVistas = this.nuncaVistas.filter(({ pagina, ref }) => {
      const aberta = abertas.includes(pagina);
      if (!aberta && !pagina.elemento.isConnected) {
        ref.destroy();
      }
      return aberta && !pagina.elemento.isConnected;
    });
  }
}
