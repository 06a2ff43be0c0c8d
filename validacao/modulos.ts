import { formats } from './common/formats';
import { keywords } from './common/keywords';
import { schemas } from './common/schemas';
import type { Modulo } from './common/validador/validador';
import { exercicios } from './exercicios';

/** All that the bundle registers, in the order of registration. */
export const modulos: Modulo[] = [...exercicios, { formats, schemas, keywords }];
