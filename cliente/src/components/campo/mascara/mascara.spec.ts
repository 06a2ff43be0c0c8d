import { maskitoTransform } from '@maskito/core';

import { Mascara, PropriedadeEsquema } from '@services/validacao/esquema';

import { mascarar, opcoesMascara, valorDigitado } from './mascara';
import { digitosDoValorColado } from './valor-monetario';

const CPF_CNPJ: Mascara = [
  { format: 'cpf', value: '999.999.999-99' },
  { format: 'cnpj', value: '99.999.999/9999-99' },
];

const digitar = (texto: string, mask: Mascara, resto: PropriedadeEsquema = {}) =>
  maskitoTransform(texto, opcoesMascara({ ...resto, ui: { mask } })!);

describe('mascara', () => {
  it.each([
    ['currency', '5', '0,05'],
    ['currency', '123456', '1.234,56'],
    ['currency', '0', '0,00'],
    ['currency', '0,0', ''],
    ['currency', '99999999999999999', '999.999.999.999.999,99'],
    ['currency:1', '12', '12'],
    ['currency:1', '12,55', '12,5'],
    ['currency:1', '1200', '1.200'],
    ['currency:1', ',5', '0,5'],
    ['currency:showSignal', '1.234,56-', '-1.234,56'],
    ['currency:showSignal', '-1.234,56-', '1.234,56'],
    ['99/99/9999', '05111980', '05/11/1980'],
    ['S.SSS.SSS-S', 'ab12cd34', 'a.b12.cd3-4'],
    [CPF_CNPJ, '52998224725', '529.982.247-25'],
    [CPF_CNPJ, '11222333000181', '11.222.333/0001-81'],
  ])('%s turns what is typed, %s, into %s', (mascara, digitado, texto) => expect(digitar(digitado, mascara)).toBe(texto));

  it('keeps to the variant that the record asks for', () => {
    expect(digitar('11222333', CPF_CNPJ, { format: 'cnpj' })).toBe('11.222.333');
  });

  it.each([
    ['currency:1', '12', '12,0'],
    ['currency:1', '1.200,', '1.200,0'],
    ['currency:1', '0,5', '0,5'],
    ['currency:1', '12.55', '12,5'],
    ['currency:1', '1.250', '1.250,0'],
    ['currency:1', '', ''],
    ['currency', '12,00', '12,00'],
  ])('%s keeps %s as %s', (mask, texto, valor) => expect(valorDigitado(texto, { ui: { mask } })).toBe(valor));

  it('shows a stored number with its points and leaves amounts alone', () => {
    expect(mascarar('52998224725', { ui: { mask: '999.999.999-99' } })).toBe('529.982.247-25');
    expect(mascarar('1.234,56', { ui: { mask: 'currency' } })).toBe('1.234,56');
  });
});

it.each([
  ['1500', '150000'],
  ['1.500', '150000'],
  ['R$ 1.234,56', '123456'],
  ['1,234.5', '123450'],
  ['12.3456', undefined],
  ['abc', undefined],
])('reads the pasted amount %s as the cents %s', (texto, centavos) => expect(digitosDoValorColado(texto)).toBe(centavos));
