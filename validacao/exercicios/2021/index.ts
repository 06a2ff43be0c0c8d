import { formats } from '../../common/formats';
import type { Modulo } from '../../common/validador/validador';
import { schemas } from './schemas';

export const exercicio2021: Modulo = {
  formats: { data2019: formats.data },
  schemas,
  keywords: {},
};
