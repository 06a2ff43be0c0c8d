import type { Registro } from '../common/tipos';

export const bens = (_exercicio: number): Registro[] => [];
