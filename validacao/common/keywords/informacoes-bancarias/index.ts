/*
 * Gathers the keywords on tax result, quotas and account length into the table that the common
 * keywords spread.
 */
import type { Palavras } from '../../tipos';
import { validarNumeroQuotas } from './quotas';
import { dataMaiorQueComImposto, resultadoImposto } from './resultado';
import { validarTamanhoConta } from './tamanho-conta';

export const informacoesBancarias: Palavras = {
  resultadoImposto,
  dataMaiorQueComImposto,
  validarNumeroQuotas,
  validarTamanhoConta,
};
