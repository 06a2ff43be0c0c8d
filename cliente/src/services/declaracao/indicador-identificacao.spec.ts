/*
 * Checks the percentage that indicadorIdentificacao gives for handmade errors, with a stub in
 * place of the validator. The three schemas fix how many fields count, so each expected number can
 * be reckoned by hand.
 */
import { ErroEsquema, Esquema } from '@services/validacao/esquema';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { Declaracao } from './declaracao';
import { indicadorIdentificacao } from './indicador-identificacao';

/**
 * At home 3 + 3 = 6 fields count, abroad 3 + 1 = 4. The years lie before the exercise 2023 of the
 * tests, so the nearest earlier schema has to be found.
 */
const esquemas: Record<string, Esquema> = {
  'identificacao-2021': { required: ['nome', 'email', 'telefone'] },
  'enderecoBrasil-2018': { required: ['cep', 'numero', 'bairro'] },
  'enderecoExterior-2018': { required: ['pais'] },
};
const validador = { getSchema: (nome: string) => esquemas[nome] } as VigiloValidator;

const falta = (missingProperty: string, dataPath = '.identificacao') =>
  ({ keyword: 'required', dataPath, params: { missingProperty } }) as unknown as ErroEsquema;
const padrao = (dataPath: string) => ({ keyword: 'pattern', dataPath }) as ErroEsquema;

describe('indicadorIdentificacao', () => {
  // One fault in six leaves 5/6, or 83. The occupation joins as a seventh field and is itself at
  // fault: 6/7, or 86. Errors under ".bens" don't count.
  it.each([
    ['100', 'no error', false, []],
    ['83', 'one of six fields missing', false, [falta('cep', ".identificacao['enderecoBrasil']")]],
    ['75', 'one of four abroad', true, [falta('pais', ".identificacao['enderecoExterior']")]],
    ['83', 'a malformed postcode', false, [padrao(".identificacao['enderecoBrasil'].cep")]],
    ['100', "an asset's malformed postcode", false, Array(9).fill(padrao('.bens[0].cep'))],
    ['0', 'more errors than fields', false, Array(9).fill(falta('nome'))],
    [
      '86',
      'an occupation that the rules miss',
      false,
      [{ ...falta('x'), data: { customDataPath: '.identificacao.ocupacaoPrincipal' } }],
    ],
  ] as const)('is %s with %s', (esperado, _, exterior, erros) => {
    const endereco = exterior ? { enderecoExterior: {} } : { enderecoBrasil: {} };
    const declaracao = { exercicio: 2023, identificacao: { exterior, ...endereco } } as Declaracao;
    expect(indicadorIdentificacao(declaracao, erros as ErroEsquema[], validador)).toBe(esperado);
  });

  // No error reports the absent address, so its three fields count as missing: 3 of 6.
  it('misses all of an address that nobody has begun', () => {
    expect(indicadorIdentificacao({ exercicio: 2023, identificacao: {} } as Declaracao, [], validador)).toBe('50');
  });
});
