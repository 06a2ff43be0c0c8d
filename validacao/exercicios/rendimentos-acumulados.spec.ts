/*
 * Checks accumulated income, first one record at a time and then rules that add up or compare
 * several records of one person. Rows are spread over rra and go through renda, which returns the
 * problems as strings of path and rule name. Where the wording of a message matters, comTexto
 * calls validate directly and keeps the error objects. Most limits depend on the year, the person,
 * the month and the way of taxation, so the tests change one of these at a time.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';
import { validate } from '../validate';

/** The taxpayer turned 65 on the last day of 2020. */
const idoso = { dataNascimento: '31/12/1955' };
/**
 * A resto given by a test replaces the default instead of being merged with it, so the birth date
 * of idoso is gone unless it is passed again.
 */
const renda = (exercicio: number, rendimentos: Registro[], resto: Registro = idoso) =>
  pendenciasDe(exercicio, 'rendimentos', rendimentos, resto);

const pai = { rendimentoDe: 'D', idTerceiro: '2' };
const filho = { rendimentoDe: 'D', idTerceiro: '1' };
const cpfPai = '730.281.946-78';
const alimentando = { idTerceiro: '4' };

const empresa = { cpfCnpjFontePagadora: '11.444.777/0001-61', nomeFontePagadora: 'CLINICA' };
const rra = { tipo: 'RendimentoRRA', opcaoTributacao: 'A', rendimentoDe: 'T', mes: 'MAR', valor: '1,00', ...empresa };
/**
 * Spread after rra it turns option A into E, which requires a number of months.
 */
const exclusiva = { opcaoTributacao: 'E', numeroMeses: '12,5' };

const todos = [2018, 2023];

// The number of months is required with option E; with A it is prohibited in 2019 but let through
// in 2020. The parts 0,10 and 0,20 must equal 0,30, which a plain sum of binary fractions would
// miss. From the row of 2021 on, an exempt part can stand in for a blank valor.
it.each<[number[], Registro, string[]]>([
  [todos, {}, []],
  [todos, exclusiva, []],
  [todos, { ...exclusiva, numeroMeses: '' }, ['numeroMeses: required']],
  [todos, { ...exclusiva, numeroMeses: '0,0' }, ['numeroMeses: valorMonetarioMaiorQue']],
  [todos, { ...exclusiva, numeroMeses: '1234,5' }, ['numeroMeses: maxLength', 'numeroMeses: format']],
  [[2019], { numeroMeses: '1,0' }, ['numeroMeses: prohibited']],
  [[2020], { numeroMeses: '1,0' }, []],
  [todos, { valor: '0,00' }, [': peloMenosUmValorMonetarioMaiorQueZero']],
  [todos, { cpfCnpjFontePagadora: '' }, ['cpfCnpjFontePagadora: required']],
  [todos, { cpfCnpjFontePagadora: cpfPai }, []],
  [todos, { cpfCnpjFontePagadora: cpfPai, ...filho }, ['cpfCnpjFontePagadora: diferenteDe']],
  // The alimony adds up to its total.
  [todos, { totalPensaoAlimenticia: '0,00', pensaoAlimenticia: [] }, []],
  [
    todos,
    {
      totalPensaoAlimenticia: '0,30',
      pensaoAlimenticia: [
        { ...alimentando, valor: '0,10' },
        { ...alimentando, valor: '0,20' },
      ],
    },
    [],
  ],
  [
    todos,
    { totalPensaoAlimenticia: '1,00', pensaoAlimenticia: [{ ...alimentando, valor: '0,99' }] },
    ['totalPensaoAlimenticia: validarTotalPensaoAlimenticia'],
  ],
  [
    todos,
    { totalPensaoAlimenticia: '1,00', pensaoAlimenticia: [{ valor: '1,00' }] },
    ['pensaoAlimenticia[0].idTerceiro: required'],
  ],
  // Members come with the years.
  [[2019], { parcelaIsenta: '1,00' }, [': additionalProperties']],
  [[2021], { parcelaIsenta: '1,00', valor: '' }, []],
  [[2021], { valorAcaoJudicial: '1,00' }, [': additionalProperties']],
  [[2022], { valorAcaoJudicial: '1,00' }, []],
])('in %o: %o', (exercicios, campos, esperado) => {
  exercicios.forEach((exercicio) => expect(renda(exercicio, [{ ...rra, ...campos }])).toEqual(esperado));
});

it('wants one way of taxation for all records of a person', () => {
  const um = { ...rra, id: '1' };
  const outro = { ...rra, ...exclusiva, id: '2' };
  const erro = 'opcaoTributacao: mesmaOpcaoTributacaoParaMesmoBeneficiario';
  // Both records have an id and both are reported. The next two cases differ only in whose income
  // it is: the taxpayer's against a dependant's, then those of two dependants, told apart by
  // idTerceiro.
  expect(renda(2022, [um, outro])).toEqual([`.rendimentos[0].${erro}`, `.rendimentos[1].${erro}`]);
  expect(renda(2022, [um, { ...outro, ...pai }])).toEqual([]);
  expect(
    renda(2022, [
      { ...um, ...filho },
      { ...outro, ...pai },
    ]),
  ).toEqual([]);
  // Without an id on the first record only that one is reported; the record that has an id is left
  // alone.
  expect(renda(2022, [{ ...rra, ...exclusiva }, um])).toEqual([`.rendimentos[0].${erro}`]);
});

// The age counts at the end of the year before the one declared in: born on 31/12/1955, the
// taxpayer is 65 for 2021 but 64 for 2020. A part of 0,00 claims nothing and isn't held against
// the age.
it.each<[number, Registro, string[]]>([
  [2021, { parcelaIsenta: '100,00' }, []],
  [2020, { parcelaIsenta: '100,00' }, ['parcelaIsenta: validarIdadeParcelaIsenta65Anos']],
  [2020, { parcelaIsenta: '0,00' }, []],
  [2023, { parcelaIsenta: '100,00', ...pai }, []],
  [2023, { parcelaIsenta: '100,00', ...filho }, ['parcelaIsenta: validarIdadeDependenteParcelaIsenta65Anos']],
])('in %i exempts a part from the age of 65 on: %o', (exercicio, campos, esperado) => {
  // Cuts the list prefix off where there is one and leaves other paths as they are, so the rows
  // need only name the field.
  const erros = renda(exercicio, [{ ...rra, ...campos }]);
  expect(erros.map((erro) => erro.replace('.rendimentos[0].', ''))).toEqual(esperado);
});

it('limits the exempt parts of a month for each person', () => {
  const parcela = (resto: Registro = {}) => ({ ...rra, parcelaIsenta: '1.000,00', ...resto });
  const erro = 'parcelaIsenta: validarValorMensalParcelaIsenta65';
  // Two parts of 1.000,00 make 2.000,00 in March, above the 1.903,98 of a month. The cases below
  // split the same sum between persons or months, or tax it by option E, and each time nothing is
  // reported.
  expect(renda(2022, [parcela({ id: '1' }), parcela()])).toEqual([`.rendimentos[0].${erro}`, `.rendimentos[1].${erro}`]);
  expect(renda(2022, [parcela(), parcela(pai)])).toEqual([]);
  expect(renda(2022, [parcela(), parcela({ mes: 'ABR' })])).toEqual([]);
  expect(renda(2022, [parcela({ ...exclusiva, id: '1' }), parcela(exclusiva)])).toEqual([]);
});

/**
 * Only errors flagged to show their own text are kept, so gaps in this very small declaration
 * don't get in the way. The result is taken to be non-null, which needs a schema under that name
 * for the year.
 */
const comTexto = (exercicio: number, rendimentos: Registro[]) =>
  validate(`declaracao-${exercicio}`, { exercicio, tipo: 'O', rendimentos })!.filter((erro) => erro.usarMensagemValidacao);

it('brings the text about the month’s limit itself', () => {
  expect(comTexto(2022, [{ ...rra, parcelaIsenta: '1.903,99' }])[0]).toMatchObject({
    message: 'Valores mensais que excederem a R$ 1.903,98 devem ser totalizados e informados em Rendimentos recebidos.',
    data: {
      customDataPath: '.rendimentos[0].parcelaIsenta',
      schemaPath: 'rendimentoRRA/parcelaIsenta/validarValorMensalParcelaIsenta65',
    },
  });
});

it('limits a person’s exempt parts of a year together with his pensions', () => {
  // Option E keeps the monthly limit out of this test, as 3.000,00 in one month would exceed it
  // under option A.
  const parcela = { ...rra, ...exclusiva, parcelaIsenta: '3.000,00' };
  const pensao = { ...empresa, tipo: 'RendimentoIsento', codigo: '10', rendimentoDe: 'T', valor: '20.000,00' };
  const erro = 'parcelaIsenta: validarParcelaIsentaRRARendimentoIsento';
  // Makes the taxpayer old enough in 2020 as well, which the default birth date does not.
  const desde1950 = { dataNascimento: '31/12/1950' };
  // Reported in 2021 although 23.000,00 is below the yearly 24.751,74, while the same two records
  // pass in 2020. There it takes 20.000,00 and 5.000,00 together to go over, and then both are
  // reported.
  expect(renda(2021, [pensao, parcela], desde1950)).toEqual([`.rendimentos[1].${erro}`]);
  expect(renda(2021, [{ ...pensao, ...pai }, parcela], desde1950)).toEqual([]);
  expect(renda(2020, [pensao, parcela], desde1950)).toEqual([]);
  expect(renda(2020, [{ ...parcela, parcelaIsenta: '5.000,00' }, pensao], desde1950)).toEqual([
    `.rendimentos[0].${erro}`,
    '.rendimentos[1].valor: validarParcelaIsentaRRARendimentoIsento',
  ]);
  // Each message states what the other record leaves over: 24.751,74 less 20.000,00 is 4.751,74
  // for the accumulated income, and less 5.000,00 is 19.751,74 for the pension.
  expect(comTexto(2020, [{ ...parcela, parcelaIsenta: '5.000,00' }, pensao]).map(({ message }) => message)).toEqual([
    'A parcela isenta vai até R$ 24.751,74 no ano, e para este rendimento restam R$ 4.751,74. Informe o que passar disso em Rendimentos recebidos.',
    'A parcela isenta vai até R$ 24.751,74 no ano, e para este rendimento restam R$ 19.751,74. Informe o que passar disso em Recebidos de Pessoas Jurídicas.',
  ]);
});
