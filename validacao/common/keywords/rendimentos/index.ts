import type { Palavras } from '../../tipos';

export const rendimentos: Palavras = {};
