export interface ItemDominio {
  codigo: string;
  descricao: string;
  /** For lists with little room. */
  descricaoResumida?: string;
  /** First and last exercise that has it; all when absent. */
  exercicios?: [desde: number, ate: number];
  [campo: string]: unknown;
}

/**
 * Reads a table written as lines of `code description | short description`. What not every exercise has says after its code which:
 * `2022-`, `-2021` or `2019-2021`.
 */
export const tabela = (texto: string): ItemDominio[] =>
  texto
    .trim()
    .split('\n')
    .map((linha) => {
      const [, codigo, anos, descricao, descricaoResumida] =
        /^\s*(\S+) (?:(\d{4}-\d{4}|\d{4}-|-\d{4}) )?(.+?)(?: \| (.+))?$/.exec(linha)!;
      const [desde, ate] = (anos ?? '').split('-').map(Number);
      return {
        codigo,
        descricao,
        ...(descricaoResumida && { descricaoResumida }),
        ...(anos && { exercicios: [desde, ate || Infinity] as [number, number] }),
      };
    });

/** What an exercise has of a table. */
export const doExercicio = (itens: ItemDominio[], exercicio: number): ItemDominio[] =>
  itens
    .filter(({ exercicios: [desde, ate] = [0, Infinity] }) => exercicio >= desde && exercicio <= ate)
    .map(({ exercicios: _, ...item }) => item);
