import { inject, Signal } from '@angular/core';

import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { OpcaoLista, opcoesDe } from '@services/formulario/opcao-lista';

import { TipoDominioPipe } from './tipo-dominio.pipe';

/** The options of a field that takes the code of a domain table. */
export function opcoesDominio(tabela: string): Signal<readonly OpcaoLista[]> {
  const pipe = inject(TipoDominioPipe);
  return opcoesDe(inject(DominioRestService).obter<ItemDominio[]>(tabela), (item) => ({
    value: item.codigo,
    label: pipe.formatar(item, { exibirCodigo: true }),
  }));
}
