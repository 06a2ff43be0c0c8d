/*
 * Tests the registered schemas from two sides: some tests read their definitions, others run them
 * on data. Reading finds members nobody knows and references that leave an exercise; running calls
 * validate on small records or on whole declarations from exemplo. Both sides start from the names
 * taken once from schemaValidator when the module loads. The test that swaps values works on one
 * declaration in place, so it has to restore each member before it turns to the next.
 */
import { expect, it } from 'vitest';

import type { Esquema, Registro } from './common/tipos';
import { exemplo } from './exemplos';
import { esquemasPorExercicio } from './exercicios';
import { schemaValidator, validate } from './validate';

const anotacoes = new Set([
  ...['id', 'title', 'label', 'form', 'ui', 'options', 'relatedFields', 'showWhen', 'dynamicLabel', 'groupArray'],
  ...['removeAdditional', 'then', 'else'],
]);

/** Members of the schema and of those inside it that are neither rules nor annotations: the validator would pass over them. */
function desconhecidos(esquema: unknown): string[] {
  // Members a schema lacks arrive here as undefined and end the recursion, as boolean schemas do,
  // so the calls below need no checks.
  if (esquema === null || typeof esquema !== 'object') {
    return [];
  }
  const { properties, patternProperties, items, not, if: se, then, allOf, anyOf, switch: casos } = esquema as Registro;
  // Keys under properties are field names, not keywords, so only their values are walked: {
  // properties: { cep: { patern: 'x' } } } yields 'patern' and never 'cep'.
  const internos = [properties, patternProperties].flatMap((membros) => Object.values(membros ?? {}));
  return [
    ...Object.keys(esquema).filter((membro) => !anotacoes.has(membro) && !schemaValidator.RULES.keywords[membro]),
    ...[...internos, items, not, se, then, ...(allOf ?? []), ...(anyOf ?? [])].flatMap(desconhecidos),
    ...(casos ?? []).flatMap((caso: Esquema) => [...desconhecidos(caso['if']), ...desconhecidos(caso['then'])]),
  ];
}

const nomes = Object.keys(schemaValidator.schemas);

it('compiles every schema', () => {
  // Without a lower bound an empty registry would pass, as the loop below would expect nothing.
  expect(nomes.length).toBeGreaterThan(95);
  nomes.forEach((nome) => expect(schemaValidator.getSchema(nome), nome).toBeTypeOf('function'));
});

it('checks every schema alone, also one of a part that follows the record around it', () => {
  nomes.forEach((nome) => expect(() => validate(nome, { iptu: '1' }), nome).not.toThrow());
  expect(validate('bemImovel-2018', { cidade: 'Porto', iptu: '1' })).toMatchObject([{ keyword: 'prohibited' }]);
});

it.each(Object.entries(esquemasPorExercicio))('refers in %s only to what holds in it', (_, vigentes) => {
  // Those that only list the names of members are checked by nothing.
  const regras = vigentes.filter((nome) => !nome.includes('.properties-'));
  // Serialising finds references at any depth. Only those ending in a hyphen and four digits
  // count, such as "enderecoBrasil-2018".
  const alheios = regras.flatMap((nome) =>
    [...JSON.stringify(schemaValidator.schemas[nome]!.schema).matchAll(/"\$ref":"([^"]+-\d{4})"/g)]
      .filter(([, outro]) => !vigentes.includes(outro))
      .map(([, outro]) => `${nome}: ${outro}`),
  );
  expect(alheios).toEqual([]);
});

it('writes only rules and annotations that exist', () => {
  const erros = nomes.flatMap((nome) =>
    desconhecidos(schemaValidator.schemas[nome]!.schema).map((membro) => `${nome}: ${membro}`),
  );
  expect(erros).toEqual([]);
});

it('breaks off for a name that no schema has, instead of finding nothing', () => {
  expect(() => validate('declaracao-2017', {})).toThrow('declaracao-2017');
});

/**
 * The first entry is itself a list: null and '' are tried as its elements, not on their own.
 */
const estranhos = [[null, ''], {}, 'x', 1, true];

/** The objects and lists inside the data that hold a member of that name, by name. */
function donos(dados: Registro, porNome = new Map<string, Registro[]>()) {
  // Lists give their positions as names, so whole elements are collected too, under '0', '1' and
  // so on.
  for (const [membro, valor] of Object.entries(dados)) {
    porNome.set(membro, [...(porNome.get(membro) ?? []), dados]);
    if (valor !== null && typeof valor === 'object') {
      donos(valor, porNome);
    }
  }
  return porNome;
}

it.each([2018, 2023])('judges whatever stands in the place of a value, in %i', (exercicio) => {
  const declaracao = exemplo(exercicio);
  for (const [membro, objetos] of donos(declaracao)) {
    // Kept by position, since objects sharing a member name may hold different values in it.
    const valores = objetos.map((objeto) => objeto[membro]);
    for (const estranho of estranhos) {
      objetos.forEach((objeto) => (objeto[membro] = estranho));
      expect(() => validate(`declaracao-${exercicio}`, declaracao), `${membro}: ${estranho}`).not.toThrow();
    }
    // Otherwise the following members would be judged inside a declaration already broken.
    objetos.forEach((objeto, indice) => (objeto[membro] = valores[indice]));
  }
});

it("leaves the caller's data alone", () => {
  const declaracao = { ...exemplo(2022), exercicio: 2022, opcaoTributacao: '' };
  const antes = structuredClone(declaracao);
  validate('declaracao-2022', declaracao);
  expect(declaracao).toEqual(antes);
});

it('names record, field and keyword in the schema path, through references and cases too', () => {
  const declaracao = exemplo(2022);
  declaracao['terceiros'][0].cpf = '1';
  declaracao['identificacao'].enderecoBrasil.cep = '1';
  declaracao['informacoesBancarias'].banco = '104';
  declaracao['informacoesBancarias'].dvConta = '12';
  declaracao['informacoesBancarias'].tipoContaCaixa = '1';
  declaracao['informacoesBancarias'].operacao = '001';
  declaracao['bens'][2].dadosComplementares.renavam = '1';
  declaracao['bens'][3].dadosComplementares.agencia = '';
  // A path carried by the failing data wins over the error's own. The order counts as well: cpf is
  // spoilt first, yet its two entries, format and validarCPF, come after those of the address and
  // the bank.
  const caminhos = validate('declaracao-2022', declaracao)!.map(({ schemaPath, data }) => data?.schemaPath ?? schemaPath);
  expect(caminhos).toEqual([
    'enderecoBrasil-2018/properties/cep/pattern',
    'informacoesBancarias-2022/properties/dvConta/validarDvContaBancaria-2021',
    'informacoesBancarias-2022/switch/4/then/properties/dvConta/maxLength',
    'informacoesBancarias-2022/properties/operacao/prohibited',
    'dependente-2022/properties/cpf/format',
    'dependente-2022/properties/cpf/validarCPF',
    'bemMovel-2022/properties/renavam/format',
    'bemMovel-2022/properties/renavam/validarRENAVAM',
    'bemContaBancaria-2022/agencia',
  ]);
});
