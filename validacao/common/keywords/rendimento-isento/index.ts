import type { Palavras } from '../../tipos';
import { limiteGanhos } from './limite-ganhos';
import { valorMonetarioMaiorQueLimiteAnual } from './limite-anual';

export const rendimentoIsento: Palavras = {
  valorMonetarioMaiorQueLimiteAnual,
  valorMonetarioMaiorQueLimiteGanhosLiquidos: limiteGanhos('20'),
  valorMonetarioMaiorQueLimiteGanhosCapital: limiteGanhos('21'),
};
