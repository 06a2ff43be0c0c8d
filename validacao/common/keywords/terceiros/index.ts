import type { Palavras } from '../../tipos';

export const terceiros: Palavras = {};
