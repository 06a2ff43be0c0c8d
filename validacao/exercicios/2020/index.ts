/*
 * Defines the 2020 exercise with its own schemas and a new deadline, written as day and month
 * without a year.
 */
import { formats } from '../../common/formats';
import { exercicio2019 } from '../2019';
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';

export const exercicio2020: Exercicio = {
  formats: { data2019: formats.data },
  valores: {
    prazoPrimeiraQuota: '10/06/',
    tamanhoConta: { ...exercicio2019.valores.tamanhoConta, '047': 10, '104': 10, '389': 10 },
  },
  schemas,
  keywords: {},
};
