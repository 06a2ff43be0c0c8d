/** A "pendencia" and an "alert" stop the delivery; a "falha" is a fault of a rule itself, which the taxpayer can't mend. */
type Tipo = 'pendencia' | 'aviso' | 'alert' | 'falha';

export interface Mensagem {
  texto: string;
  tipo: Tipo;
  /** Of several errors of one field, the lowest is shown. */
  prioridade: number;
}

/** Messages of one type, by the id of the error that they explain. */
export const mensagens = (tipo: Tipo, prioridade: number, textos: Record<string, string>): Record<string, Mensagem> =>
  Object.fromEntries(Object.entries(textos).map(([chave, texto]) => [chave, { texto, tipo, prioridade }]));

export interface Conjunto {
  [chave: string]: unknown;
}

/** Two sets in one: what both have is put together, down to the single text. */
export function juntar(um: Conjunto, outro: Conjunto): Conjunto {
  const comuns = Object.keys(outro).filter((chave) => typeof um[chave] === 'object');
  return {
    ...um,
    ...outro,
    ...Object.fromEntries(comuns.map((chave) => [chave, juntar(um[chave] as Conjunto, outro[chave] as Conjunto)])),
  };
}
