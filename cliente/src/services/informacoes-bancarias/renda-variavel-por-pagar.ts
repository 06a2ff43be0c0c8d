import Decimal from 'decimal.js';

import { RendaVariavelMes } from '@services/declaracao/declaracao';
import { somar } from '@services/declaracao/parcela-isenta';

const MESES = ['JAN', 'FEV', 'MAR', 'ABR', 'MAI', 'JUN', 'JUL', 'AGO', 'SET', 'OUT', 'NOV', 'DEZ'];

/**
 * The tax on shares and funds that is still open. A form may also pay what months before it have left open; what it pays too much counts
 * for no later month, and for nobody else.
 */
export function rendaVariavelPorPagar(registros: readonly RendaVariavelMes[]): Decimal {
  const pessoas = new Set(registros.map(({ idTerceiro }) => idTerceiro));
  return [...pessoas].reduce((total, pessoa) => {
    const aberto = MESES.reduce((antes, mes) => {
      const doMes = registros.filter((registro) => registro['mes'] === mes && registro.idTerceiro === pessoa);
      return Decimal.max(0, antes.plus(somar(doMes, 'impostoPagar')).minus(somar(doMes, 'impostoPago')));
    }, new Decimal(0));
    return total.plus(aberto);
  }, new Decimal(0));
}
