/*
 * Gathers the exempt-income limit keywords into one table, building the two on gains from one
 * factory with codes 20 and 21.
 */
import type { Palavras } from '../../tipos';
import { limiteGanhos } from './limite-ganhos';
import { decimoTerceiroIsentoMaiorQueLimite, valorMonetarioMaiorQueLimiteAnual } from './limite-anual';

export const rendimentoIsento: Palavras = {
  valorMonetarioMaiorQueLimiteAnual,
  decimoTerceiroIsentoMaiorQueLimite,
  valorMonetarioMaiorQueLimiteGanhosLiquidos: limiteGanhos('20'),
  valorMonetarioMaiorQueLimiteGanhosCapital: limiteGanhos('21'),
};
