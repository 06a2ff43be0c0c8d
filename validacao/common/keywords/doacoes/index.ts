import type { Palavras } from '../../tipos';

export const doacoes: Palavras = {};
