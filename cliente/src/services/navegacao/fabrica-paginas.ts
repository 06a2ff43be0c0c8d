import {
  ApplicationRef,
  ComponentRef,
  createComponent,
  EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  reflectComponentType,
  Type,
} from '@angular/core';

import { levarBarras } from './barras';
import { acompanharFoco, nomearJanela, receberFoco } from './foco-pagina';
import { CicloPagina, ESPERA_PAGINA, PaginaAberta, PaginaDestino, ParametrosPagina, TABELA_PAGINAS } from './pagina';
import { Pilha } from './pilha';

const MOMENTOS = ['ionViewWillEnter', 'ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidLeave'] as const;

/** A page that exists but is not on the screen yet. */
export interface PaginaPronta {
  pagina: PaginaAberta;
  ref: ComponentRef<unknown>;
}

/** Creates and destroys the pages of every stack, so that a page is an ordinary component with its own providers. */
@Injectable({ providedIn: 'root' })
export class FabricaPaginas {
  private readonly tabela = inject(TABELA_PAGINAS);
  private readonly app = inject(ApplicationRef);
  private readonly ambiente = inject(EnvironmentInjector);
  private readonly esperar = inject(ESPERA_PAGINA);
  /** The pages whose code has come. Builds shorten the names of classes: one opened by its class keeps the name it had before. */
  private readonly classes = new Map<string, Type<unknown>>();
  private readonly abertas = new Map<HTMLElement, PaginaPronta>();

  constructor() {
    acompanharFoco();
  }

  async resolver(destino: PaginaDestino): Promise<{ nome: string; classe: Type<unknown> }> {
    if (typeof destino !== 'string') {
      const [nome] = [...this.classes].find(([, classe]) => classe === destino) ?? [];
      return { nome: nome ?? reflectComponentType(destino)?.selector ?? '', classe: destino };
    }
    return { nome: destino, classe: this.classes.get(destino) ?? (await this.aguardar(destino)) };
  }

  /** Fetches the code of a page that nobody waits for yet. Whoever opens it asks again for what has failed. */
  adiantar(destino: PaginaDestino): void {
    if (typeof destino === 'string') {
      this.carregar(destino).catch(() => undefined);
    }
  }

  private async aguardar(nome: string): Promise<Type<unknown>> {
    const descobrir = this.esperar();
    try {
      return await this.carregar(nome);
    } finally {
      descobrir();
    }
  }

  private async carregar(nome: string): Promise<Type<unknown>> {
    if (!Object.hasOwn(this.tabela, nome)) {
      throw new Error(`invalid link: ${nome}`);
    }
    const classe = await this.tabela[nome].carregar();
    this.classes.set(nome, classe);
    return classe;
  }

  /** Creates a page and asks it whether it may open; nothing when it may not. */
  async criar(destino: PaginaDestino, dados: Record<string, unknown>, pilha: Pilha): Promise<PaginaPronta | undefined> {
    const { nome, classe } = await this.resolver(destino);
    const parametros = new ParametrosPagina(dados);
    const ref = createComponent(classe, {
      environmentInjector: this.ambiente,
      elementInjector: Injector.create({
        parent: pilha.injetor,
        providers: [
          { provide: Pilha, useValue: pilha },
          { provide: ParametrosPagina, useValue: parametros },
        ],
      }),
    });
    const instancia = ref.instance as CicloPagina & Record<string, unknown>;
    const elemento = ref.location.nativeElement as HTMLElement;
    const pronta = { pagina: { nome, classe, instancia, parametros, elemento }, ref };
    try {
      if ((await instancia.podeEntrar?.()) !== false) {
        return pronta;
      }
    } catch (erro) {
      ref.destroy();
      throw erro;
    }
    ref.destroy();
    return undefined;
  }

  mostrar(recipiente: HTMLElement, pronta: PaginaPronta, css: string[]): HTMLElement {
    const { elemento, instancia } = pronta.pagina;
    elemento.classList.add(...css);
    for (const momento of MOMENTOS) {
      // The events bubble: a page with a stack inside must not take the moments of the inner pages for its own.
      elemento.addEventListener(momento, (evento) => evento.target === elemento && instancia[momento]?.());
    }
    // Firefox scrolls a new page as far down as the one that was hidden in its place.
    elemento.addEventListener('ionViewWillEnter', () => void elemento.querySelector('ion-content')?.scrollToTop(), {
      once: true,
    });
    // The page around may still be changing its title.
    const chegar = () => {
      receberFoco(elemento);
      nomearJanela(elemento);
    };
    elemento.addEventListener('ionViewDidEnter', ({ target }) => target === elemento && setTimeout(chegar));
    recipiente.appendChild(elemento);
    this.abertas.set(elemento, pronta);
    this.app.attachView(pronta.ref.hostView);
    pronta.ref.changeDetectorRef.detectChanges();
    void levarBarras(elemento);
    return elemento;
  }

  destruir(elemento: HTMLElement): void {
    this.abertas.get(elemento)?.ref.destroy();
    this.abertas.delete(elemento);
  }

  pagina(elemento: HTMLElement | undefined): PaginaAberta | undefined {
    return elemento && this.abertas.get(elemento)?.pagina;
  }
}
