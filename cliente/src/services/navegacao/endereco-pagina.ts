import { inject, Injectable } from '@angular/core';

import { PaginaAberta, TABELA_PAGINAS } from './pagina';

/** Shows the page of the root stack in the fragment of the browser's address. */
@Injectable({ providedIn: 'root' })
export class EnderecoPagina {
  private readonly tabela = inject(TABELA_PAGINAS);

  mostrar({ nome, parametros }: PaginaAberta): void {
    const segmento = Object.hasOwn(this.tabela, nome) ? this.tabela[nome].segmento : undefined;
    const parte = segmento?.replace(/:(\w+)/g, (_, parametro) => encodeURIComponent(String(parametros.get(parametro) ?? '')));
    history.replaceState(history.state, '', `${location.pathname}${location.search}${parte ? `#/${parte}` : ''}`);
  }
}
