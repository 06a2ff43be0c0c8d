import type { Caso, Esquema } from '../tipos';

/** Condition: each named field holds the value, or one of the values; a field that is not there holds any. */
export const seHouver = (valores: Record<string, unknown>): Esquema => ({
  properties: Object.fromEntries(
    Object.entries(valores).map(([campo, valor]) => [campo, Array.isArray(valor) ? { enum: valor } : { const: valor }]),
  ),
});

/** Condition: the same, and each named field is there. */
export const com = (valores: Record<string, unknown>): Esquema => ({ required: Object.keys(valores), ...seHouver(valores) });

/** Condition: `com`, turned round; a field that is not there does not hold the value. */
export const sem = (valores: Record<string, unknown>): Esquema => ({ not: com(valores) });

export const todas = (...condicoes: Esquema[]): Esquema => ({ allOf: condicoes });

/** A rule that applies wherever its condition holds, and lets the next one be tried. */
export const quando = (condicao: Esquema, regra: Esquema): Caso => ({ if: condicao, then: regra, continue: true });
