import Decimal from 'decimal.js';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { formatarDinheiro } from '@services/texto/dinheiro';

const MAXIMO = 8;
const MINIMO_POR_QUOTA = 50;

/** The ways to divide the tax: eight quotas at most, none below 50,00. */
export function quotasDe(imposto: Decimal): OpcaoLista[] {
  const quantas = Math.max(1, Math.min(MAXIMO, imposto.div(MINIMO_POR_QUOTA).floor().toNumber()));
  return Array.from({ length: quantas }, (_, indice) => {
    const numero = indice + 1;
    const quota = imposto.div(numero).toDecimalPlaces(2, Decimal.ROUND_DOWN);
    return { value: `${numero}`, label: `${numero}(x) ${formatarDinheiro(quota)}` };
  });
}
