/*
 * Joins the 2019 schemas into one map; on equal keys the later spread wins.
 */
import { bens } from './bens';
import { declaracao } from './declaracao';
import { identificacao } from './identificacao';
import { informacoesBancarias } from './informacoes-bancarias';
import { terceiros } from './terceiros';

export const schemas = {
  ...bens,
  ...declaracao,
  ...identificacao,
  ...informacoesBancarias,
  ...terceiros,
};
