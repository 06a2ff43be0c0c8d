/** A field of a line whose fields have fixed places: name, first position (from 0), length. */
type Campo<Nome extends string> = readonly [nome: Nome, inicio: number, tamanho: number];

/** Puts each value at its place, cut or filled with blanks. */
export function escreverLinha<Nome extends string>(campos: readonly Campo<Nome>[], valores: Record<Nome, string>): string {
  let linha = '';
  for (const [nome, inicio, tamanho] of campos) {
    linha = linha.padEnd(inicio) + valores[nome].slice(0, tamanho).padEnd(tamanho);
  }
  return linha;
}

export const lerLinha = <Nome extends string>(campos: readonly Campo<Nome>[], linha: string) =>
  Object.fromEntries(campos.map(([nome, inicio, tamanho]) => [nome, linha.slice(inicio, inicio + tamanho).trimEnd()])) as Record<
    Nome,
    string
  >;
