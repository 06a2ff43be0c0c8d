/*
 * Runs a table of written shapes through the patterns of `formats`. A row gives a format's name,
 * the texts it must accept and the texts it must refuse. Only the shape counts: 31/02/2020 is
 * accepted as a date, but not with a line break after it.
 */
import { expect, it } from 'vitest';

import { formats } from './formats';

it.each<[keyof typeof formats, string[], string[]]>([
  ['data', ['31/02/2020'], ['1/02/2020', '31/02/2020\n']],
  ['cpf', ['123.456.789-09', '12345678909', ''], ['1234-5678909', '1234567890', '1234567890a']],
  ['cnpj', ['11.222.333/0001-81', '11222333000181'], ['1122233300018']],
  ['valorMonetario', ['0,00', '1.234,56', '-1.234,56'], ['1234,56', '1.234,5', '1.234', '1,234.56']],
  ['valorSemSinal', ['0,00', '1.234,56'], ['-1.234,56', '1234,56']],
  ['area', ['12,5', '1.000,5'], ['12,50']],
  ['numeroMeses', ['12,5'], ['1.000,5', '12,50']],
  ['nit', ['123.45678.90-0'], ['12345678900']],
  ['renavam', ['123456789', '12345678901'], ['12345678', '123456789012', '123.456789']],
  ['cib', ['a.bc1.234-J', 'ABC1234J'], ['ABC12345J']],
  ['nup', ['12345.123456/1234-54'], ['12345123456123454']],
  ['customEmail', ['ab@cd.com', 'a.b@mail.gov.br'], ['a@cd.com', 'a..b@cd.com', 'ab@cd.technical', 'a,b@cd.com']],
])('%s', (formato, aceitos, recusados) => {
  // Filtering leaves the texts that went the wrong way, so a failure prints them.
  expect(aceitos.filter((texto) => !formats[formato].test(texto))).toEqual([]);
  expect(recusados.filter((texto) => formats[formato].test(texto))).toEqual([]);
});
