import { inject, Injectable, Type } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';

import { Navegador } from '@services/navegacao/navegador';
import { PaginaDestino } from '@services/navegacao/pagina';

import { Caixas } from './caixas';

export interface OpcoesTrigger {
  component?: PaginaDestino;
  /** A page of the stack in use, or a box over the page. */
  container?: { type: 'page' | 'modal' | 'popover'; opts?: Record<string, unknown> };
  data?: Record<string, unknown>;
}

interface JanelaTrigger {
  /** `false` when a page refused to open. */
  present(): Promise<boolean>;
  dismiss(): Promise<boolean>;
  onDidDismiss(): Promise<unknown>;
}

/** Opens the editor of a field that is not typed on its own page, whatever the editor stands in. */
@Injectable({ providedIn: 'root' })
export class TriggerController {
  private readonly navegador = inject(Navegador);
  private readonly caixas = inject(Caixas);

  create({ component, container = { type: 'modal' }, data = {} }: OpcoesTrigger): JanelaTrigger {
    if (!component) {
      throw new Error('A custom or default component is required to use a trigger controller');
    }
    return container.type === 'page'
      ? this.pagina(component, data)
      : this.caixa(container.type, component as Type<unknown>, { componentProps: data, ...container.opts });
  }

  private pagina(destino: PaginaDestino, dados: Record<string, unknown>): JanelaTrigger {
    const pilha = this.navegador.ativa;
    return {
      present: () => pilha.push(destino, dados),
      dismiss: () => pilha.pop(),
      onDidDismiss: () => firstValueFrom(pilha.mudou.pipe(filter(({ parametros }) => parametros.data !== dados))),
    };
  }

  private caixa(tipo: 'modal' | 'popover', component: Type<unknown>, opcoes: Record<string, unknown>): JanelaTrigger {
    const caixa = this.caixas[tipo].create({ component, ...opcoes });
    return {
      present: async () => {
        await (await caixa).present();
        return true;
      },
      dismiss: async () => (await caixa).dismiss(),
      onDidDismiss: async () => (await caixa).onDidDismiss(),
    };
  }
}
