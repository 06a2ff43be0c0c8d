import type { Registro } from '../common/tipos';

/** Months of variable income, which declarations hold from 2021 on. */
export const rendaVariavel = (_exercicio: number): Registro[] => [];
