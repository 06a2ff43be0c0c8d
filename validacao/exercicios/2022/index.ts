/*
 * Describes 2022 by its schemas and a date format, with no values or keywords of its own.
 */
import { formats } from '../../common/formats';
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';

export const exercicio2022: Exercicio = {
  formats: { data2022: formats.data },
  valores: {},
  schemas,
  keywords: {},
};
