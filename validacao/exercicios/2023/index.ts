import type { Modulo } from '../../common/validador/validador';
import { schemas } from './schemas';

export const exercicio2023: Modulo = {
  formats: {},
  schemas,
  keywords: {},
};
