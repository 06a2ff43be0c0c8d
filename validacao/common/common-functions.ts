import { Decimal } from 'decimal.js';

import { anosEntre, ehBissexto, fimDoAno, lerDataTolerante } from './datas';

export { ehBissexto };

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

/** The parts of a date text: day, month and year. */
export const obterDataArray = (texto: string) => texto.split('/');
export const extrairDiaData = (texto: string) => obterDataArray(texto)[0];
export const extrairMesData = (texto: string) => obterDataArray(texto)[1];
export const extrairAnoData = (texto: string) => obterDataArray(texto)[2];
