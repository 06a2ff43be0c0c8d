/*
 * Runs the whole validation over the sample declaration of each supported exercise, with a saving
 * date set on its records.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { validate } from '../validate';
import { exemplo, exercicios } from '.';

it.each(exercicios)('the sample declaration of %i has no pendências', (exercicio) => {
  const declaracao = exemplo(exercicio);
  // A record that has been saved says when.
  const registros = Object.values(declaracao).flatMap((lista) => (Array.isArray(lista) ? (lista as Registro[]) : []));
  registros.forEach((registro) => (registro['dataAtualizacao'] = '2023-05-10T12:00:00.000Z'));
  // The result is undefined only when nothing at all was found, so one error fails that exercise.
  expect(validate(`declaracao-${exercicio}`, declaracao)).toBeUndefined();
});
