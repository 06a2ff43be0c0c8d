import { Registro } from './declaracao';

const mesmo = (um: Registro) => (outro: Registro) =>
  ['tipo', 'codigo', 'valor', 'chaveBem'].every((campo) => um[campo] === outro[campo]);

const rendimentosDe = (bem: Registro) => (bem['dadosRendimentos'] ?? []) as Registro[];

/** A key that nothing bears: other programs leave incomes whose asset is gone, and another one would take them for its own. */
export function chaveLivre(...registros: Registro[]): string {
  const maior = registros.reduce((numero, { chaveBem }) => Math.max(numero, Number(chaveBem) || 0), 0);
  return String(maior + 1).padStart(5, '0');
}

/** Gives a key of its own to an asset that has another's: their incomes would mix. Those that it lists go with it. */
function separarChaves(bens: Registro[], rendimentos: Registro[]): void {
  const usadas = new Set<unknown>();
  for (const bem of bens) {
    if (usadas.has(bem['chaveBem'])) {
      const chaveBem = chaveLivre(...bens, ...rendimentos);
      for (const dele of rendimentosDe(bem)) {
        // Of two equal ones each asset keeps one.
        const rendimento = rendimentos.find(mesmo({ ...dele, chaveBem: bem['chaveBem'] }));
        if (rendimento) {
          rendimento['chaveBem'] = chaveBem;
        }
        dele['chaveBem'] = chaveBem;
      }
      bem['chaveBem'] = chaveBem;
    }
    usadas.add(bem['chaveBem']);
  }
}

/**
 * Shows in each asset the incomes that bear its key (from 2022). Other programs may have left them out there, and saving the asset would
 * then delete them.
 */
export function ligarRendimentosAosBens(todos: Registro[], rendimentos: Registro[]): void {
  const bens = todos.filter(({ chaveBem }) => chaveBem);
  separarChaves(bens, rendimentos);
  const porChave = new Map<unknown, Registro[]>(bens.map(({ chaveBem }) => [chaveBem, []]));
  rendimentos.forEach((rendimento) => porChave.get(rendimento['chaveBem'])?.push(rendimento));
  for (const bem of bens) {
    const dele = porChave.get(bem['chaveBem'])!;
    if (dele.length) {
      const outros = rendimentosDe(bem).filter(({ tipo }) => !dele.some((rendimento) => rendimento.tipo === tipo));
      bem['dadosRendimentos'] = [...outros, ...dele.map((rendimento) => ({ ...rendimento }))];
    }
  }
}
