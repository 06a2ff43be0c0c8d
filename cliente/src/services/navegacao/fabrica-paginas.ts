import {
  ApplicationRef,
  ComponentRef,
  createComponent,
  EnvironmentInjector,
  inject,
  Injectable,
  Injector,
  Type,
} from '@angular/core';

import { CicloPagina, EntradaRecusada, PaginaAberta, PaginaDestino, ParametrosPagina, TABELA_PAGINAS } from './pagina';
import { Pilha } from './pilha';

const MOMENTOS = ['ionViewWillEnter', 'ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidLeave'] as const;

/** Creates and destroys the pages of every stack, so that a page is an ordinary component with its own providers. */
@Injectable({ providedIn: 'root' })
export class FabricaPaginas {
  private readonly tabela = inject(TABELA_PAGINAS);
  private readonly app = inject(ApplicationRef);
  private readonly ambiente = inject(EnvironmentInjector);
  private readonly abertas = new Map<HTMLElement, { pagina: PaginaAberta; ref: ComponentRef<unknown> }>();

  async resolver(destino: PaginaDestino): Promise<{ nome: string; classe: Type<unknown> }> {
    if (typeof destino !== 'string') {
      return { nome: destino.name, classe: destino };
    }
    if (!Object.hasOwn(this.tabela, destino)) {
      throw new Error(`invalid link: ${destino}`);
    }
    return { nome: destino, classe: await this.tabela[destino].carregar() };
  }

  async criar(recipiente: HTMLElement, destino: PaginaDestino, dados: Record<string, unknown>, css: string[], pilha: Pilha) {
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
    try {
      if ((await instancia.podeEntrar?.()) === false) {
        throw new EntradaRecusada(nome);
      }
    } catch (erro) {
      ref.destroy();
      throw erro;
    }
    elemento.classList.add(...css);
    for (const momento of MOMENTOS) {
      // The events bubble: a page with a stack inside must not take the moments of the inner pages for its own.
      elemento.addEventListener(momento, (evento) => evento.target === elemento && instancia[momento]?.());
    }
    recipiente.appendChild(elemento);
    this.app.attachView(ref.hostView);
    ref.changeDetectorRef.detectChanges();
    this.abertas.set(elemento, { pagina: { nome, classe, instancia, parametros, elemento }, ref });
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
