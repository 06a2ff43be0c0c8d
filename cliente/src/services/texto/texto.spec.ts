/*
 * Checks the text and money helpers at their edges, such as nested empty members and amounts too
 * fine for floating point.
 */
import { formatarDinheiro, lerDinheiro } from './dinheiro';
import { removeAccents, removeEmptyStrings } from './texto';

it('leaves out empty texts at any depth and keeps the places of a list', () => {
  const ficha = removeEmptyStrings({ a: '', b: ' ', c: { d: '', e: 0 }, f: ['', 'x'], g: null });
  expect(JSON.stringify(ficha)).toBe('{"b":" ","c":{"e":0},"f":[null,"x"],"g":null}');
});

it('finds accented words by their plain letters', () => {
  expect(removeAccents('Ação × Ñandú')).toBe('Acao O Nandu');
});

it('writes and reads money without losing a cent', () => {
  // In cents the last amount is 2^53 + 1, which a double cannot hold: going through one would end
  // in 94 cents.
  expect(['0', '-1234.5', '90071992547409.93'].map((valor) => formatarDinheiro(valor))).toEqual([
    '0,00',
    '-1.234,50',
    '90.071.992.547.409,93',
  ]);
  expect(lerDinheiro('1.234,56').plus(lerDinheiro('')).toString()).toBe('1234.56');
});
