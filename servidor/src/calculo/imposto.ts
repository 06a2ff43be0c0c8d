import { Decimal } from 'decimal.js';

import { Registro } from '../declaracao/declaracao';
import { arredondar, ler, naoNegativo, ZERO } from './dinheiro';
import { TABELA_ANUAL, TABELA_MENSAL } from './tabelas';

const UM = new Decimal(1);

/** Progressive tax on a base of `meses` months (one for the annual table). */
function pelaTabela(tabela: typeof TABELA_ANUAL, base: Decimal, meses = UM): Decimal {
  const faixa = tabela.find(({ ate }) => base.lte(ate.times(meses))) ?? tabela[tabela.length - 1];
  return arredondar(naoNegativo(base.times(faixa.aliquota).minus(faixa.parcela.times(meses))));
}

export const impostoAnual = (base: Decimal) => pelaTabela(TABELA_ANUAL, base);

/** Accumulated income taxed at source: its tax does not depend on the other income. */
export function impostoRRA(registro: Registro): { base: Decimal; imposto: Decimal } | undefined {
  const meses = ler(registro['numeroMeses']);
  if (meses.lte(0)) {
    return undefined;
  }
  const base = naoNegativo(
    ler(registro['valor'])
      .plus(ler(registro['parcelaIsenta']))
      .minus(ler(registro['contribuicaoPrevidenciaria']))
      .minus(ler(registro['totalPensaoAlimenticia'])),
  );
  return { base, imposto: base.isZero() ? ZERO : pelaTabela(TABELA_MENSAL, base, meses) };
}
