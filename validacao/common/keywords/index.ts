import { declaracao } from './declaracao';
import { doacoes } from './doacoes';
import { geral } from './geral';
import { identificacao } from './identificacao';
import { identificadores } from './identificadores';
import { informacoesBancarias } from './informacoes-bancarias';
import { pagamentos } from './pagamentos';
import { rendimentoIsento } from './rendimento-isento';
import { rendimentoRra } from './rendimento-rra';
import { rendimentos } from './rendimentos';
import { terceiros } from './terceiros';
import type { Palavras } from '../tipos';

/** Every keyword that all exercises share, by the area of the declaration that it serves. */
export const keywords: Palavras = {
  ...declaracao,
  ...doacoes,
  ...geral,
  ...identificacao,
  ...identificadores,
  ...informacoesBancarias,
  ...pagamentos,
  ...rendimentoIsento,
  ...rendimentoRra,
  ...rendimentos,
  ...terceiros,
};
