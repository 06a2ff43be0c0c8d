/*
 * Checks exempt income and income taxed at source, each with a table of single records, and then
 * the limits that apply to sums. A row lists the years it holds for, the fields spread over a
 * valid record and the problems expected from renda. The sums are grouped by person, and for gains
 * by code too, so the later tests split one total in different ways to show what is added
 * together. The limit on pensions has one test for 2020 and another for the years from 2021,
 * because other amounts join the sum then.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';

const renda = (exercicio: number, rendimentos: Registro[], resto: Registro = {}) =>
  pendenciasDe(exercicio, 'rendimentos', rendimentos, resto);

const titular = '284.617.035-53';
/**
 * Stands for a dependant old enough for the exempt part of a pension, where filho is not. Their
 * ages come from the declaration behind pendenciasDe, so changing either person there breaks the
 * rows of code 10.
 */
const pai = { rendimentoDe: 'D', idTerceiro: '2' };
const filho = { rendimentoDe: 'D', idTerceiro: '1' };
const cpfPai = '730.281.946-78';
const pessoa = { cpfCnpjFontePagadora: '195.738.402-60', nomeFontePagadora: 'CELIA ROCHA' };
const empresa = { cpfCnpjFontePagadora: '11.444.777/0001-61', nomeFontePagadora: 'CLINICA' };

/**
 * Carries no payer, since code 05 needs none; rows whose code asks for one add empresa or pessoa.
 */
const isento = { tipo: 'RendimentoIsento', codigo: '05', rendimentoDe: 'T', valor: '1,00' };
const exclusivo = { tipo: 'RendimentoTribExclusiva', codigo: '06', rendimentoDe: 'T', valor: '1,00', ...empresa };

/**
 * The first and last year tested here stand for rules that don't change; a row with other years
 * marks a change between them.
 */
const todos = [2018, 2023];

// The code decides who may pay: 01 takes only a company, 04 a company or a person, 28 only a
// person. Under 11 and 28 the payer can't be the dependant who receives the income, but under 04
// the same CPF passes. Code 99 is unknown in 2019, accepted without a description in 2020, and
// needs one in 2022 and 2023.
it.each<[number[], Registro, string[]]>([
  [todos, {}, []],
  [todos, { valor: '0,00' }, ['valor: valorMonetarioMaiorQue']],
  [todos, { valor: '' }, ['valor: required']],
  [todos, { rendimentoDe: 'D' }, ['idTerceiro: required']],
  [todos, { codigo: '01', ...empresa }, []],
  [todos, { codigo: '01' }, ['cpfCnpjFontePagadora: required', 'nomeFontePagadora: required']],
  [todos, { codigo: '01', ...pessoa }, ['cpfCnpjFontePagadora: format', 'cpfCnpjFontePagadora: validarCNPJ']],
  [todos, { codigo: '04', ...pessoa }, []],
  [todos, { codigo: '04', ...pessoa, isMia: false }, ['cpfCnpjFontePagadora: cpfNaoExiste']],
  [todos, { codigo: '04', ...empresa, cnpjInexistente: true }, ['cpfCnpjFontePagadora: cnpjNaoExiste']],
  [todos, { codigo: '11', ...pessoa, cpfCnpjFontePagadora: titular }, ['cpfCnpjFontePagadora: not']],
  [todos, { codigo: '11', ...pessoa, ...pai, cpfCnpjFontePagadora: cpfPai }, ['cpfCnpjFontePagadora: constante']],
  [todos, { codigo: '04', ...pessoa, ...pai, cpfCnpjFontePagadora: cpfPai }, []],
  [todos, { codigo: '26' }, ['descricao: required']],
  [todos, { codigo: '10', ...empresa, ...pai }, []],
  [todos, { codigo: '10', ...empresa }, ['rendimentoDe: idadeMaiorIgualQue']],
  [todos, { codigo: '10', ...empresa, ...filho }, ['rendimentoDe: idadeMaiorIgualQue']],
  // Codes come with the years.
  [[2019], { codigo: '99' }, ['codigo: enum']],
  [[2020], { codigo: '99' }, []],
  [[2020], { codigo: '22' }, ['codigo: enum']],
  [[2021], { codigo: '22' }, []],
  [[2021], { codigo: '15' }, ['codigo: enum']],
  [[2021], { chaveBem: '00001' }, [': additionalProperties']],
  [[2022, 2023], { codigo: '15', chaveBem: '00001' }, []],
  [[2022, 2023], { codigo: '27' }, []],
  [[2022, 2023], { codigo: '99' }, ['descricao: required']],
  [[2022], { codigo: '28', ...pessoa }, ['codigo: enum']],
  [[2023], { codigo: '28', ...pessoa }, []],
  [[2023], { codigo: '28', ...empresa }, ['cpfCnpjFontePagadora: format']],
  [[2023], { codigo: '28', ...pessoa, ...pai, cpfCnpjFontePagadora: cpfPai }, ['cpfCnpjFontePagadora: constante']],
  // A pension's exempt part may be the 13th salary alone, since that has a field.
  [[2020], { codigo: '10', ...empresa, ...pai, valor: '', decimoTerceiroSalario: '1,00' }, ['valor: required']],
  [[2021, 2022, 2023], { codigo: '10', ...empresa, ...pai, valor: '', decimoTerceiroSalario: '1,00' }, []],
])('exempt in %o: %o', (exercicios, campos, esperado) => {
  exercicios.forEach((exercicio) => expect(renda(exercicio, [{ ...isento, ...campos }])).toEqual(esperado));
});

// Code 01 asks for neither the payer nor which dependant it was, unlike the base record's code 06.
// Code 12 needs a description and also takes a person as payer, though not the taxpayer, nor the
// father when the income is the son's.
it.each<[number[], Registro, string[]]>([
  [todos, {}, []],
  [todos, { cpfCnpjFontePagadora: pessoa.cpfCnpjFontePagadora }, ['cpfCnpjFontePagadora: validarCNPJ']],
  [todos, { cpfCnpjFontePagadora: '' }, ['cpfCnpjFontePagadora: required']],
  [todos, { rendimentoDe: 'D' }, ['idTerceiro: required']],
  [todos, { codigo: '01', rendimentoDe: 'D', cpfCnpjFontePagadora: '' }, []],
  [todos, { codigo: '12' }, ['descricao: required']],
  [todos, { codigo: '12', descricao: 'Prêmio', ...pessoa }, []],
  [todos, { codigo: '12', descricao: 'Prêmio', cpfCnpjFontePagadora: titular }, ['cpfCnpjFontePagadora: not']],
  [todos, { codigo: '12', descricao: 'Prêmio', ...filho, cpfCnpjFontePagadora: cpfPai }, ['cpfCnpjFontePagadora: diferenteDe']],
  [[2020], { codigo: '05' }, ['codigo: enum']],
  [[2021], { codigo: '05' }, []],
  [[2021], { chaveBem: '00001' }, [': additionalProperties']],
  [[2022, 2023], { chaveBem: '00001' }, []],
])('taxed at source in %o: %o', (exercicios, campos, esperado) => {
  exercicios.forEach((exercicio) => expect(renda(exercicio, [{ ...exclusivo, ...campos }])).toEqual(esperado));
});

/**
 * The id comes before the amount because it matters to the sum: a blank one stands for a record
 * not yet saved.
 */
const ganho = (id: string, valor: string, resto: Registro = {}) => ({ ...isento, codigo: '21', id, valor, ...resto });

// The limit is 240.000,00 for one person and one code, and reaching it exactly is fine. Two
// unsaved records are not added to each other, so 400.000,01 in all passes. A saved and an unsaved
// one are added, but only the unsaved one is reported.
it.each<[string, Registro[], string[]]>([
  ['up to the limit', [ganho('1', '240.000,00')], []],
  ['one above it', [ganho('1', '240.000,01')], ['valor']],
  ['together above it', [ganho('1', '240.000,00'), ganho('2', '0,01')], ['[0].valor', '[1].valor']],
  ['of two persons', [ganho('1', '240.000,00'), ganho('', '240.000,00', filho)], []],
  ['of two codes', [ganho('1', '240.000,00'), ganho('2', '240.000,00', { codigo: '20' })], []],
  ['not yet saved', [ganho('', '200.000,00'), ganho('', '200.000,01')], []],
  ['one of them not yet saved', [ganho('1', '200.000,00'), ganho('', '200.000,00')], ['[1].valor']],
])('limits gains: %s', (_caso, rendimentos, esperado) => {
  // Turns "[1].valor" into ".rendimentos[1].valor" and leaves a plain "valor" as it is, matching
  // the paths for several records and for one.
  const erros = esperado.map((campo) => `${campo.replace('[', '.rendimentos[')}: valorMonetarioMaiorQueLimiteGanhosCapital`);
  expect(renda(2018, rendimentos)).toEqual(erros);
  expect(renda(2023, rendimentos)).toEqual(erros);
});

it('limits the exempt part of pensions for each person, up to 2020', () => {
  // Without this birth date the taxpayer would be too young for code 10, and each record would
  // bring that problem as well.
  const idoso = { dataNascimento: '31/12/1950' };
  const parcela = (valor: string, resto: Registro = {}) => ({ ...isento, ...empresa, codigo: '10', valor, ...resto });
  const erro = 'valor: valorMonetarioMaiorQueLimiteAnual';
  expect(renda(2020, [parcela('24.751,75')], idoso)).toEqual([erro]);
  // 20.000,00 and 4.751,75 make 24.751,75, one cent above the limit. Unlike the gains above, these
  // are added although neither has an id.
  expect(renda(2020, [parcela('20.000,00'), parcela('4.751,75')], idoso)).toEqual([
    `.rendimentos[0].${erro}`,
    `.rendimentos[1].${erro}`,
  ]);
  expect(renda(2020, [parcela('20.000,00'), parcela('4.751,75', pai)], idoso)).toEqual([]);
});

it('limits it from 2021 on together with its 13th salary and accumulated income, each for one person', () => {
  const idoso = { dataNascimento: '31/12/1950' };
  // Both amounts sit exactly at their limits: 22.847,76 is twelve times 1.903,98, and the 13th
  // salary is one more, which makes 24.751,74 in all.
  const parcela = { ...isento, ...empresa, codigo: '10', valor: '22.847,76', decimoTerceiroSalario: '1.903,98' };
  const acumulado = { tipo: 'RendimentoRRA', rendimentoDe: 'T', mes: 'MAR', valor: '1,00', parcelaIsenta: '900,00', ...empresa };
  for (const exercicio of [2021, 2023]) {
    // Keeps only the rule names, so the checks below depend on how many problems there are and in
    // what order, but not on the record they belong to.
    const erros = (...registros: Registro[]) => renda(exercicio, registros, idoso).map((erro) => erro.split(': ')[1]);
    expect(erros(parcela, { ...parcela, ...pai })).toEqual([]);
    expect(erros({ ...parcela, valor: '500.000,00' })).toEqual(['valorMonetarioMaiorQueLimiteAnual']);
    expect(erros({ ...parcela, decimoTerceiroSalario: '1.903,99' })).toEqual(['decimoTerceiroIsentoMaiorQueLimite']);
    expect(erros({ ...parcela, valor: '', decimoTerceiroSalario: '' })).toEqual(['peloMenosUmValorMonetarioMaiorQueZero']);
    // An exempt part of 0,00 doesn't count as accumulated income here: the pension still gets its
    // own yearly error and not the one for the joint sum.
    const vazio = { ...acumulado, opcaoTributacao: 'A', parcelaIsenta: '0,00' };
    expect(erros({ ...parcela, valor: '500.000,00' }, vazio)).toEqual(['valorMonetarioMaiorQueLimiteAnual']);
    const somada = 'validarParcelaIsentaRRARendimentoIsento';
    // The pension has used up the whole limit, so 900,00 more brings the total to 25.651,74 and
    // both records are reported.
    expect(erros(parcela, { ...acumulado, opcaoTributacao: 'A' })).toEqual([somada, somada]);
    // At its source the part is taxed: it takes nothing from the pension, and has to go into its own income.
    expect(erros({ ...acumulado, opcaoTributacao: 'E', numeroMeses: '1,0' }, parcela)).toEqual([somada]);
  }
});
