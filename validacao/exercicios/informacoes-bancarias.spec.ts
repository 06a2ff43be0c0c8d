/*
 * Checks what a declaration is told about its bank account, its quotas and its automatic debit,
 * given the tax to pay or to refund. A shared helper puts the result and the bank data into a
 * sample declaration and returns the errors on the bank members. The clock is faked around each
 * test, because whether the debit may start with the first quota depends on the current time.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import type { Registro } from '../common/tipos';
import { exercicios } from '../exemplos';
import { pendencias } from '../exemplos/pendencias';

const pagar = (impostoPagar: string) => ({ impostoPagar, impostoRestituir: '0,00' });
/**
 * One cent of refund is enough to require an account, whereas tax to pay asks for nothing below
 * 10,00.
 */
const restituir = { impostoPagar: '0,00', impostoRestituir: '0,01' };
const umaQuota = { quotas: '1', debitoAutomatico: false };
const debito = { quotas: '1', debitoAutomatico: true };
const semConta = ['banco: required', 'agencia: required', 'conta: required', 'dvConta: required'];
const inicioDoDebito = 'debitoAutomaticoQuotaUnicaOuPrimeiraQuota: required';
const daCaixa = { banco: '104', agencia: '1234', operacao: '001', conta: '12345678', dvConta: '2' };

/** What a declaration with that result is told about its bank information. */
function banco(exercicio: number, resultado: Registro, informacoesBancarias: Registro, opcaoTributacao = 'C'): string[] {
  // The result goes under the chosen form of taxation alone, so the rules must read the summary
  // that matches the option.
  const resumo = { [opcaoTributacao === 'C' ? 'completa' : 'simplificada']: resultado };
  return pendencias(exercicio, (d) => Object.assign(d, { informacoesBancarias, opcaoTributacao, resumo }))
    .filter((erro) => erro.startsWith('.informacoesBancarias.'))
    .map((erro) => erro.replace('.informacoesBancarias.', ''));
}

// A fixed start time keeps the results the same on whatever day the tests run; the last table sets
// its own.
beforeEach(() => vi.useFakeTimers({ now: new Date('2019-03-31T23:59-03:00') }));
afterEach(() => vi.useRealTimers());

// Errors are compared in the order they come back. A result of 0,00 asks for no account, so those
// rows show how the given members constrain one another. 149,99 in three quotas would be just
// under 50,00 each and is refused, while 100,00 in two is exactly enough. Account type 4 is
// refused in 2021 but from 2022 on is accepted even without bank, branch and account.
it.each<[number, Registro, Registro, string[]]>([
  [2022, pagar('9,99'), {}, []],
  // The quotas of a former result, which nobody sees any more.
  [2022, pagar('9,99'), { ...umaQuota, quotas: '2' }, []],
  [2022, pagar('10,00'), {}, ['debitoAutomatico: required', 'quotas: required']],
  [2018, pagar('10,00'), {}, ['debitoAutomatico: required', 'quotas: required']],
  [2018, restituir, {}, semConta],
  [2020, pagar('10,00'), debito, [...semConta, inicioDoDebito]],
  [2021, pagar('10,00'), debito, [...semConta, inicioDoDebito]],
  [2021, restituir, {}, ['banco: required', 'agencia: required', 'conta: required', 'tipoConta: required']],
  [2021, restituir, { tipoConta: '4' }, ['tipoConta: enum', 'banco: required', 'agencia: required', 'conta: required']],
  [2022, restituir, { tipoConta: '4' }, []],
  [2023, restituir, { tipoConta: '4' }, []],
  // Each quota is at least 50,00, and below 100,00 there is only one.
  [2022, pagar('99,99'), { ...umaQuota, quotas: '2' }, ['quotas: validarNumeroQuotas']],
  [2022, pagar('100,00'), { ...umaQuota, quotas: '2' }, []],
  [2022, pagar('149,99'), { ...umaQuota, quotas: '3' }, ['quotas: validarNumeroQuotas']],
  [2022, pagar('5.000,00'), { ...umaQuota, quotas: '8' }, []],
  // Operation codes belong to one bank.
  [2019, pagar('0,00'), { banco: '104' }, ['operacao: required']],
  [2019, pagar('0,00'), { banco: '237', operacao: '001' }, ['operacao: prohibited']],
  [2021, pagar('0,00'), { banco: '237', tipoContaCaixa: '0' }, ['tipoContaCaixa: prohibited']],
  [2021, pagar('0,00'), { banco: '104', tipoContaCaixa: '1', operacao: '001' }, ['operacao: prohibited']],
  [2021, pagar('0,00'), { banco: '104', tipoContaCaixa: '0' }, ['operacao: required']],
  [2021, pagar('0,00'), { banco: '104', ...debito }, ['tipoContaCaixa: required', inicioDoDebito]],
  [2021, pagar('0,00'), { tipoConta: '2' }, ['dvConta: required']],
  [2021, pagar('0,00'), { banco: '104', tipoConta: '1' }, ['tipoContaCaixa: required', 'dvConta: required']],
  // A payment account may be longer, wherever it is.
  [2021, restituir, { banco: '422', agencia: '1234', tipoConta: '3', conta: '1'.repeat(20), dvConta: '12' }, []],
  // The check digit counts in the branch and the operation code.
  [2018, pagar('0,00'), { banco: '341', agencia: '1234', conta: '12345', dvConta: '1' }, []],
  [2019, pagar('0,00'), daCaixa, []],
  [2021, pagar('0,00'), { ...daCaixa, tipoContaCaixa: '0' }, []],
  [2018, pagar('0,00'), { banco: '001', agencia: '3402', conta: '28415', dvConta: '8' }, ['dvConta: validarDvContaBancaria']],
  [
    2021,
    pagar('0,00'),
    { banco: '001', agencia: '3402', conta: '28415', dvConta: '8' },
    ['dvConta: validarDvContaBancaria-2021'],
  ],
])('%i with %o and %o', (exercicio, resultado, informacoes, esperado) => {
  expect(banco(exercicio, resultado, informacoes)).toEqual(esperado);
  // The simplified form must give the same errors as the complete one.
  expect(banco(exercicio, resultado, informacoes, 'S')).toEqual(esperado);
});

/** Digits of an account in 2018, 2019, 2020 and from 2021 on, of its branch, and of its check. */
it.each<[string, number[], number, number, Registro?]>([
  ['341', [5, 5, 5, 5], 4, 1],
  ['003 004 422', [6, 6, 6, 6], 3, 1],
  ['399', [6, 6, 6, 13], 4, 1],
  ['237', [7, 7, 7, 7], 4, 1],
  ['745', [7, 7, 7, 7], 3, 1],
  ['047', [8, 8, 10, 8], 3, 1],
  ['389', [8, 8, 10, 8], 4, 1],
  ['021 037 041 070 756', [9, 9, 9, 9], 4, 1],
  ['001 033', [11, 11, 11, 11], 4, 1],
  ['001', [11, 11, 11, 9], 4, 1, { tipoConta: '2' }],
  ['104', [11, 8, 10, 8], 4, 1, { tipoContaCaixa: '0' }],
  ['104', [11, 8, 10, 9], 4, 1, { tipoContaCaixa: '1' }],
  ['748', [12, 11, 11, 12], 4, 1],
  ['279', [13, 13, 13, 10], 4, 2],
  ['260', [13, 13, 13, 13], 4, 2],
])('an account of %s has at most %o digits', (bancos, contas, agencia, dvConta, tipo = { tipoConta: '1' }) => {
  for (const exercicio of exercicios) {
    /** Which of its numbers are too long if each has that many digits more. */
    const longos = (codigo: string, mais: number) => {
      const uns = (digitos: number) => '1'.repeat(digitos + mais);
      // The four lengths stand for 2018, 2019, 2020 and 2021, and later years stay on the last:
      // 2023 gives index 5, cut to 3. For bank 047 that means 10 digits in 2020 and 8 from 2021
      // on.
      const numeros = { conta: uns(contas[Math.min(exercicio - 2018, 3)]), agencia: uns(agencia), dvConta: uns(dvConta) };
      const erros = banco(exercicio, restituir, { banco: codigo, ...tipo, ...numeros });
      // Numbers made of ones need not have a valid check digit, so errors other than those about
      // length or pattern are ignored. The set keeps a field once even if several rules complain
      // about it.
      return new Set(erros.filter((erro) => /maxLength|pattern|Tamanho/.test(erro)).map((erro) => erro.split(':')[0]));
    };
    for (const codigo of bancos.split(' ')) {
      expect([exercicio, codigo, longos(codigo, 0)]).toEqual([exercicio, codigo, new Set()]);
      // With the line above this pins the exact maximum: the stated lengths pass, and one digit
      // more fails in all three fields. The exercise and the code are in the compared arrays to
      // show which pair failed.
      expect([exercicio, codigo, longos(codigo, 1)]).toEqual([exercicio, codigo, new Set(['agencia', 'conta', 'dvConta'])]);
    }
  }
});

// Pairs of rows stand one minute apart on either side of a deadline. After it the first quota is
// refused at 100,00, but at 99,99 it is still accepted. In 2021 the deadline comes into play with
// dataInicioCota; without it the same moment is accepted.
it.each<[string, number, string, Registro, boolean]>([
  ['2018-03-31T23:59', 2018, '100,00', {}, true],
  ['2018-04-01T00:00', 2018, '100,00', {}, false],
  ['2018-04-01T00:00', 2018, '99,99', {}, true],
  ['2020-06-10T23:59', 2020, '100,00', {}, true],
  ['2020-06-11T00:00', 2020, '100,00', {}, false],
  ['2021-05-31T23:59', 2021, '100,00', { dataInicioCota: '31/05/' }, true],
  ['2021-06-01T00:00', 2021, '100,00', { dataInicioCota: '31/05/' }, false],
  ['2021-06-01T00:00', 2021, '100,00', {}, true],
])('at %s the debit of %i, of %s with %o, starts with the first quota: %s', (agora, exercicio, imposto, resto, aceito) => {
  // The explicit offset fixes the instant, whatever time zone the machine is in.
  vi.setSystemTime(new Date(`${agora}-03:00`));
  // 7 is the check digit that fits this branch and account, where the earlier table uses 8 to
  // fail, so the date is left as the one possible cause of an error.
  const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
  const naPrimeira = { ...conta, ...debito, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true, ...resto };
  const erros = aceito ? [] : ['debitoAutomaticoQuotaUnicaOuPrimeiraQuota: const'];
  expect(banco(exercicio, pagar(imposto), naPrimeira)).toEqual(erros);
});
