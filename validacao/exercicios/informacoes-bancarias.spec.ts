import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendencias } from '../exemplos/pendencias';

const pagar = (impostoPagar: string) => ({ impostoPagar, impostoRestituir: '0,00' });
const restituir = { impostoPagar: '0,00', impostoRestituir: '0,01' };
const umaQuota = { quotas: '1', debitoAutomatico: false };

/** What a declaration with that result is told about its bank information. */
const banco = (exercicio: number, completa: Registro, informacoesBancarias: Registro) =>
  pendencias(exercicio, (d) => Object.assign(d, { informacoesBancarias, resumo: { completa } }))
    .filter((erro) => erro.startsWith('.informacoesBancarias.'))
    .map((erro) => erro.replace('.informacoesBancarias.', ''));

beforeEach(() => vi.useFakeTimers({ now: new Date('2019-03-31T23:59-03:00') }));
afterEach(() => vi.useRealTimers());

it.each<[number, Registro, Registro, string[]]>([
  [2022, pagar('9,99'), {}, []],
  // The quotas of a former result, which nobody sees any more.
  [2022, pagar('9,99'), { ...umaQuota, quotas: '2' }, []],
  [2022, pagar('10,00'), {}, ['debitoAutomatico: required', 'quotas: required']],
  [2018, restituir, {}, ['banco: required', 'agencia: required', 'conta: required', 'dvConta: required']],
  [2021, restituir, {}, ['banco: required', 'agencia: required', 'conta: required', 'tipoConta: required']],
  [2021, restituir, { tipoConta: '4' }, ['tipoConta: enum', 'banco: required', 'agencia: required', 'conta: required']],
  [2022, restituir, { tipoConta: '4' }, []],
  [2023, restituir, { tipoConta: '4' }, []],
  // Each quota is at least 50,00, and below 100,00 there is only one.
  [2022, pagar('99,99'), { ...umaQuota, quotas: '2' }, ['quotas: validarNumeroQuotas']],
  [2022, pagar('149,99'), { ...umaQuota, quotas: '2' }, []],
  [2022, pagar('149,99'), { ...umaQuota, quotas: '3' }, ['quotas: validarNumeroQuotas']],
  [2022, pagar('5.000,00'), { ...umaQuota, quotas: '8' }, []],
  // Operation codes belong to one bank.
  [2019, pagar('0,00'), { banco: '104' }, ['operacao: required']],
  [2019, pagar('0,00'), { banco: '237', operacao: '001' }, ['operacao: prohibited']],
  [2021, pagar('0,00'), { banco: '237', tipoContaCaixa: '0' }, ['tipoContaCaixa: prohibited']],
  [2021, pagar('0,00'), { banco: '104', tipoContaCaixa: '1', operacao: '001' }, ['operacao: prohibited']],
  [2021, pagar('0,00'), { banco: '104', tipoConta: '1' }, ['tipoContaCaixa: required', 'dvConta: required']],
  // The length of an account number goes by bank and year, from 2021 on also by result and kind.
  [2018, pagar('0,00'), { banco: '104', conta: '12345678901' }, []],
  [2019, pagar('0,00'), { banco: '104', operacao: '001', conta: '123456789' }, ['conta: maxLength']],
  [2020, pagar('0,00'), { banco: '104', operacao: '001', conta: '1234567890' }, []],
  [2021, pagar('50,00'), { ...umaQuota, banco: '001', conta: '123456789012' }, ['conta: validarTamanhoConta']],
  [2021, restituir, { banco: '260', agencia: '1', tipoConta: '3', conta: '1'.repeat(20), dvConta: '12' }, []],
  [
    2021,
    restituir,
    { banco: '001', agencia: '1', tipoConta: '2', conta: '1234567890', dvConta: '1' },
    ['conta: validarTamanhoConta'],
  ],
  [2018, pagar('0,00'), { banco: '001', agencia: '3402', conta: '28415', dvConta: '8' }, ['dvConta: validarDvContaBancaria']],
  [
    2021,
    pagar('0,00'),
    { banco: '001', agencia: '3402', conta: '28415', dvConta: '8' },
    ['dvConta: validarDvContaBancaria-2021'],
  ],
])('%i with %o and %o', (exercicio, completa, informacoes, esperado) => {
  expect(banco(exercicio, completa, informacoes)).toEqual(esperado);
});

it('lets the automatic debit start with the first quota until its deadline', () => {
  const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
  const debito = { ...conta, quotas: '1', debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true };
  const erro = ['debitoAutomaticoQuotaUnicaOuPrimeiraQuota: const'];
  expect(banco(2019, pagar('100,00'), debito)).toEqual([]);
  vi.setSystemTime(new Date('2019-04-01T00:00-03:00'));
  expect(banco(2019, pagar('100,00'), debito)).toEqual(erro);
  expect(banco(2019, pagar('99,99'), debito)).toEqual([]);
  vi.setSystemTime(new Date('2021-06-01T00:00-03:00'));
  expect(banco(2021, pagar('100,00'), { ...debito, dataInicioCota: '31/05/' })).toEqual(erro);
  expect(banco(2021, pagar('100,00'), debito)).toEqual([]);
});
