import type { Registro } from '../common/tipos';

export const pagamentos = (_exercicio: number): Registro[] => [];
