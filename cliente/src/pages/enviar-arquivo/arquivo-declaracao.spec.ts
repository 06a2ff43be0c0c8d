/*
 * Checks names against one CPF and the exercise 2023: case and surrounding text do not matter, but
 * another CPF, exercise, letter or extension fails.
 */
import { validarNomeArquivo } from './arquivo-declaracao';

it.each([
  ['12345678909-ZEFO-A-2023-2022-ORIGI.DEC', true],
  ['12345678909-ZEFO-A-2023-2022-RETIF (1).DEC', true],
  ['cópia de 12345678909-zefo-e-2023-1999-retif.dbk (1)', true],
  ['12345678909-ZEFO-A-2022-2021-ORIGI.DEC', false],
  ['98765432100-ZEFO-A-2023-2022-ORIGI.DEC', false],
  ['12345678909-ZEFO-X-2023-2022-ORIGI.DEC', false],
  ['12345678909-ZEFO-A-2023-2022-ORIGI.REC', false],
])('%s: %s', (nome, esperado) => expect(validarNomeArquivo(nome, '123.456.789-09', 2023)).toBe(esperado));
