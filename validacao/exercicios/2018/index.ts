import { formats } from '../../common/formats';
import { validarDvContaBancaria } from '../../common/keywords/identificadores/conta-bancaria';
import type { Modulo } from '../../common/validador/validador';
import { schemas } from './schemas';

export const exercicio2018: Modulo = {
  formats: { data2019: formats.data },
  schemas,
  keywords: { 'validarDvContaBancaria-2018': validarDvContaBancaria },
};
