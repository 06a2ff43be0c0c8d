import { expect, it } from 'vitest';

import { bancos, bancos2021 } from './bancos-functions';

const digitosAceitos = (regras: typeof bancos, banco: string, conta: string, agencia = '', resto = {}) =>
  [...'0123456789XxPp'].filter((dvConta) => regras[banco]({ conta, agencia, dvConta, ...resto })).join('');

it.each([
  ['001', '6', '', 'Xx'],
  ['237', '6', '', '0Pp'],
  ['341', '12345', '1234', '1'],
  ['033', '12345678', '1234', '4'],
  ['104', '00112345678', '1234', '2'],
  // A digit more than the rule has weights for fits no check digit.
  ['037', '12345678901234567', '', ''],
])('bank %s, account %s, branch %s takes the check digit "%s"', (banco, conta, agencia, aceitos) => {
  expect(digitosAceitos(bancos, banco, conta, agencia)).toBe(aceitos);
});

it('reads some branches under another number', () => {
  expect(digitosAceitos(bancos, '004', '12345', '16')).toBe(digitosAceitos(bancos, '004', '12345', '000'));
  expect(digitosAceitos(bancos, '004', '12345', '65')).not.toBe('');
});

it('tells the account kinds of bank 104 apart from 2021 on', () => {
  const antiga = { operacao: '001', tipoContaCaixa: '0' };
  expect(digitosAceitos(bancos2021, '104', '12345678', '1234', antiga)).toBe('2');
  expect(digitosAceitos(bancos2021, '104', '1234567890', '1234', { tipoContaCaixa: '1' })).toBe('');
  expect(digitosAceitos(bancos2021, '104', '123456789', '1234', { tipoContaCaixa: '1' })).toHaveLength(1);
});
