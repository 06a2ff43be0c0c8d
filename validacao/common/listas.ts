import type { Registro } from './tipos';

/** Lists of the data under check, which is a fresh copy in every validation: an index lives exactly as long as it holds. */
const indices = new WeakMap<readonly Registro[], Map<string, Map<unknown, Registro[]>>>();
const vazia: Registro[] = [];

/** The records of a list whose member has that value, in the list's order; the list is read only once for each member. */
export function itensCom(lista: readonly Registro[], membro: string, valor: unknown): readonly Registro[] {
  let indice = indices.get(lista);
  if (!indice) {
    indices.set(lista, (indice = new Map()));
  }
  let porValor = indice.get(membro);
  if (!porValor) {
    indice.set(membro, (porValor = new Map()));
    for (const item of lista) {
      const itens = porValor.get(item?.[membro]);
      if (itens) {
        itens.push(item);
      } else {
        porValor.set(item?.[membro], [item]);
      }
    }
  }
  return porValor.get(valor) ?? vazia;
}
