import type { Palavras } from '../../tipos';

export const identificacao: Palavras = {};
