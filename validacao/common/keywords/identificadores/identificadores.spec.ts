/*
 * Runs the identifier keywords against texts they must accept and texts they must refuse, calling
 * each one directly with an empty context instead of through a schema.
 */
import { expect, it } from 'vitest';

import { identificadores } from '.';

/**
 * The strict comparison matters: some keywords answer a failure with a list of errors, which is
 * truthy.
 */
const valido = (palavra: string, texto: string) =>
  identificadores[palavra](true, {})(texto, { rootObject: {}, currentObject: {}, dataPath: '.x', propertyName: 'x' }) === true;

// For example, 140116 is padded to 0000000140116: state 01, sum 11, remainder 0, so the first
// digit is 1 and the second 11 - 5 = 6.
it.each([
  [
    'validarCPF',
    ['123.456.789-09', '12345678909'],
    ['12345678900', '00000000191', '11111111111', '123456789091', '1234567890', 'abc'],
  ],
  ['validarCNPJ', ['11.222.333/0001-81'], ['11.222.333/0001-82', '11111111000191', '112223330001811', '1122233300018']],
  ['validarNitPisPasep', ['123.45678.90-0'], ['123.45678.90-1', '000.00000.00-0', '1234567890']],
  ['validarRENAVAM', ['12345678900', '00000000000'], ['12345678901', '123456789000']],
  ['validarNIRF', ['1.234.567-9'], ['1.234.567-8', '00000000', '1234567', '12345679x']],
  ['validarCIB', ['ABC1234J', 'abc.123.4-j', '12345679'], ['ABC1234K', 'UBC1234J', '12345678', 'ABC12345J']],
  ['validarRecibo', ['123456789091', '12345678909'], ['123456789090', '000000000000']],
  [
    'validarTituloEleitor',
    ['0000000140116', '00000 0014 0507', '140116', '  '],
    ['0000000140117', '0000000140016', '0000000142916', '00000001401x6'],
  ],
  ['validarProcessoDigital', ['12345.123456/1234-54'], ['12345.123456/1234-55', '00000.000000/0000-11']],
])('%s', (palavra, validos, invalidos) => {
  // Filtering makes a failed assertion show the offending texts.
  expect(validos.filter((texto) => !valido(palavra, texto))).toEqual([]);
  expect(invalidos.filter((texto) => valido(palavra, texto))).toEqual([]);
});
