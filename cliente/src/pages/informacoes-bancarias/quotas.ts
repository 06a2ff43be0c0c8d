/*
 * Lists the possible numbers of quotas as options for a select, each labelled with the amount of
 * one quota.
 */
import Decimal from 'decimal.js';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { formatarDinheiro } from '@services/texto/dinheiro';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

type Limites = Pick<ValoresExercicio, 'maximoQuotas' | 'quotaMinima'>;

/** The ways to divide the tax. */
export function quotasDe(imposto: Decimal, { maximoQuotas, quotaMinima }: Limites): OpcaoLista[] {
  // No quota may fall below quotaMinima: with a tax of 350, a minimum of 50 and at most 8 quotas,
  // 7 are offered. A tax under the minimum gives 0 here, which is raised to 1.
  const quantas = Math.max(1, Math.min(maximoQuotas, imposto.div(quotaMinima).floor().toNumber()));
  return Array.from({ length: quantas }, (_, indice) => {
    const numero = indice + 1;
    // Cut to whole cents, never rounded up: 100 in 3 quotas shows 33.33.
    const quota = imposto.div(numero).toDecimalPlaces(2, Decimal.ROUND_DOWN);
    return { value: `${numero}`, label: `${numero}(x) ${formatarDinheiro(quota)}` };
  });
}
