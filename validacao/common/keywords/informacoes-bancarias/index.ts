import type { Palavras } from '../../tipos';

export const informacoesBancarias: Palavras = {};
