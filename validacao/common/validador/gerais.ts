import type { Palavras } from '../tipos';
import { uniqueItems } from './itens-unicos';
import { patternRequired, prohibited } from './presenca';

/** Keywords of the validator itself, which know nothing of declarations. */
export const gerais: Palavras = { prohibited, patternRequired, uniqueItems };
