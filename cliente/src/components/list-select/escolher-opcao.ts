import { firstValueFrom, Subject } from 'rxjs';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { PaginaDestino } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

/** As quick as a list of the browser's own: the next key is meant for it, and the one after the choice for the field again. */
const SEM_MOVIMENTO = { animated: false };

/**
 * Opens a page of choices; gives nothing when the user comes back without one, or there was nothing to choose from. Who types may have
 * chosen before the page has come to rest, or even before its turn has come: then it doesn't open.
 */
export function escolherOpcao(
  pilha: Pilha,
  pagina: PaginaDestino,
  dados: object,
  itemSelected = new Subject<OpcaoLista>(),
): Promise<OpcaoLista | undefined> {
  const escolha = firstValueFrom(itemSelected, { defaultValue: undefined });
  let respondida = false;
  itemSelected.subscribe({ complete: () => (respondida = true) });
  pilha.push(pagina, { ...dados, itemSelected }, { ...SEM_MOVIMENTO, outra: true, se: () => !respondida }).then(
    (abriu) => abriu || itemSelected.complete(),
    (falha) => itemSelected.error(falha),
  );
  return escolha;
}

/** Whoever asked has the answer, or none, before the page closes. */
export async function responder(pilha: Pilha, itemSelected?: Subject<OpcaoLista>, opcao?: OpcaoLista): Promise<void> {
  if (opcao) {
    itemSelected?.next(opcao);
  }
  itemSelected?.complete();
  await pilha.pop(SEM_MOVIMENTO);
}
