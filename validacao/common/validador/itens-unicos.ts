import type { Palavra } from '../tipos';

const ordenado = (_chave: string, valor: unknown) =>
  valor !== null && typeof valor === 'object' && !Array.isArray(valor)
    ? Object.fromEntries(Object.entries(valor).sort(([a], [b]) => (a < b ? -1 : 1)))
    : valor;

/** Replaces the validator's own `uniqueItems`, which compares every pair of records: too slow for long lists. */
export const uniqueItems: Palavra = (ativo: boolean) => (lista) =>
  !ativo || !Array.isArray(lista) || new Set(lista.map((item) => JSON.stringify(item, ordenado))).size === lista.length;
