import type { Palavras } from '../../tipos';

export const pagamentos: Palavras = {};
