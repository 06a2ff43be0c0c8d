/*
 * Checks the two sums of disponivel against small declarations: what is left in all, and the most
 * that the record can give to its statute. The cases vary the exercise, the limit, the donations
 * already listed and the record in the form.
 */
import { Declaracao, Pagamento } from '@services/declaracao/declaracao';

import { disponivel } from './limites-doacao';

const eca = (id: string, valorPago: string): Pagamento => ({ id, tipo: 'DoacaoECA', valorPago });

/**
 * The tax due is fixed, so the 3% of a statute is 300,00 in each case.
 */
const declaracao = (exercicio: number, total: string, pagamentos: Pagamento[]) =>
  ({
    exercicio,
    pagamentos,
    resumo: {
      completa: {
        deducoes: { valorTotalDisponivelECA: total },
        calculoImposto: { impostoDevido: { impostoDevido: '10.000,00' } },
      },
    },
  }) as unknown as Declaracao;

// In 'an amount', 620,00 less 120,00 and 400,00 leaves 100,00, and the statute has 300,00 less
// 120,00, or 180,00. In 'too much' the total would be negative, so from 2020 on it shows the
// 100,00 that were free before; in 2019 it shows 0,00.
it.each<[string, number, string, Pagamento[], Pagamento, string, string]>([
  ['a new one', 2022, '620,00', [eca('a', '120,00')], { tipo: 'DoacaoECA' }, '500,00', '180,00'],
  ['an amount', 2022, '620,00', [eca('a', '120,00')], { tipo: 'DoacaoECA', valorPago: '400,00' }, '100,00', '180,00'],
  ['the other statute', 2022, '620,00', [eca('a', '120,00')], { tipo: 'DoacaoIdoso' }, '500,00', '300,00'],
  ['an edited one', 2023, '400,00', [eca('a', '100,00')], { ...eca('a', '150,00') }, '250,00', '300,00'],
  ['one that took all', 2023, '100,00', [eca('a', '100,00')], { ...eca('a', '100,00') }, '0,00', '100,00'],
  ['too much', 2023, '100,00', [], { tipo: 'DoacaoECA', valorPago: '100,01' }, '100,00', '100,00'],
  ['too much before 2020', 2019, '1.000,00', [eca('a', '300,00')], { tipo: 'DoacaoECA', valorPago: '800,00' }, '0,00', '0,00'],
  ['an edited one before 2020', 2018, '1.000,00', [eca('a', '300,00')], eca('a', '350,00'), '650,00', '300,00'],
])('tells what %s of %i leaves of %s', (_caso, exercicio, limite, pagamentos, doacao, total, doEstatuto) =>
  expect(disponivel(declaracao(exercicio, limite, pagamentos), doacao)).toEqual({ total, doEstatuto }),
);
