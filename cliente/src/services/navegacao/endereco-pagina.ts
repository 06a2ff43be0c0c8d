import { inject, Injectable } from '@angular/core';

import { Navegador } from './navegador';
import { LinkPagina, TABELA_PAGINAS } from './pagina';
import type { Pilha } from './pilha';

/** Shows in the fragment of the browser's address which pages are open, the outer one first, and reads there which one was asked for. */
@Injectable({ providedIn: 'root' })
export class EnderecoPagina {
  private readonly tabela = inject(TABELA_PAGINAS);
  private readonly navegador = inject(Navegador);

  /** Name of the page that the address asks for; nothing when it asks for none that can be opened like that. */
  pedida(): string | undefined {
    const pedido = location.hash.replace(/^#\/?/, '');
    return Object.keys(this.tabela).find((nome) => this.tabela[nome].porEndereco && this.tabela[nome].segmento === pedido);
  }

  /** One that opens by its address keeps it, whatever it shows inside. */
  async mostrar(): Promise<void> {
    const { raiz, ativa } = this.navegador;
    const fora = await this.link(raiz);
    const dentro = ativa === raiz || fora?.porEndereco ? undefined : await this.link(ativa);
    const segmentos = [fora, dentro].flatMap((link) => link?.segmento ?? []);
    const fragmento = segmentos.length > 0 ? `#/${segmentos.join('/')}` : '';
    history.replaceState(history.state, '', `${location.pathname}${location.search}${fragmento}`);
  }

  private async link(pilha: Pilha): Promise<LinkPagina | undefined> {
    const nome = (await pilha.ativa())?.nome ?? '';
    return Object.hasOwn(this.tabela, nome) ? this.tabela[nome] : undefined;
  }
}
