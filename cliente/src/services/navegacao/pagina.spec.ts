/*
 * Checks that a name inherited from `Object.prototype` reads as a parameter nobody handed over.
 */
import { ParametrosPagina } from './pagina';

describe('ParametrosPagina', () => {
  it('answers own values only', () => {
    const parametros = new ParametrosPagina({ a: 1 });
    expect([parametros.get('a'), parametros.get('constructor')]).toEqual([1, undefined]);
  });
});
