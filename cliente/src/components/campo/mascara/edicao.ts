/** What stands in a field and what is selected there; `de` and `ate` are the same where the cursor only stands. */
export interface Estado {
  readonly texto: string;
  readonly de: number;
  readonly ate: number;
  /** What the last key means for the next one, as long as nobody puts the cursor elsewhere. */
  readonly modo?: string;
  /** As long as keys only delete: what they would have left of a text without places of its own. */
  readonly lido?: string;
  /** What was pasted behind the end of the value: it belongs into another field. */
  readonly sobra?: string;
}

/**
 * How one kind of value is typed. Each function tells what stands there afterwards; a key that the field doesn't take changes
 * nothing. Fields never see their text in any other way, so `mascara.spec.ts` can say all there is to say about them.
 */
export interface Regra {
  digitar(estado: Estado, letra: string): Estado;
  /** Takes what lies between `de` and `ate`: without a selection, the character on that side of the cursor. */
  apagar(estado: Estado, paraTras: boolean): Estado;
  /** A text that comes whole: pasted, or filled in by the browser. */
  colar(estado: Estado, texto: string): Estado;
}

export const VAZIO: Estado = { texto: '', de: 0, ate: 0 };

/** Other programs, and some keyboards, write a longer one. */
export const TRACO = /[-−–—‐‑]/;

/** What people type of a text; the rest writes itself. */
export const filtrar = (texto: string, letra: RegExp): string => [...texto].filter((uma) => letra.test(uma)).join('');

/** The cursor stands behind that many letters, and before the separator that follows them. */
export function posicaoApos(texto: string, quantas: number, letra: RegExp): number {
  let posicao = 0;
  for (let resta = quantas; resta > 0; posicao++) {
    resta -= letra.test(texto[posicao]) ? 1 : 0;
  }
  return posicao;
}

/** What is left on both sides. A separator doesn't go: the key takes the letter behind it. */
export function apagarLetras({ texto, de, ate }: Estado, paraTras: boolean, letra: RegExp): [string, string] {
  if (filtrar(texto.slice(de, ate), letra)) {
    return [texto.slice(0, de), texto.slice(ate)];
  }
  let alvo = paraTras ? de - 1 : ate;
  while (texto[alvo] && !letra.test(texto[alvo])) {
    alvo += paraTras ? -1 : 1;
  }
  return texto[alvo] ? [texto.slice(0, alvo), texto.slice(alvo + 1)] : [texto.slice(0, de), texto.slice(de)];
}
