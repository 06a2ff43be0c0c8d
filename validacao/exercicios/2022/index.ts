import { formats } from '../../common/formats';
import type { Modulo } from '../../common/validador/validador';
import { schemas } from './schemas';

export const exercicio2022: Modulo = {
  formats: { data2022: formats.data },
  schemas,
  keywords: {},
};
