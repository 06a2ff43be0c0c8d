/*
 * Runs `ordenarRegistros` over one field, ascending and then by its default, descending.
 */
import { ordenarRegistros } from './listas';

// A missing value counts as '0'; amounts compare in cents, 5000 before 123456, codes as text.
it.each([
  ['amounts', 'valorPago', ['50,00', undefined, '1.234,56'], [undefined, '50,00', '1.234,56']],
  ['codes', 'codigo', ['11', '0401', undefined], [undefined, '0401', '11']],
])('sorts %s, those without one first', (_caso, campo, valores, esperado) => {
  const registros = valores.map((valor) => ({ [campo]: valor }));
  ordenarRegistros(registros, campo, 'asc');
  expect(registros.map((registro) => registro[campo])).toEqual(esperado);
  ordenarRegistros(registros, campo);
  expect(registros.map((registro) => registro[campo])).toEqual(esperado.toReversed());
});
