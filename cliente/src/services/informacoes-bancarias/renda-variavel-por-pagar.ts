import Decimal from 'decimal.js';

import { RendaVariavelMes } from '@services/declaracao/declaracao';
import { MESES } from '@services/declaracao/meses';
import { somar } from '@services/declaracao/parcela-isenta';

/** Less isn't collected: it waits until later months bring it to that. */
const MENOR_DARF = 10;

/**
 * The tax on shares and funds that is still open. A form may also pay what months before it have left open; what it pays too much counts
 * for no later month, and for nobody else.
 */
export function rendaVariavelPorPagar(registros: readonly RendaVariavelMes[]): Decimal {
  const pessoas = new Set(registros.map(({ idTerceiro }) => idTerceiro));
  return [...pessoas].reduce((total, pessoa) => {
    const aberto = MESES.reduce((antes, { value: mes }) => {
      const doMes = registros.filter((registro) => registro['mes'] === mes && registro.idTerceiro === pessoa);
      return Decimal.max(0, antes.plus(somar(doMes, 'impostoPagar')).minus(somar(doMes, 'impostoPago')));
    }, new Decimal(0));
    return aberto.lt(MENOR_DARF) ? total : total.plus(aberto);
  }, new Decimal(0));
}
