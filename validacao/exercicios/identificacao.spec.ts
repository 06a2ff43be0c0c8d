/*
 * Alters the identification of a sample declaration and compares the errors of the whole
 * declaration, so a side effect elsewhere would fail the row too. A row names the exercise because
 * several rules depend on the year, and the same change can be valid in one and refused in the
 * next.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendencias } from '../exemplos/pendencias';

const exterior = { logradouro: 'Rua Augusta', pais: '607', codExt: '123', cidade: 'Lisboa' };

/**
 * Returns a callback that moves the taxpayer abroad: the Brazilian address goes, and a fresh copy
 * of the valid foreign one comes in with the row's members over it, leaving the shared constant as
 * it was.
 */
const comExterior = (campos: Registro) => (identificacao: Registro) => {
  delete identificacao['enderecoBrasil'];
  identificacao['exterior'] = true;
  identificacao['enderecoExterior'] = { ...exterior, ...campos };
};

// At least one address is needed, and both together are accepted. The taxpayer's own CPF as
// attorney passes in 2018 and is refused in 2019. The process number is an unknown member in 2021,
// while in 2022 nature 62 requires it. An attorney whose lookup gave no answer (null) raises
// nothing.
it.each<[string, number, (identificacao: Registro) => void, string[]]>([
  ['no address', 2022, (i) => delete i['enderecoBrasil'], ['.identificacao: patternRequired']],
  ['both addresses', 2022, (i) => (i['enderecoExterior'] = exterior), []],
  [
    'an unsaid occupation',
    2018,
    (i) => (i['naturezaOcupacao'] = i['ocupacaoPrincipal'] = ''),
    ['.identificacao.naturezaOcupacao: required', '.identificacao.ocupacaoPrincipal: validarObrigatoriedadeOcupacaoPrincipal'],
  ],
  [
    'an estate',
    2022,
    (i) => Object.assign(i, { naturezaOcupacao: '81', ocupacaoPrincipal: '' }),
    ['.identificacao.naturezaOcupacao: avisoNaturezaOcupacaoEspolio'],
  ],
  [
    'a serious illness',
    2020,
    (i) => (i['portadorDoencaGrave'] = true),
    ['.identificacao.portadorDoencaGrave: avisoPortadorDoencaGrave'],
  ],
  [
    'a pensioner without process number',
    2022,
    (i) => (i['naturezaOcupacao'] = '62'),
    ['.identificacao.naturezaOcupacao: avisoNaturezaOcupacao', '.identificacao.processoDigital: required'],
  ],
  [
    'a process number before its time',
    2021,
    (i) => (i['processoDigital'] = '12345.123456/1234-54'),
    ['.identificacao: additionalProperties'],
  ],
  [
    'a postcode that was never found',
    2022,
    (i) => (i['enderecoBrasil'].siglaUF = ''),
    [".identificacao['enderecoBrasil'].cep: requiredFields"],
  ],
  [
    'phone numbers',
    2022,
    (i) => Object.assign(i['enderecoBrasil'], { telefoneBrasil: '61 3333-4444', celular: '(61) 93333-4444' }),
    [".identificacao['enderecoBrasil'].telefoneBrasil: pattern"],
  ],
  ['an address abroad in Brazil', 2019, comExterior({ pais: '105' }), [".identificacao['enderecoExterior'].pais: not"]],
  ['the taxpayer as attorney', 2018, comExterior({ cpfProcurador: '284.617.035-53' }), []],
  [
    'the taxpayer as attorney',
    2019,
    comExterior({ cpfProcurador: '284.617.035-53' }),
    [".identificacao['enderecoExterior'].cpfProcurador: not"],
  ],
  [
    'an attorney unknown to the registry',
    2022,
    comExterior({ cpfProcurador: '948.260.571-30', isMia: false, situacaoCadastral: '5' }),
    [
      ".identificacao['enderecoExterior'].cpfProcurador: cpfCanceladoOuNulo",
      ".identificacao['enderecoExterior'].cpfProcurador: cpfNaoExiste",
    ],
  ],
  ['an attorney nobody looked up', 2022, comExterior({ cpfProcurador: '948.260.571-30', isMia: null }), []],
])('%s in %i', (_caso, exercicio, alterar, esperado) => {
  // Both sides must be in sorted order, so rows with two errors list them alphabetically.
  expect(pendencias(exercicio, (d) => alterar(d['identificacao'])).sort()).toEqual(esperado);
});
