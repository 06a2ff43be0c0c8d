/*
 * Checks one month of variable income by spreading each row's fields over a valid record and
 * comparing the whole list of problems, which has to be the same in 2021 and 2023.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';

const fundos = { tipo: 'RendaVariavel', mes: 'MAR', rendaVariavelDe: 'T', tipoOcorrencia: 'Imobiliario' };

// A loss is a valid amount, so -1.500,00 passes, while 1.234,5 fails for its single decimal.
it.each<[Registro, string[]]>([
  [{ ganhoPerdaImobiliario: '-1.500,00' }, []],
  [{ ganhoPerdaImobiliario: '1.234,5' }, ['ganhoPerdaImobiliario: format']],
  [{ rendaVariavelDe: 'D' }, ['idTerceiro: required']],
  [{ rendaVariavelDe: 'D', idTerceiro: '2' }, []],
  [{ mes: 'Jan', tipoOcorrencia: 'Comum' }, ['mes: enum', 'tipoOcorrencia: enum']],
  [{ rendimentoDe: 'T' }, [': additionalProperties']],
])('a month of variable income: %o', (campos, esperado) => {
  expect(pendenciasDe(2021, 'rendaVariavel', [{ ...fundos, ...campos }])).toEqual(esperado);
  expect(pendenciasDe(2023, 'rendaVariavel', [{ ...fundos, ...campos }])).toEqual(esperado);
});
