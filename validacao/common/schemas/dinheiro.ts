/*
 * Schema pieces for money texts: the format alone, the same with a length cap, and a separate
 * above-zero condition.
 */
import type { Esquema } from '../tipos';

export const valorMonetarioSemLimite: Esquema = { type: 'string', format: 'valorMonetario' };
export const valorMonetario: Esquema = { ...valorMonetarioSemLimite, maxLength: 17 };

export const acimaDeZero: Esquema = { valorMonetarioMaiorQue: { valor: '0,00' } };
