import { Decimal } from 'decimal.js';

import { anosEntre, fimDoAno, lerDataTolerante } from './datas';

/** "1.234,56" as a number; nothing for an empty text, not-a-number for a text without one. Sums need `paraDecimal`. */
export function convertFromMoneyStringToNumber(texto: unknown): number | undefined {
  return texto ? Number.parseFloat(String(texto).replaceAll('.', '').replace(',', '.')) : undefined;
}

/** "1.234,56" as an exact decimal; zero for a text that is no amount. */
export function paraDecimal(texto: unknown): Decimal {
  const numero = String(texto ?? '')
    .replaceAll('.', '')
    .replace(',', '.');
  return /^-?\d+(\.\d+)?$/.test(numero) ? new Decimal(numero) : new Decimal(0);
}

/** Age at the end of the year before the calendar year: relationship limits look back one year further than other ages. */
export function getIdade(dataNascimento: unknown, exercicio: unknown): number {
  const nascimento = lerDataTolerante(dataNascimento);
  return nascimento === undefined ? Number.NaN : anosEntre(nascimento, fimDoAno(Number(exercicio) - 2));
}
