/*
 * Merges the exercise's schema tables into one object keyed by schema name, where a name that
 * occurs twice keeps the schema spread last.
 */
import { bens } from './bens';
import { doacoes } from './doacoes';
import { declaracao } from './declaracao';
import { identificacao } from './identificacao';
import { informacoesBancarias } from './informacoes-bancarias';
import { pagamentos } from './pagamentos';
import { rendimentos } from './rendimentos';
import { esquemasResumo } from './resumo';
import { terceiros } from './terceiros';

export const schemas = {
  ...bens,
  ...doacoes,
  ...declaracao,
  ...identificacao,
  ...informacoesBancarias,
  ...pagamentos,
  ...rendimentos,
  ...esquemasResumo,
  ...terceiros,
};
