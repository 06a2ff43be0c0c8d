/*
 * Starts from the 2018 values; amounts not rewritten here stay the same.
 */
import { type ValoresExercicio, valores2018 } from '../2018/valores';

export const valores2019: ValoresExercicio = {
  ...valores2018,
  tamanhoConta: { ...valores2018.tamanhoConta, '104': 8, '748': 11 },
};
