import type { Palavras } from '../../tipos';

export const identificadores: Palavras = {};
