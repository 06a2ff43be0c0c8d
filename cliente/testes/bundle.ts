import { TestBed } from '@angular/core/testing';

import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { valoresPorExercicio } from '../../validacao/exercicios';
import { schemaValidator, validate } from '../../validacao/validate';

/** Gives the client under test the real rules. */
export function carregarBundle(): void {
  Object.assign(TestBed.inject(VigiloValidator).config, {
    schemaValidator,
    validationFn: validate,
    valores: valoresPorExercicio,
  });
}

/** The amounts, ages and days of each exercise. */
export { valoresPorExercicio };
/** What the rules find in a list of the sample declaration. */
export { pendenciasDe } from '../../validacao/exemplos/pendencias';
/** A complete declaration of an exercise, with records of all kinds; and the exercises that there are. */
export { exemplo, exercicios } from '../../validacao/exemplos';
