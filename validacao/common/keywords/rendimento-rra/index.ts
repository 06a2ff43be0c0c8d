/*
 * Gathers the checks of accumulated income in one table. Each entry takes the name of the imported
 * function, so renaming a function renames its entry.
 */
import type { Palavras } from '../../tipos';
import { mesmaOpcaoTributacaoParaMesmoBeneficiario } from './opcao-tributacao';
import { validarIdadeParcelaIsenta65Anos, validarValorMensalParcelaIsenta65 } from './parcela-isenta';
import { validarTotalPensaoAlimenticia } from './pensao-alimenticia';

export const rendimentoRra: Palavras = {
  mesmaOpcaoTributacaoParaMesmoBeneficiario,
  validarTotalPensaoAlimenticia,
  validarIdadeParcelaIsenta65Anos,
  validarValorMensalParcelaIsenta65,
};
