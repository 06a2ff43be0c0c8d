import type { Registro } from './tipos';

/** Lists of the data under check, which is a fresh copy in every validation: an index lives exactly as long as it holds. */
const indices = new WeakMap<readonly Registro[], Map<string, Map<unknown, Registro[]>>>();
const vazia: readonly Registro[] = [];

function indexar(lista: readonly Registro[], membro: string): Map<unknown, Registro[]> {
  const indice = new Map<unknown, Registro[]>();
  for (const item of lista) {
    const valor = item?.[membro];
    const itens = indice.get(valor);
    if (itens) {
      itens.push(item);
    } else {
      indice.set(valor, [item]);
    }
  }
  return indice;
}

/**
 * The records of a list whose member has that value, in the list's order; none when there is no list.
 * The list is read once for each member, not once for each question.
 */
export function itensCom(lista: unknown, membro: string, valor: unknown): readonly Registro[] {
  if (!Array.isArray(lista)) {
    return vazia;
  }
  let porMembro = indices.get(lista);
  if (!porMembro) {
    indices.set(lista, (porMembro = new Map()));
  }
  let indice = porMembro.get(membro);
  if (!indice) {
    porMembro.set(membro, (indice = indexar(lista, membro)));
  }
  return indice.get(valor) ?? vazia;
}

/** What is worked out from all records of a list: once for each validation, not once for each record that asks. */
export function porLista<T>(calcular: (lista: readonly Registro[]) => T): (lista: unknown) => T {
  const resultados = new WeakMap<readonly Registro[], T>();
  return (dado) => {
    const lista = Array.isArray(dado) ? dado : vazia;
    if (!resultados.has(lista)) {
      resultados.set(lista, calcular(lista.filter((item) => item && typeof item === 'object')));
    }
    return resultados.get(lista)!;
  };
}
