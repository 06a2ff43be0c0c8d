import Decimal from 'decimal.js';

/** 1234.5 → "1.234,56"-like text: points between thousands, a comma before two decimals. Never goes through a floating-point number. */
export function formatarDinheiro(valor: Decimal.Value, casas = 2): string {
  const [inteiro, fracao] = new Decimal(valor).toFixed(casas).split('.');
  const milhares = inteiro.replace(/\B(?=(\d{3})+$)/g, '.');
  return fracao ? `${milhares},${fracao}` : milhares;
}

/** "1.234,56" → its number; a missing text, or one that is no amount, counts as zero: the rules refuse it. */
export function lerDinheiro(texto: string | null | undefined): Decimal {
  const numero = (texto ?? '').replace(/\./g, '').replace(',', '.');
  return new Decimal(/^-?\d+(\.\d+)?$/.test(numero) ? numero : 0);
}

export const somarDinheiro = (textos: readonly (string | undefined)[]): Decimal =>
  textos.reduce((soma, texto) => soma.plus(lerDinheiro(texto)), new Decimal(0));
