import { Decimal } from 'decimal.js';

export const ZERO = new Decimal(0);

/** Reads "1.234,56"; what is absent, empty or no number counts as zero. */
export function ler(texto: unknown): Decimal {
  if (typeof texto !== 'string' || !/^-?[\d.]*\d(,\d+)?$/.test(texto)) {
    return ZERO;
  }
  return new Decimal(texto.replaceAll('.', '').replace(',', '.'));
}

/** Rounds half up to cents. */
export const arredondar = (valor: Decimal) => valor.toDecimalPlaces(2, Decimal.ROUND_HALF_UP);

/** Cuts down to cents: the client shows the donation limits cut, never rounded up. */
export const cortar = (valor: Decimal) => valor.toDecimalPlaces(2, Decimal.ROUND_DOWN);

export const naoNegativo = (valor: Decimal) => (valor.isPositive() ? valor : ZERO);

export const menor = (...valores: Decimal[]) => Decimal.min(...valores);

export const somar = (valores: Decimal[]) => valores.reduce((total, valor) => total.plus(valor), ZERO);

/** Writes "1.234,56": the screens refuse any other form. */
export function escrever(valor: Decimal): string {
  const [inteiro, centavos] = arredondar(valor).abs().toFixed(2).split('.');
  const sinal = arredondar(valor).isNegative() && !arredondar(valor).isZero() ? '-' : '';
  return `${sinal}${inteiro.replace(/\B(?=(\d{3})+$)/g, '.')},${centavos}`;
}

export const escreverTodos = <Nome extends string>(valores: Record<Nome, Decimal>) =>
  Object.fromEntries(Object.entries<Decimal>(valores).map(([nome, valor]) => [nome, escrever(valor)])) as Record<Nome, string>;
