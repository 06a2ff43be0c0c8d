import { formats } from '../../common/formats';
import { validarDvContaBancaria2021 } from '../../common/keywords/identificadores/conta-bancaria';
import type { Modulo } from '../../common/validador/validador';
import { schemas } from './schemas';

export const exercicio2021: Modulo = {
  formats: { data2019: formats.data },
  schemas,
  keywords: { 'validarDvContaBancaria-2021': validarDvContaBancaria2021 },
};
