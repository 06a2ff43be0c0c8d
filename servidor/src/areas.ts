import type { Area } from './contexto';
import { declaracao } from './declaracao/rotas';

/** Every area of the API. A new one stands in a folder of its own and is a row here. */
export const areas: Area[] = [declaracao];
