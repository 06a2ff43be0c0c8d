/*
 * Bundles what the 2018 exercise brings to the validation: its values, schemas, a date format
 * registered as data2019, and a keyword for the check digit of bank accounts.
 */
import { formats } from '../../common/formats';
import { validarDvContaBancaria } from '../../common/keywords/identificadores/conta-bancaria';
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';
import { valores2018 } from './valores';

export const exercicio2018: Exercicio = {
  formats: { data2019: formats.data },
  valores: valores2018,
  schemas,
  keywords: { 'validarDvContaBancaria-2018': validarDvContaBancaria },
};
