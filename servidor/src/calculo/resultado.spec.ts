import { Decimal } from 'decimal.js';
import { expect, it } from 'vitest';

import type { Declaracao } from '../declaracao/declaracao';
import { calcularMulta } from '../entrega/multa';
import { escrever, ler } from './dinheiro';
import { dividirEmQuotas, resultadoDa } from './resultado';

it.each([
  ['9,99', 'SSI'],
  ['10,00', 'IAP'],
])('of a tax of %s there is something to pay or not', (impostoPagar, tipo) => {
  const completa = { impostoPagar, impostoRestituir: '0,00', calculoImposto: { impostoDevido: {} } };
  expect(resultadoDa({ resumo: { completa } } as unknown as Declaracao).tipo).toBe(tipo);
});

it.each([
  ['99,99', 8, ['99,99']],
  ['100,00', 8, ['50,00', '50,00']],
  ['334,68', 8, Array(6).fill('55,78')],
  ['2.192,68', 9, [...Array(7).fill('274,08'), '274,12']],
  ['2.192,68', 1, ['2.192,68']],
])('divides %s into %i quotas at most, none below 50,00', (imposto, pedidas, quotas) => {
  expect(dividirEmQuotas(ler(imposto), pedidas).map(escrever)).toEqual(quotas);
});

it.each([
  [10_000, 2, '200,00'],
  [10_000, 30, '2.000,00'],
  [1_000, 1, '165,74'],
  [0, 1, '165,74'],
])('fines a tax of %i, delivered %i months late, with %s', (devido, meses, valor) => {
  expect(calcularMulta(new Decimal(devido), meses, new Date())).toMatchObject({ valor });
});
