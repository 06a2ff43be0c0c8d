/** What a table says of an exercise: its rows hold from a year on, until the next one. */
export function doExercicio<T>(tabela: Record<number, T>, exercicio: number): T | undefined {
  const desde = Object.keys(tabela).findLast((ano) => Number(ano) <= exercicio);
  return desde === undefined ? undefined : tabela[Number(desde)];
}
