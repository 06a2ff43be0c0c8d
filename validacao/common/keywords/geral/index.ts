import type { Palavras } from '../../tipos';

export const geral: Palavras = {};
