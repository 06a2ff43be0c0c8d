/*
 * Exercises the general keywords directly, without a schema validator. `verificar` builds the
 * check from the schema value, runs it on a datum in a made-up context and brings the outcome down
 * to a list of error names. One table covers the keywords with simple outcomes; the tests after it
 * cover those where the kind or number of errors matters.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../../tipos';
import { geral } from '.';

const exercicio = { $data: '/exercicio' };
/**
 * The filter's id comes from the record under test: `idTerceiro` '1' finds CPF 'A'. When the
 * record has no `idTerceiro`, the reference stays unresolved and matches nobody.
 */
const cpfDoTerceiro = { collection: { $data: '/terceiros' }, filter: { id: { $data: './idTerceiro' } }, field: 'cpf' };
/**
 * The two birth dates lie one day apart around the limit of 65: on 31 December 2017 the dependant
 * is 65 and the taxpayer still 64.
 */
const declaracao = {
  exercicio: '2018',
  dataNascimento: '01/01/1953',
  identificacao: { ocupacaoPrincipal: '225' },
  terceiros: [
    { id: '1', tipo: 'Dependente', cpf: 'A', dataNascimento: '31/12/1952' },
    { id: '2', tipo: 'Alimentando', cpf: 'B' },
  ],
};

/** The errors of a keyword with that value on a datum of the record: none when it passes. */
function verificar(palavra: string, valor: unknown, dado: unknown, registro: Registro = {}): string[] {
  const contexto = { rootObject: declaracao, currentObject: registro, dataPath: '.bens[2]', propertyName: 'campo' };
  const resultado = geral[palavra](valor, { id: 'bemDireito' })(dado, contexto);
  // A check answers true, false or a list of errors. A bare false stands for one error named after
  // the keyword itself.
  return resultado === true ? [] : resultado === false ? [palavra] : resultado.map(({ keyword }) => keyword);
}

// A row holds the keyword, its schema value, the cases that pass and the cases that fail. A case
// is the datum, followed by the record around it where the keyword reads one. Impossible dates
// such as 31/02/2018 stand among the passing cases of the year limits, because those leave them to
// `dataValida`.
it.each<[string, unknown, [unknown, Registro?][], [unknown, Registro?][]]>([
  ['valorMonetarioMaiorQue', { valor: '9,99' }, [['10,00']], [['9,99'], ['abc']]],
  ['valorMonetarioMaiorQue', { valorReferencia: { $data: './pago' } }, [['2,00', { pago: '1,00' }]], [['2,00']]],
  [
    'valorMonetarioMenorQue',
    { valorReferencia: { $data: './pago' } },
    [['1,00', { pago: '1,00' }], ['9,00']],
    [['1,01', { pago: '1,00' }]],
  ],
  ['multiploDe', { valor: '189,59' }, [['379,18'], ['1.327.130,00'], ['abc']], [['1.000.000,00']]],
  ['anoAnterior', { $anoBase: '/exercicio', anoExercicio: true }, [['31/12/2017'], ['31/02/2018']], [['01/01/2018']]],
  ['dataAnteriorExercicio', { anoExercicio: exercicio }, [['31/12/2017'], ['31/02/2018']], [['01/01/2018']]],
  ['idadeMaiorIgualQue', { idade: '65', anoExercicio: exercicio, dataNascimento: { $data: '/dataNascimento' } }, [], [['T']]],
  [
    'idadeMaiorIgualQue',
    { idade: '65', anoExercicio: exercicio, dataNascimento: { '$data-ref': { ...cpfDoTerceiro, field: 'dataNascimento' } } },
    [
      ['D', { idTerceiro: '1' }],
      ['D', { idTerceiro: '9' }],
    ],
    [],
  ],
  ['constante', { not: true, '$data-ref': cpfDoTerceiro }, [['B', { idTerceiro: '1' }], ['A']], [['A', { idTerceiro: '1' }]]],
  ['diferenteDe', { lista: { $data: '/terceiros' }, nomeCampo: 'cpf', filtro: { tipo: 'Dependente' } }, [['B']], [['A']]],
  [
    'diferenteDe',
    { lista: { $data: '/terceiros' }, nomeCampo: 'cpf', filtro: { id: { $data: './idTerceiro' } } },
    [['B', { idTerceiro: '1' }], ['B']],
    [['B', { idTerceiro: '2' }]],
  ],
  [
    'propriedadeDeclaracaoPertence',
    [{ pointerNomePropriedade: { $data: '/identificacao/ocupacaoPrincipal' }, listaValores: ['225'] }],
    [['x']],
    [],
  ],
  ['propriedadeObjetoPaiPertence', [{ nomePropriedade: 'pais', listaValores: ['105'] }], [['x', { pais: '105' }]], [['x']]],
])('%s %j', (palavra, valor, passam, falham) => {
  expect(passam.filter(([dado, registro]) => verificar(palavra, valor, dado, registro).length > 0)).toEqual([]);
  // The first error must bear the keyword's name; a case that passes has no first error and so is
  // listed as well.
  expect(falham.filter(([dado, registro]) => verificar(palavra, valor, dado, registro)[0] !== palavra)).toEqual([]);
});

// The text "0,00" satisfies the first keyword and not the second, while a record without either
// field fails even the first.
it('counts amounts: zero is one of the first kind only', () => {
  const campos = { campos: ['a', 'b'], customDataPath: 'x' };
  expect(verificar('peloMenosUmValorMonetarioMaiorIgualZero', campos, { a: '0,00' })).toEqual([]);
  expect(verificar('peloMenosUmValorMonetarioMaiorQueZero', campos, { a: '0,00' })).toHaveLength(1);
  expect(verificar('peloMenosUmValorMonetarioMaiorIgualZero', campos, {})).toHaveLength(1);
});

// Only the absent `d` is missing for `requerido`, and `proibido` objects to the other three:
// presence counts, not truthiness.
it('takes null, false and 0 for values', () => {
  const registro = { a: null, b: false, c: 0 };
  expect(verificar('requerido', ['a', 'b', 'c', 'd'], registro)).toEqual(['requerido']);
  expect(verificar('proibido', ['a', 'b', 'c', 'd'], registro)).toHaveLength(3);
});

// Fifteen parts are the most allowed. Spaces at the ends add none, but a doubled space inside
// makes a sixteenth. In the last name two parts of 21 letters give a single error, listed after
// the one for the digit.
it('reads names part by part', () => {
  const nome = (texto: string) => verificar('nomeValido', true, texto);
  expect(nome(' A B C D E F G H I J K L M N O ')).toEqual([]);
  expect(nome('A  B C D E F G H I J K L M N O')).toEqual(['nomeComMaisDe15Partes']);
  expect(nome(`${'A'.repeat(21)} ${'B'.repeat(21)} 2`)).toEqual(['nomeComAlgarismos', 'parteComMaisDe20Caracteres']);
});
