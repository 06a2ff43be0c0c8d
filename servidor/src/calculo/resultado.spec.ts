/*
 * Tests what follows from the computed tax: the kind of result, the division into instalments and
 * the late-filing fine.
 */
import { Decimal } from 'decimal.js';
import { expect, it } from 'vitest';

import type { Declaracao } from '../declaracao/declaracao';
import { calcularMulta } from '../entrega/multa';
import { escrever, ler } from './dinheiro';
import { dividirEmQuotas, resultadoDa } from './resultado';

// The minimum applies to payment alone: 9,99 is not collected, yet 0,01 is given back.
it.each([
  ['9,99', '0,00', 'SSI'],
  ['10,00', '0,00', 'IAP'],
  ['0,00', '0,01', 'IAR'],
])('with %s to pay and %s to get back the result is %s', (impostoPagar, impostoRestituir, tipo) => {
  const escolhida = { impostoPagar, impostoRestituir, calculoImposto: { impostoDevido: {} } };
  // The option not in use owes 500,00, so reading the wrong one would show up as IAP.
  const outra = { ...escolhida, impostoPagar: '500,00' };
  const resultado = (declaracao: object) => resultadoDa(declaracao as Declaracao).tipo;
  expect(resultado({ opcaoTributacao: 'C', resumo: { completa: escolhida, simplificada: outra } })).toBe(tipo);
  expect(resultado({ opcaoTributacao: 'S', resumo: { completa: outra, simplificada: escolhida } })).toBe(tipo);
});

// 2.192,68 ÷ 8 is cut to 274,08 and the last instalment takes 274,12; a request for nine ends at
// eight.
it.each([
  ['99,99', 8, ['99,99']],
  ['100,00', 8, ['50,00', '50,00']],
  ['334,68', 8, Array(6).fill('55,78')],
  ['2.192,68', 9, [...Array(7).fill('274,08'), '274,12']],
  ['2.192,68', 1, ['2.192,68']],
])('divides %s into %i quotas at most, none below 50,00', (imposto, pedidas, quotas) => {
  expect(dividirEmQuotas(ler(imposto), pedidas).map(escrever)).toEqual(quotas);
});

// Thirty months would make 30%, but 20% is the ceiling; small or zero tax pays the minimum.
it.each([
  [10_000, 2, '200,00'],
  [10_000, 30, '2.000,00'],
  [1_000, 1, '165,74'],
  [0, 1, '165,74'],
])('fines a tax of %i, delivered %i months late, with %s', (devido, meses, valor) => {
  expect(calcularMulta(new Decimal(devido), meses, new Date())).toMatchObject({ valor });
});
