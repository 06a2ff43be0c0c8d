/*
 * Collects the 2021 schemas into one map. An entry of `rendimentos` may be a function of the
 * year's values; the other groups hold ready schemas.
 */
import { bens } from './bens';
import { identificacao } from './identificacao';
import { informacoesBancarias } from './informacoes-bancarias';
import { rendaVariavel } from './renda-variavel';
import { rendimentos } from './rendimentos';
import { terceiros } from './terceiros';

export const schemas = {
  ...bens,
  ...identificacao,
  ...informacoesBancarias,
  ...rendaVariavel,
  ...rendimentos,
  ...terceiros,
};
