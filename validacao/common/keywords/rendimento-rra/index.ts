import type { Palavras } from '../../tipos';

export const rendimentoRra: Palavras = {};
