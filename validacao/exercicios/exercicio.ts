import type { Esquema } from '../common/tipos';
import type { Modulo } from '../common/validador/validador';
import type { ValoresExercicio } from './2018/valores';

/** Schemas by registered name. One that holds a value of the exercise is a function: later years may change that value. */
export type EsquemasPorValores = Record<string, Esquema | ((valores: ValoresExercicio) => Esquema)>;

/** What an exercise brings: all else is as in the one before. */
export interface Exercicio extends Omit<Modulo, 'schemas'> {
  valores: Partial<ValoresExercicio>;
  schemas: EsquemasPorValores;
}
