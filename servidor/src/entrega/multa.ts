/*
 * Works out the fine from the tax due and the months begun since the deadline, and also counts
 * those months for the bank's quota debits.
 */
import { Decimal } from 'decimal.js';

import { arredondar, escrever, menor } from '../calculo/dinheiro';
import { MULTA_ATRASO } from '../calculo/tabelas';
import { escreverDataHora } from '../relogio';
import { datasDo } from '../sistema/por-exercicio';

/** Fine for a late delivery. */
export interface Multa {
  valor: string;
  /** "DD/MM/YYYY" */
  dataVencimento: string;
}

const PRAZO_DE_PAGAMENTO = 30 * 24 * 60 * 60 * 1000;

const dia = (data: Date) => escreverDataHora(data.toISOString()).slice(0, 10);

/** Months begun since the first day of delay; 0 in time. */
export function mesesDeAtraso(exercicio: number, entrega: Date): number {
  const [diaInicial, mesInicial] = datasDo(exercicio).dataPaMaed.split('/').map(Number);
  const [diaEntrega, mes, ano] = dia(entrega).split('/').map(Number);
  // With a first day of 01/06, 31/05 gives 5 - 6 + 1 = 0 and 01/07 gives 7 - 6 + 1 = 2.
  return Math.max(0, (ano - exercicio) * 12 + mes - mesInicial + Number(diaEntrega >= diaInicial));
}

export function calcularMulta(impostoDevido: Decimal, meses: number, entrega: Date): Multa {
  const parte = menor(MULTA_ATRASO.porMes.times(meses), MULTA_ATRASO.maxima);
  // The minimum applies even for 0 months, so the caller decides whether a fine is due.
  return {
    valor: escrever(Decimal.max(arredondar(impostoDevido.times(parte)), MULTA_ATRASO.minima)),
    dataVencimento: dia(new Date(entrega.getTime() + PRAZO_DE_PAGAMENTO)),
  };
}
