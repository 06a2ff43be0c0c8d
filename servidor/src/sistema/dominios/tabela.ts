export interface ItemDominio {
  codigo: string;
  descricao: string;
  /** For lists with little room. */
  descricaoResumida?: string;
  [campo: string]: unknown;
}

/** Reads a table written as lines of `code description | short description`. */
export const tabela = (texto: string): ItemDominio[] =>
  texto
    .trim()
    .split('\n')
    .map((linha) => {
      const [, codigo, descricao, descricaoResumida] = /^\s*(\S+) (.+?)(?: \| (.+))?$/.exec(linha)!;
      return { codigo, descricao, ...(descricaoResumida && { descricaoResumida }) };
    });
