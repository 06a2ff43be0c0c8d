/*
 * Describes 2023 by its schemas alone, without formats, values or keywords.
 */
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';

export const exercicio2023: Exercicio = {
  formats: {},
  valores: {},
  schemas,
  keywords: {},
};
