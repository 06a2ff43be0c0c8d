/*
 * Checks the bank rules by trying a fixed set of check digits on an account and comparing all that
 * pass, so a rule that accepts too much fails like one that accepts too little. The table of cases
 * covers `bancos`; the later tests cover translated branches and what `bancos2021` changes for
 * bank 104.
 */
import { expect, it } from 'vitest';

import { bancos, bancos2021 } from './bancos-functions';

/**
 * Joins the accepted characters in the order tried; an empty string means that none fits. `resto`
 * brings in the fields that only bank 104 reads.
 */
const digitosAceitos = (regras: typeof bancos, banco: string, conta: string, agencia = '', resto = {}) =>
  [...'0123456789XxPp'].filter((dvConta) => regras[banco]({ conta, agencia, dvConta, ...resto })).join('');

it.each([
  ['001', '98765432198', '', '4'],
  ['001', '6', '', 'Xx'],
  ['003', '987654', '123', '5'],
  ['004', '98765', '119', '9'],
  ['021', '987654321', '', '7'],
  ['033', '98765432198', '1234', '4'],
  ['033', '12345678', '1234', '4'],
  ['037', '987654321', '', '6'],
  ['041', '987654321', '', '4'],
  ['041', '6', '', '6'],
  ['047', '98765432', '14', '0'],
  ['070', '987654321', '', '6'],
  ['104', '98765432198', '1234', '0'],
  ['104', '00112345678', '1234', '2'],
  ['237', '9876543', '', '3'],
  ['237', '6', '', '0Pp'],
  ['341', '98765', '1234', '7'],
  ['341', '12345', '1234', '1'],
  ['389', '98765432', '1234', '8'],
  ['399', '987654', '1234', '5'],
  ['422', '987654', '123', '5'],
  ['422', '6', '123', '0'],
  ['422', '14', '123', '1'],
  ['745', '9876543', '', '4'],
  ['756', '987654321', '', '0'],
  // A digit more than the rule has weights for fits no check digit.
  ['037', '12345678901234567', '', ''],
])('bank %s, account %s, branch %s takes the check digit "%s"', (banco, conta, agencia, aceitos) => {
  expect(digitosAceitos(bancos, banco, conta, agencia)).toBe(aceitos);
});

it('reads some branches under another number', () => {
  // Branch 16 is filled to 016 before it is looked up.
  expect(digitosAceitos(bancos, '004', '12345', '16')).toBe(digitosAceitos(bancos, '004', '12345', '000'));
  expect(digitosAceitos(bancos, '004', '12345', '65')).not.toBe('');
});

it('tells the account kinds of bank 104 apart from 2021 on', () => {
  const antiga = { operacao: '001', tipoContaCaixa: '0' };
  // Reads 1234, 001 and 12345678 in a row, the same digits as account 00112345678 in the table
  // above.
  expect(digitosAceitos(bancos2021, '104', '12345678', '1234', antiga)).toBe('2');
  // Ten digits are one more than this kind has weights for.
  expect(digitosAceitos(bancos2021, '104', '1234567890', '1234', { tipoContaCaixa: '1' })).toBe('');
  expect(digitosAceitos(bancos2021, '104', '123456789', '1234', { tipoContaCaixa: '1' })).toBe('7');
  expect(digitosAceitos(bancos2021, '104', '98765432198', '1234')).toBe('4');
});
