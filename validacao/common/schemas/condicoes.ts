import type { Caso, Esquema } from '../tipos';

/** Condition: each named field is there and holds the value, or one of the values. */
export const com = (valores: Record<string, unknown>): Esquema => ({
  required: Object.keys(valores),
  properties: Object.fromEntries(
    Object.entries(valores).map(([campo, valor]) => [campo, Array.isArray(valor) ? { enum: valor } : { const: valor }]),
  ),
});

/** Condition: the same, turned round; a field that is not there does not hold the value. */
export const sem = (valores: Record<string, unknown>): Esquema => ({ not: com(valores) });

export const todas = (...condicoes: Esquema[]): Esquema => ({ allOf: condicoes });

/** A rule that applies wherever its condition holds, and lets the next one be tried. */
export const quando = (condicao: Esquema, regra: Esquema): Caso => ({ if: condicao, then: regra, continue: true });
