import { Decimal } from 'decimal.js';

import { Registro } from '../declaracao/declaracao';
import { arredondar, ler, naoNegativo } from './dinheiro';
import { Faixa, regrasDo } from './tabelas';

const UM = new Decimal(1);

/** Progressive tax on a base of `meses` months (one for the annual table). */
function pelaTabela(tabela: Faixa[], base: Decimal, meses = UM): Decimal {
  const faixa = tabela.find(({ ate }) => base.lte(ate.times(meses))) ?? tabela[tabela.length - 1];
  return arredondar(naoNegativo(base.times(faixa.aliquota).minus(faixa.parcela.times(meses))));
}

export const impostoAnual = (base: Decimal, exercicio: number) => pelaTabela(regrasDo(exercicio).tabelaAnual, base);

export const baseRRA = (registro: Registro) =>
  naoNegativo(
    ler(registro['valor'])
      .plus(ler(registro['parcelaIsenta']))
      .minus(ler(registro['contribuicaoPrevidenciaria']))
      .minus(ler(registro['totalPensaoAlimenticia'])),
  );

/** Tax of accumulated income at its source, whatever the other income; none while its number of months is missing. */
export function impostoRRA(registro: Registro, exercicio: number): Decimal | undefined {
  const meses = ler(registro['numeroMeses']);
  return meses.lte(0) ? undefined : pelaTabela(regrasDo(exercicio).tabelaMensal, baseRRA(registro), meses);
}
