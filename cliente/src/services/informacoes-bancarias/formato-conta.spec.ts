/*
 * Checks how many characters an account number and its check digit may take, by exercise, bank and
 * kind of Caixa account, and that the limits for accounts among the assets start only in 2021.
 */
import { formatoConta, formatoContaBens } from './formato-conta';

const umDigito = { maxLength: 1, ui: { mask: '9' } };
const doisCaracteres = { maxLength: 2, ui: { mask: 'SS' } };

// Only the length of the sample account counts: '00112345678' has eleven characters, so 2018 must
// give a maxLength of 11.
it.each([
  // With its operation code in front.
  [2018, { banco: '104' }, '00112345678', undefined],
  [2018, { banco: '001' }, '1234567890123', undefined],
  [2019, { banco: '104' }, '12345678', undefined],
  [2020, { banco: '104' }, '12345678', undefined],
  [2020, { banco: '001' }, '1234567890123', undefined],
  [2021, { banco: '104', tipoContaCaixa: '0' }, '12345678', umDigito],
  [2021, { banco: '104', tipoContaCaixa: '1' }, '000577212345', umDigito],
  [2021, { banco: '001' }, '12345678901234567890', doisCaracteres],
  [2023, { banco: '104', tipoContaCaixa: '0' }, '12345678', umDigito],
  [2023, { banco: '001' }, '12345678901234567890', doisCaracteres],
])('in %i an account with %o can be typed to its last digit, as in %s', (exercicio, dados, conta, dvConta) => {
  // Without a check digit nothing is spread, so the result is the number's limit alone.
  expect(formatoConta(exercicio, dados)).toEqual({ conta: { maxLength: conta.length }, ...(dvConta && { dvConta }) });
});

it('drops no digit of a new account among the assets', () => {
  const conta = { banco: '104', tipoContaCaixa: '1' };
  expect([2020, 2021].map((exercicio) => formatoContaBens(exercicio, conta)['conta'])).toEqual([undefined, { maxLength: 12 }]);
});
