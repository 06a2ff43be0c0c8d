/*
 * Defines the 2019 exercise with its own schemas and one date format.
 */
import { formats } from '../../common/formats';
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';

export const exercicio2019: Exercicio = {
  formats: { data2019: formats.data },
  valores: {},
  schemas,
  keywords: {},
};
