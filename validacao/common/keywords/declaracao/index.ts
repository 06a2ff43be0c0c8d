import type { Palavras } from '../../tipos';

export const declaracao: Palavras = {};
