/*
 * Takes over the 2020 values and replaces the yearly limit of the exempt part.
 */
import type { ValoresExercicio } from '../2018/valores';
import { valores2020 } from '../2020/valores';

export const valores2021: ValoresExercicio = { ...valores2020, limiteAnualParcelaIsenta: '22.847,76' };
