import Decimal from 'decimal.js';

import { comMilhares } from './leitura';

/** 1234.5 → "1.234,56"-like text: points between thousands, a comma before two decimals. Never goes through a floating-point number. */
export function formatarDinheiro(valor: Decimal.Value, casas = 2): string {
  const [inteiro, fracao] = new Decimal(valor).toFixed(casas).split('.');
  return fracao ? `${comMilhares(inteiro)},${fracao}` : comMilhares(inteiro);
}

/** "1.234,56" → its number; a missing text, or one that is no amount, counts as zero: the rules refuse it. */
export function lerDinheiro(texto: string | null | undefined): Decimal {
  const numero = (texto ?? '').replace(/\./g, '').replace(',', '.');
  return new Decimal(/^-?\d+(\.\d+)?$/.test(numero) ? numero : 0);
}

export const somarDinheiro = (textos: readonly (string | undefined)[]): Decimal =>
  textos.reduce((soma, texto) => soma.plus(lerDinheiro(texto)), new Decimal(0));
