import type { Palavras } from '../../tipos';

export const rendimentoIsento: Palavras = {};
