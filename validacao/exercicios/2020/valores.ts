/*
 * Takes the 2019 values and changes the first quota's deadline and three account lengths.
 */
import type { ValoresExercicio } from '../2018/valores';
import { valores2019 } from '../2019/valores';

/**
 * `tamanhoConta` has to be spread again: the outer spread is shallow, and the lengths of the other
 * banks would be lost.
 */
export const valores2020: ValoresExercicio = {
  ...valores2019,
  prazoPrimeiraQuota: '10/06/',
  tamanhoConta: { ...valores2019.tamanhoConta, '047': 10, '104': 10, '389': 10 },
};
