/*
 * Describes 2021: its schemas, a changed limit, and the check-digit keyword under the versioned
 * name that the account schemas of 2021 refer to. The same limit stands in `valores2021`, so the
 * two have to change together.
 */
import { formats } from '../../common/formats';
import { validarDvContaBancaria2021 } from '../../common/keywords/identificadores/conta-bancaria';
import type { Exercicio } from '../exercicio';
import { schemas } from './schemas';

export const exercicio2021: Exercicio = {
  formats: { data2019: formats.data },
  valores: { limiteAnualParcelaIsenta: '22.847,76' },
  schemas,
  keywords: { 'validarDvContaBancaria-2021': validarDvContaBancaria2021 },
};
