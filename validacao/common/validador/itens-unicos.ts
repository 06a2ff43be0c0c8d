import { itensCom } from '../listas';
import type { Palavra } from '../tipos';

const ordenado = (_chave: string, valor: unknown) =>
  valor !== null && typeof valor === 'object' && !Array.isArray(valor)
    ? Object.fromEntries(Object.entries(valor).sort(([a], [b]) => (a < b ? -1 : 1)))
    : valor;

/**
 * Replaces the validator's own `uniqueItems`, which compares every pair of records: too slow for long lists.
 * Equal records share their `id`, so only those that do are compared.
 */
export const uniqueItems: Palavra = (ativo: boolean) => (lista) => {
  if (!ativo || !Array.isArray(lista)) {
    return true;
  }
  const suspeitos = lista.filter((item) => itensCom(lista, 'id', item?.id).length > 1);
  return new Set(suspeitos.map((item) => JSON.stringify(item, ordenado))).size === suspeitos.length;
};
