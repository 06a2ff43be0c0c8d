import { inject, Injectable } from '@angular/core';

import { PaginaAberta, TABELA_PAGINAS } from './pagina';

/** Shows the page of the root stack in the fragment of the browser's address, and reads there which one was asked for. */
@Injectable({ providedIn: 'root' })
export class EnderecoPagina {
  private readonly tabela = inject(TABELA_PAGINAS);

  /** Name of the page that the address asks for; nothing when it asks for none that can be opened like that. */
  pedida(): string | undefined {
    const pedido = location.hash.replace(/^#\/?/, '');
    return Object.keys(this.tabela).find((nome) => this.tabela[nome].porEndereco && this.tabela[nome].segmento === pedido);
  }

  mostrar({ nome, parametros }: PaginaAberta): void {
    const segmento = Object.hasOwn(this.tabela, nome) ? this.tabela[nome].segmento : undefined;
    const parte = segmento?.replace(/:(\w+)/g, (_, parametro) => encodeURIComponent(String(parametros.get(parametro) ?? '')));
    history.replaceState(history.state, '', `${location.pathname}${location.search}${parte ? `#/${parte}` : ''}`);
  }
}
