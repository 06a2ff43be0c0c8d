import type { Esquemas } from '../tipos';
import { avulsos } from './avulsos';
import { valorMonetario, valorMonetarioSemLimite } from './dinheiro';

/** The schemas that all exercises share, registered without a year. */
export const schemas: Esquemas = { valorMonetario, valorMonetarioSemLimite, ...avulsos };
