/** A figure of the summary as it is read. */
export interface LinhaResumo {
  /** The figure's own key. */
  nome: string;
  label: string;
  /** "1.234,56"; absent while nobody knows it. */
  valor?: string;
}

/** The figures that come to something, in the order of their labels. */
export function linhasResumo<N extends string>(
  labels: Record<N, string>,
  valores: Partial<Record<NoInfer<N>, string>> | undefined,
): LinhaResumo[] {
  return Object.entries<string>(labels)
    .map(([nome, label]) => ({ nome, label, valor: valores?.[nome as N] }))
    .filter(({ valor }) => valor !== '0,00');
}
