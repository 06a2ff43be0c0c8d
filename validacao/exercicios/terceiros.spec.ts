/*
 * Checks the people listed in a declaration: dependants, alimony recipients and the administrator
 * of an estate. Rows are spread over a valid person and go through familia, which empties the
 * lists of income, payments and goods unless a test passes its own. Single persons come first,
 * then duplicates within the list, and last the rules that look up a dependant's income by
 * matching idTerceiro with the person's id. Many rows are pairs of dates one day apart, which fix
 * the age limits of a given year.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';

const dependente = { tipo: 'Dependente', codigo: '11', nome: 'CELIA ROCHA', cpf: '195.738.402-60', dataNascimento: '01/01/1980' };
/**
 * Has no CPF on purpose: whether one is required depends on the year and on living in Brazil, so a
 * row adds it where it would get in the way.
 */
const alimentando = { tipo: 'Alimentando', nome: 'ENZO PRADO', dataNascimento: '05/06/2008', residenteBrasil: true };
const titular = { cpf: '284.617.035-53' };

/** What a declaration is told in which these family members have no records of their own. */
const familia = (exercicio: number, terceiros: Registro[], resto: Registro = {}) =>
  pendenciasDe(exercicio, 'terceiros', terceiros, { rendimentos: [], pagamentos: [], bens: [], ...resto });

// For 2022 ages are taken at the end of 2020. Codes 21, 24 and 41 end at 21 years: born on
// 01/01/1999 one is 21 and passes, born a day earlier 22 and is refused. Codes 22 and 25 end at 24
// in the same way. In 2018 the CPF goes by the end of 2017, when someone born on 31/12/2009 is
// eight. A name without a CPF passes with 14 parts and fails with 15. Here isMia raises a problem
// when true, not when false as for payers.
it.each<[number, Registro, string[]]>([
  [2022, {}, []],
  [2022, { nome: '', cpf: '' }, ['cpf: required', 'nome: required']],
  [2022, { codigo: '52' }, []],
  [2021, { codigo: '52' }, ['codigo: enum']],
  [2022, { inEnderecoTitular: true, celular: '(11) 98127-4406', email: 'ana@exemplo.com' }, []],
  [2022, { isMia: null, isValidTrasnmitido: null, manterItensVinculados: null }, []],
  [2022, { isMia: true, isValidTrasnmitido: true }, ['cpf: cpfMia', 'cpf: validarCPFTransmitido']],
  [2022, { situacaoCadastral: '3', anoObito: '2020' }, ['cpf: cpfFalecido']],
  [2022, { situacaoCadastral: '3', anoObito: '2021' }, []],
  [2022, titular, ['cpf: validarCPFDependenteIgualCPFTitular']],
  [2022, { hashDataNascimento: 'a', dataNascimentoDigitadaHash: 'b' }, ['dataNascimento: dataNascimentoValidaNaBase']],
  // In 2018 a CPF is needed from the age of eight, or when the age is not known.
  [2018, { cpf: '', dataNascimento: '31/12/2009' }, ['cpf: required']],
  [2018, { cpf: '', dataNascimento: '01/01/2010' }, []],
  [2018, { cpf: '', dataNascimento: '' }, ['dataNascimento: required', 'cpf: required']],
  [2018, { cpf: '', dataNascimento: '01/01/2010', nome: 'A B C D E F G H I J K L M N' }, []],
  [
    2018,
    { cpf: '', dataNascimento: '01/01/2010', nome: 'A B C D E F G H I J K L M N O' },
    ['nome: validarNomeComMais15PartesSemInformarCPF'],
  ],
  // Ages count at the end of the year before the calendar year.
  [2022, { codigo: '21', dataNascimento: '01/01/1999' }, []],
  [2022, { codigo: '21', dataNascimento: '31/12/1998' }, ['dataNascimento: validarDataNascimentoRelacaoDependenciaTipo21']],
  [2022, { codigo: '22', dataNascimento: '01/01/1996' }, []],
  [2022, { codigo: '22', dataNascimento: '31/12/1995' }, ['dataNascimento: validarDataNascimentoRelacaoDependenciaTipo22']],
  [2022, { codigo: '24', dataNascimento: '01/01/1999' }, []],
  [2022, { codigo: '24', dataNascimento: '31/12/1998' }, ['dataNascimento: validarDataNascimentoRelacaoDependenciaTipo24']],
  [2022, { codigo: '25', dataNascimento: '01/01/1996' }, []],
  [2022, { codigo: '25', dataNascimento: '31/12/1995' }, ['dataNascimento: validarDataNascimentoRelacaoDependenciaTipo25']],
  [2022, { codigo: '41', dataNascimento: '01/01/1999' }, []],
  [2022, { codigo: '41', dataNascimento: '31/12/1998' }, ['dataNascimento: validarDataNascimentoRelacaoDependenciaTipo41']],
  [
    2022,
    { exercicio: '2022', dataNascimento: '01/01/2022' },
    ['dataNascimento: validarDataNascimentoDependenteSuperiorAnoCalendario'],
  ],
  [
    2022,
    { exercicio: '2022', dataNascimento: '29/02/1900' },
    [
      'dataNascimento: dataValida',
      'dataNascimento: validarDataNascimentoDependenteAnoEntre1851e1900',
      'dataNascimento: validarDataNascimentoDependenteAnoBissexto',
    ],
  ],
  [
    2022,
    { codigo: '31', dataNascimento: '15/03/1968' },
    ['.dependente.dataNascimento: validarTipoDependencia31DNtitularDNdependente'],
  ],
  [2022, { codigo: '31', dataNascimento: '14/03/1968' }, []],
])('dependant in %i: %o', (exercicio, campos, esperado) => {
  expect(familia(exercicio, [{ ...dependente, ...campos }])).toEqual(esperado);
});

// The hyphen doesn't divide a name: its halves have 11 and 15 letters, but joined they count as
// one part of 27 and exceed 20. That limit is waived when nomeRecuperadoBase is set. In the row
// that spreads titular, the CPF written after it wins, so only the birth date is at issue.
it.each<[number, Registro, string[]]>([
  [2019, {}, ['cpf: required']],
  [2018, { dataNascimento: '01/01/2010' }, []],
  [2019, { residenteBrasil: false }, []],
  [2019, titular, ['cpf: not']],
  [2019, { ...titular, cpf: '861.520.394-60', dataNascimento: '01/01/2019' }, ['dataNascimento: anoAnterior']],
  [2022, { cpf: '861.520.394-60', alimentandoDo: 'D' }, ['idTerceiro: required']],
  [2021, { cpf: '861.520.394-60', nome: 'ENZO 2' }, ['nome: nomeComAlgarismos']],
  [2021, { cpf: '861.520.394-60', nome: 'ENZO LEUTHEUSSER-SCHNARRENBERGER' }, ['nome: parteComMaisDe20Caracteres']],
  [2021, { cpf: '861.520.394-60', nome: 'ENZO LEUTHEUSSER-SCHNARRENBERGER', nomeRecuperadoBase: true }, []],
])('alimony recipient in %i: %o', (exercicio, campos, esperado) => {
  expect(familia(exercicio, [{ ...alimentando, ...campos }])).toEqual(esperado);
});

it('takes a person of no kind for an alimony recipient, and refuses other kinds', () => {
  // Living abroad spares this person the CPF, just as it does an alimony recipient, so the missing
  // kind is the only problem left.
  expect(familia(2022, [{ nome: 'ENZO PRADO', dataNascimento: '05/06/2008', residenteBrasil: false }])).toEqual([
    'tipo: required',
  ]);
  // An unknown kind gives this single problem; the missing name and birth date aren't reported on
  // top of it.
  expect(familia(2022, [{ tipo: 'Vizinho' }])).toEqual([': switch']);
});

it('needs an address of the estate administrator in no year, and admits one until 2020', () => {
  const inventariante = { tipo: 'Inventariante', nome: 'CELIA ROCHA', cpf: '195.738.402-60', endereco: 'Rua Sete, 7' };
  expect(familia(2020, [inventariante])).toEqual([]);
  // The field itself is unknown from this year on, so even a well-formed address is refused.
  expect(familia(2021, [inventariante])).toEqual([': additionalProperties']);
});

// The third person repeats the CPF of the first two but is of another kind, so no problem is
// expected for index 2. Both holders of a duplicate are reported, ordered by person and then by
// field.
it('finds the same CPF or NIT on two persons of one kind only', () => {
  const nitPisPasep = '135.19028.47-5';
  const dois = [
    { ...dependente, id: '1', nitPisPasep },
    { ...dependente, id: '2', nitPisPasep, nome: 'OUTRA' },
    { ...alimentando, id: '3', cpf: dependente.cpf },
  ];
  expect(familia(2022, dois)).toEqual([
    '.terceiros[0].cpf: valorUnicoNaLista',
    '.terceiros[0].nitPisPasep: nitUnicoNaLista',
    '.terceiros[1].cpf: valorUnicoNaLista',
    '.terceiros[1].nitPisPasep: nitUnicoNaLista',
  ]);
});

// Each row gives the codes of exempt income left out of the sum that year, then one that counts.
// Code 99 changes sides: left out in 2021, counted in 2022.
it.each([
  [2021, ['22', '98', '99'], '12'],
  [2022, ['22', '98'], '99'],
])('limits what parents and grandparents may have received, to the cent: %i', (exercicio, semContar, isento) => {
  const avo = { ...dependente, id: '7', codigo: '31', dataNascimento: '01/01/1940' };
  // These add up to 21.000,30, with the 13th salary included. The last record, passed in by
  // limite, brings the sum to the limit or one cent beyond it.
  const contam = [
    { tipo: 'RendimentoPJ', rendimentoRecebidoPJ: '17.000,10', decimoTerceiroSalario: '1.000,20' },
    { tipo: 'RendimentoPF', tipoOcorrencia: 'Rendimento', valor: '1.000,00' },
    { tipo: 'RendimentoIsento', codigo: isento, valor: '1.000,00' },
    { tipo: 'RendimentoTribExclusiva', codigo: '06', valor: '1.000,00' },
  ];
  // With 90.000,00 on each, a single one counted by mistake would break the limit and fail the
  // test.
  const naoContam = [
    ...semContar.map((codigo) => ({ tipo: 'RendimentoIsento', codigo })),
    ...['01', '08'].map((codigo) => ({ tipo: 'RendimentoTribExclusiva', codigo })),
    ...['Deducao', 'CarneLeao'].map((tipoOcorrencia) => ({ tipo: 'RendimentoPF', tipoOcorrencia })),
    { tipo: 'RendimentoPF', rendimentoDe: 'T' },
  ].map((registro) => ({ valor: '90.000,00', ...registro }));
  // The defaults are spread first so that a record can override them: the one with rendimentoDe T
  // keeps it, and is left out of the sum although its idTerceiro is 7. Only the rule in question
  // is looked for, as these sparse records may raise others.
  const limite = (ultimo: string) =>
    familia(exercicio, [avo], {
      rendimentos: [...contam, ...naoContam, { tipo: 'RendimentoRRA', valor: ultimo }].map((registro) => ({
        ...{ rendimentoDe: 'D', idTerceiro: '7' },
        ...registro,
      })),
    }).includes('codigo: validarTipoDependencia31');
  // 21.000,30 and 1.847,46 make exactly 22.847,76, which is still allowed; one cent more is not.
  expect(limite('1.847,46')).toBe(false);
  expect(limite('1.847,47')).toBe(true);
});

it('needs the NIT of a dependant whose income carries social security', () => {
  // The record is tied to the dependant by idTerceiro alone, and only the code matters here, so no
  // amount is given.
  const rendimentos = [{ tipo: 'RendimentoPF', codigoOcorrencia: '05', idTerceiro: '7' }];
  const erro = 'nitPisPasep: validarObrigatoriedadeNitPisPasepDependente';
  expect(familia(2022, [{ ...dependente, id: '7' }], { rendimentos })).toContain(erro);
  // The same income with the NIT filled in shows that the problem comes from its absence and not
  // from the income itself.
  expect(familia(2022, [{ ...dependente, id: '7', nitPisPasep: '135.19028.47-5' }], { rendimentos })).not.toContain(erro);
});
