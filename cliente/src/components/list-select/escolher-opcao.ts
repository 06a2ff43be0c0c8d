import { firstValueFrom, Subject } from 'rxjs';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { PaginaDestino } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { segurarTeclas } from './segurar-teclas';

/** Opens a page of choices; gives nothing when the user comes back without one, or there was nothing to choose from. */
export async function escolherOpcao(pilha: Pilha, pagina: PaginaDestino, dados: object): Promise<OpcaoLista | undefined> {
  const itemSelected = new Subject<OpcaoLista>();
  const escolha = firstValueFrom(itemSelected, { defaultValue: undefined });
  if (!(await segurarTeclas(pilha.push(pagina, { ...dados, itemSelected })))) {
    itemSelected.complete();
  }
  return escolha;
}
