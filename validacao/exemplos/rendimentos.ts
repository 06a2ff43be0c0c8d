import type { Registro } from '../common/tipos';

export const rendimentos = (_exercicio: number): Registro[] => [];
