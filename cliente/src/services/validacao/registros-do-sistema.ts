/** By the kind of income, the codes under which the back end alone makes records. Nobody chooses, changes or deletes them. */
export const CODIGOS_DO_SISTEMA: Record<string, readonly unknown[] | undefined> = {
  RendimentoIsento: ['88', '89', '22', '27'],
  RendimentoTribExclusiva: ['01', '05', '07', '08', '09'],
};

interface Rendimento {
  tipo?: string;
  codigo?: unknown;
}

export const ehDoSistema = ({ tipo = '', codigo }: Rendimento): boolean => CODIGOS_DO_SISTEMA[tipo]?.includes(codigo) ?? false;

/**
 * The error stands in a record that nobody can change: another program has computed it, maybe under a code that the exercise doesn't have
 * here. It must not keep the declaration from being delivered for good.
 */
export function semCorrecao({ dataPath }: { dataPath: string }, dados: unknown): boolean {
  const [, indice] = /^\.rendimentos\[(\d+)\]/.exec(dataPath) ?? [];
  return indice !== undefined && ehDoSistema((dados as { rendimentos: Rendimento[] }).rendimentos[Number(indice)]);
}
