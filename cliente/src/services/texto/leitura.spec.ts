import { lerNumero } from './leitura';

const RECUSADO = undefined;

it.each<[string, string | undefined]>([
  ['1500', '1.500,00'],
  ['1.500,5', '1.500,50'],
  ['1,234.56', '1.234,56'],
  ['R$\u00a01.234,56\r\n', '1.234,56'],
  ['\u202d+1.234,56\u202c', '1.234,56'],
  ['01,00', '1,00'],
  [',5', '0,50'],
  // A separator parts thousands where three figures follow, and else begins the cents.
  ['1.250', '1.250,00'],
  ['1.250.000', '1.250.000,00'],
  ['1500.', '1.500,00'],
  ['1500.5', '1.500,50'],
  ['1500.500', '1.500,50'],
  ['0.500', '0,50'],
  ['0.000,00', '0,00'],
  // Losses.
  ['-1.234,56', '-1.234,56'],
  ['R$ −1.234,56', '-1.234,56'],
  ['(1.234,56)', '-1.234,56'],
  ['R$ \u00AD1.234,56', '-1.234,56'],
  ['1.234,56 -', '-1.234,56'],
  ['-0,00', '0,00'],
  // Two amounts are none: nobody knows which is meant.
  ['300,00\t0,00', RECUSADO],
  ['12.345,67 0,00', RECUSADO],
  ['1 250,00', RECUSADO],
  ['100 -200', RECUSADO],
  ['R$ 100 R$ 200', RECUSADO],
  // Parts of a cent, and what is no number.
  ['0.125', RECUSADO],
  ['1.234,567', RECUSADO],
  ['R$ 36,500', RECUSADO],
  ['5,217', RECUSADO],
  ['12.3456', RECUSADO],
  ['1.2.3', RECUSADO],
  ['13º salário', RECUSADO],
  ['2 mil', RECUSADO],
  ['1.240,00 D', RECUSADO],
  ['-', RECUSADO],
  ['', RECUSADO],
])('reads %j as %s', (texto, valor) => expect(lerNumero(texto, { casas: 2, comSinal: true })).toBe(valor));

it.each([
  ['120 m2', '120,0'],
  ['1.200,55 m²', '1.200,5'],
  ['0.500', '0,5'],
  ['96,456 m²', '96,4'],
  ['-3,5', '3,5'],
])('reads %j with one decimal and without a sign as %s', (texto, valor) => expect(lerNumero(texto, { casas: 1 })).toBe(valor));
