import { expect, it } from 'vitest';

import { validate } from '../validate';
import { exemplo, exercicios } from '.';

it.each(exercicios)('the sample declaration of %i has no pendências', (exercicio) => {
  expect(validate(`declaracao-${exercicio}`, exemplo(exercicio))).toBeUndefined();
});
