/*
 * Merges the 2020 schema groups into one map, in which a key present in two groups would keep the
 * later value.
 */
import { bens } from './bens';
import { doacoes } from './doacoes';
import { informacoesBancarias } from './informacoes-bancarias';
import { pagamentos } from './pagamentos';
import { rendimentos } from './rendimentos';
import { terceiros } from './terceiros';

export const schemas = {
  ...bens,
  ...doacoes,
  ...informacoesBancarias,
  ...pagamentos,
  ...rendimentos,
  ...terceiros,
};
