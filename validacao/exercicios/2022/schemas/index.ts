/*
 * Collects the 2022 schemas into one map. `rendimentos` and `terceiros` have entries that are
 * functions of the year's values; the other groups hold ready schemas.
 */
import { bens } from './bens';
import { identificacao } from './identificacao';
import { informacoesBancarias } from './informacoes-bancarias';
import { pagamentos } from './pagamentos';
import { rendimentos } from './rendimentos';
import { terceiros } from './terceiros';

export const schemas = {
  ...bens,
  ...identificacao,
  ...informacoesBancarias,
  ...pagamentos,
  ...rendimentos,
  ...terceiros,
};
