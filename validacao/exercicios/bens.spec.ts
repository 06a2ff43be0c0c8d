/*
 * Runs single assets and debts through `pendenciasDe` for the years 2018 to 2023 and compares the
 * messages. A message is a path and the name of the failed rule, as in `codigo: enum`; the path is
 * empty when the asset itself is at fault, and an empty list means that nothing was found. Assets
 * start from `comum` and change what is under test. `toEqual` compares the whole list in its
 * order, so a new rule that fires on these data fails the rows concerned.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';

const brasil = { paisLocalizacao: '105' };
/**
 * Spread after `comum`, it replaces the country there and turns the same asset into one abroad.
 */
const portugal = { paisLocalizacao: '607' };
/**
 * Leaves out code, group and owner, which depend on the year. The zero is needed: from 2020 an
 * asset must have at least one amount of zero or more.
 */
const comum = {
  tipo: 'BemDireito',
  ...brasil,
  discriminacao: 'Bem',
  situacaoAnoCalendario: '0,00',
};

/** What a declaration with only that asset or debt is told. */
const bem = (exercicio: number, campos: Registro) => pendenciasDe(exercicio, 'bens', [{ ...comum, ...campos }]);

// A row holds the year, the changes to `comum` and the expected messages. Code lists do not simply
// grow: 81 passes in 2018, fails in 2019 and 2020, and passes again in 2021. Fields are tied to
// their year too: `bemDireitoDe` is an unknown property in 2019 and required for code 41 in 2020,
// and `negociadosEmBolsa` is refused in 2022 but may be null in 2023.
it.each<[number, Registro, string[]]>([
  // One code says it all up to 2021.
  [2018, { codigo: '81' }, []],
  [2019, { codigo: '81' }, ['codigo: enum']],
  [2020, { codigo: '81' }, ['codigo: enum']],
  [2021, { codigo: '81', bemDireitoDe: 'T' }, []],
  [2021, { codigo: '75' }, ['codigo: enum']],
  [2018, { codigo: '61', ...portugal }, ['paisLocalizacao: const']],
  [2018, { codigo: '62' }, ['paisLocalizacao: not']],
  [2018, { codigo: '62', ...portugal }, []],
  [2018, { codigo: '', discriminacao: '' }, ['codigo: requerido', 'discriminacao: requerido']],
  [2021, { codigo: '13', dadosComplementares: { sobra: 1 } }, []],
  [2019, { codigo: '49', situacaoAnoCalendario: '' }, []],
  [2020, { codigo: '49', situacaoAnoCalendario: '' }, [': peloMenosUmValorMonetarioMaiorIgualZero']],
  [2020, { codigo: '49', situacaoAnoCalendario: '', situacaoAnoCalendarioAnterior: '1,00' }, []],
  [2019, { codigo: '49', bemDireitoDe: 'T' }, [': additionalProperties']],
  [2020, { codigo: '41' }, ['bemDireitoDe: requerido']],
  [2020, { codigo: '11', chaveGrupoCodigo: '0011' }, []],
  [2020, { codigo: '49', bemDireitoDe: 'D' }, ['idTerceiro: requerido']],
  // From 2022 the group says what the code means.
  [2021, { codigo: '49', grupoBem: '04' }, [': additionalProperties']],
  [2022, { codigo: '12' }, ['grupoBem: requerido']],
  [2022, { grupoBem: '01', codigo: '12' }, []],
  // The agency may have more codes than we know.
  [2022, { grupoBem: '08', codigo: '12' }, []],
  [2022, { grupoBem: '01', codigo: '77', dadosComplementares: { cep: '1' } }, ['dadosComplementares.cep: pattern']],
  [2022, { grupoBem: '08', codigo: '10' }, ['bemDireitoDe: requerido']],
  [2022, { grupoBem: '99', codigo: '04' }, []],
  [2022, { grupoBem: '99', codigo: '05', bemDireitoDe: 'D' }, ['idTerceiro: requerido']],
  [2022, { grupoBem: '02', codigo: '05', chaveBem: '00001', dadosRendimentos: [], dadosComplementares: { sobra: 1 } }, []],
  [2022, { grupoBem: '02', codigo: '05', negociadosEmBolsa: false }, [': additionalProperties']],
  [2023, { grupoBem: '02', codigo: '05', negociadosEmBolsa: null, codigoDeNegociacao: '' }, []],
])('asset in %i: %o', (exercicio, campos, esperado) => {
  expect(bem(exercicio, campos)).toEqual(esperado);
});

// Changes to a debt that is otherwise complete. `valorPago: '1,0'` fails because the format wants
// two decimals, and code 17 is outside the list.
it.each<[Registro, string[]]>([
  [{}, []],
  [{ valorPago: '1,0' }, ['valorPago: format']],
  [{ codigo: '17' }, ['codigo: enum']],
  [{ discriminacao: '' }, ['discriminacao: requerido']],
  [{ ...brasil }, [': additionalProperties']],
])('debt: %o', (campos, esperado) => {
  // Does not start from `comum`: a debt has no country, as the last row shows.
  const divida = { tipo: 'DividaOnus', codigo: '11', discriminacao: 'Banco', ...campos };
  // Debts are expected to give the same messages in the oldest year and in the newest, so one
  // expectation serves both.
  expect(pendenciasDe(2018, 'bens', [divida])).toEqual(esperado);
  expect(pendenciasDe(2023, 'bens', [divida])).toEqual(esperado);
});

/** An asset of one kind in the oldest layout and in the newest. */
const classes = {
  apartamento: [{ codigo: '11' }, { grupoBem: '01', codigo: '11' }],
  construcao: [{ codigo: '16' }, { grupoBem: '01', codigo: '16' }],
  rural: [{ codigo: '14' }, { grupoBem: '01', codigo: '14' }],
  carro: [{ codigo: '21' }, { grupoBem: '02', codigo: '01' }],
  barco: [{ codigo: '23' }, { grupoBem: '02', codigo: '03' }],
  acoes: [{ codigo: '31' }, { grupoBem: '03', codigo: '01', bemDireitoDe: 'T' }],
  emprestimo: [{ codigo: '51' }, { grupoBem: '05', codigo: '01', bemDireitoDe: 'T' }],
} satisfies Record<string, [Registro, Registro]>;

/**
 * This number and the next have right check digits. The row with a company number ending in 62
 * instead of 61 fails for that digit alone.
 */
const pessoa = '195.738.402-60';
const empresa = '11.444.777/0001-61';
/**
 * The last digit is the check digit: with the weights 3, 2, 9, 8, 7, 6, 5, 4, 3, 2 the first ten
 * add up to 197, and 1970 modulo 11 is 1. Ending in 2 it fails `validarRENAVAM`.
 */
const renavam = '00817462031';

// A row holds the kind of asset, changes to the asset, its complement and the messages, the same
// for both layouts. The country turns the rules round: `cidade` is refused in Brazil and accepted
// abroad, `cep` and `nomeUF` are refused abroad. The dates sit at the edges of the years tested:
// 31/12/2017 still lies before 2018, and 01/01/2023 no longer lies before 2023.
it.each<[keyof typeof classes, Registro, Registro, string[]]>([
  ['apartamento', {}, {}, []],
  ['apartamento', {}, { cidade: 'Lisboa' }, ['cidade: prohibited']],
  ['apartamento', portugal, { cidade: 'Lisboa' }, []],
  ['apartamento', portugal, { cep: '01414-001', nomeUF: 'São Paulo' }, ['cep: prohibited', 'nomeUF: prohibited']],
  ['apartamento', {}, { matricula: '1' }, ['matricula: prohibited']],
  ['apartamento', {}, { registradoCartorio: true, matricula: '1', iptu: '2' }, []],
  ['apartamento', {}, { cep: '01414', siglaUF: 'XX' }, ['cep: pattern', 'siglaUF: enum']],
  ['apartamento', {}, { dataAquisicao: '31/02/2017' }, ['dataAquisicao: dataValida']],
  ['apartamento', {}, { dataAquisicao: '31/12/2017' }, []],
  ['apartamento', {}, { dataAquisicao: '01/01/2023' }, ['dataAquisicao: dataAnteriorExercicio']],
  ['apartamento', {}, { areaTotal: '12,50' }, ['areaTotal: format']],
  ['construcao', {}, { registradoCartorio: false }, ['registradoCartorio: prohibited']],
  ['rural', {}, { iptu: '1' }, ['iptu: prohibited']],
  ['carro', {}, { renavam }, []],
  ['carro', {}, { renavam: '00817462032' }, ['renavam: validarRENAVAM']],
  ['carro', {}, { renavam, registroVeiculo: '1' }, ['registroVeiculo: prohibited']],
  ['carro', portugal, { registroVeiculo: 'AA-11-BB' }, []],
  ['barco', {}, { renavam }, ['renavam: prohibited']],
  ['barco', {}, { registroVeiculo: '1' }, []],
  ['acoes', {}, { cpfCnpj: empresa, isMia: null }, []],
  ['acoes', {}, { cpfCnpj: pessoa }, ['cpfCnpj: format', 'cpfCnpj: cnpjValido']],
  ['acoes', {}, { cpfCnpj: empresa, cnpjInexistente: true }, ['cpfCnpj: cnpjNaoExiste']],
  ['acoes', portugal, { cpfCnpj: empresa }, ['cpfCnpj: prohibited']],
  ['acoes', portugal, { cpfCnpj: null, nome: 'Companhia' }, []],
  ['emprestimo', {}, { cpfCnpj: pessoa }, []],
  ['emprestimo', {}, { cpfCnpj: pessoa, isMia: false }, ['cpfCnpj: cpfNaoExiste']],
  ['emprestimo', {}, { cpfCnpj: '11.444.777/0001-62' }, ['cpfCnpj: cnpjValido']],
])('%s %o with %o', (classe, campos, dadosComplementares, esperado) => {
  const [antiga, nova] = classes[classe];
  // The prefix is cut off so that the rows can name the bare fields. `campos` follows the class,
  // so a row can override the country taken from `comum`.
  const complemento = (exercicio: number, bemClassificado: Registro) =>
    bem(exercicio, { ...bemClassificado, ...campos, dadosComplementares }).map((erro) =>
      erro.replace('dadosComplementares.', ''),
    );
  // Both ends of the range are run on the same expectation, so a rule changed for one layout alone
  // shows up here.
  expect(complemento(2018, antiga)).toEqual(esperado);
  expect(complemento(2023, nova)).toEqual(esperado);
});

it('knows a rural property by one number up to 2021, and by another from 2022', () => {
  // Picks the layout by year: index 0 is the single code up to 2021, index 1 the group with its
  // code.
  const rural = (exercicio: number, dadosComplementares: Registro) =>
    bem(exercicio, { ...classes.rural[exercicio < 2022 ? 0 : 1], dadosComplementares });
  expect(rural(2018, { nirf: '4.810.263-6' })).toEqual([]);
  // Looks for one message among possibly several, since a malformed number may break more than the
  // format.
  expect(rural(2019, { nirf: 'A.810.263-6' })).toContain('dadosComplementares.nirf: format');
  // Unlike `nirf`, a `cib` may begin with a letter as far as the format goes: this one is stopped
  // by `validarCIB` alone.
  expect(rural(2022, { cib: 'A.810.263-6' })).toEqual(['dadosComplementares.cib: validarCIB']);
  expect(rural(2022, { cib: '4.810.263-6' })).toEqual([]);
});

it('tells what was registered elsewhere in 2018, the length of a municipal number, and the number of a building site', () => {
  const imovel = (exercicio: number, classe: keyof typeof classes, dadosComplementares: Registro) =>
    bem(exercicio, { ...classes[classe][exercicio < 2022 ? 0 : 1], dadosComplementares });
  // `registro` is accepted only with an explicit false in `registradoCartorio`; the next line
  // shows that leaving the answer out is not enough.
  expect(imovel(2018, 'apartamento', { registro: '1', registradoCartorio: false })).toEqual([]);
  expect(imovel(2018, 'apartamento', { registro: '1' })).toEqual(['dadosComplementares.registro: prohibited']);
  // The same 21 characters break the limit in 2018 and pass in 2019.
  expect(imovel(2018, 'apartamento', { iptu: '1'.repeat(21) })).toEqual(['dadosComplementares.iptu: maxLength']);
  expect(imovel(2019, 'apartamento', { iptu: '1'.repeat(21) })).toEqual([]);
  // Twelve digits and three separators make 15 characters, which is just the length that `ceiCno`
  // allows. For an apartment the field is prohibited, however well formed.
  expect(imovel(2022, 'construcao', { ceiCno: '12.345.67890/12' })).toEqual([]);
  expect(imovel(2022, 'apartamento', { ceiCno: '12.345.67890/12' })).toEqual(['dadosComplementares.ceiCno: prohibited']);
});

it('asks for the national register number of vehicles on land from 2022 on', () => {
  expect(bem(2021, { ...classes.carro[0], dadosComplementares: {} })).toEqual([]);
  // The message is `required` and not `requerido` because the 2022 vehicle schema asks for the
  // field with that keyword.
  expect(bem(2022, { ...classes.carro[1], dadosComplementares: {} })).toEqual(['dadosComplementares.renavam: required']);
});

/**
 * Passes as it stands in 2020, 2021 and 2023. The right check digit is 7; rows with 8 show the
 * name of the keyword in each layout.
 */
const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7', cnpj: empresa };
/**
 * The check digit depends on operation and account type, so the rows change it along with them: 2
 * with operation 001, 4 without one in 2020, 9 without a type. That way no check-digit message
 * joins the one expected.
 */
const caixa = { ...conta, banco: '104', conta: '12345678', agencia: '1234', dvConta: '2' };

// A row holds the years, the complement and the messages. In 2018 and 2019 the digit '1' passes
// for an account that later needs 7, and in 2019 a bank is an unknown property. A refused field is
// reported as `prohibited` in 2020 and as `proibido` from 2021 on.
it.each<[number[], Registro, string[]]>([
  [[2018, 2019], { agencia: '3402', conta: '28415', dvConta: '1' }, []],
  [[2019], { banco: '001' }, ['dadosComplementares: additionalProperties']],
  [[2020, 2021, 2023], conta, []],
  [[2020, 2021, 2023], { ...conta, cnpj: '' }, ['cnpj: requerido']],
  [[2020, 2021, 2023], { ...conta, agencia: '' }, ['agencia: requerido']],
  [[2020, 2021, 2023], { ...conta, cnpjInexistente: true }, ['cnpj: cnpjNaoExiste']],
  [[2020], { ...conta, dvConta: '8' }, ['dvConta: validarDvContaBancaria']],
  [[2021, 2023], { ...conta, dvConta: '8' }, ['dvConta: validarDvContaBancaria-2021']],
  [[2020, 2021, 2023], { ...conta, banco: '745', conta: '1', dvConta: '9' }, ['agencia: maxLength']],
  // One bank tells its old accounts from its new ones.
  [[2020], { ...caixa, dvConta: '4' }, ['operacao: requerido']],
  [[2020], { ...conta, operacao: '001' }, ['operacao: prohibited']],
  [[2021, 2023], { ...caixa, dvConta: '9' }, ['tipoContaCaixa: requerido']],
  [[2021, 2023], { ...conta, tipoContaCaixa: '0' }, ['tipoContaCaixa: proibido']],
  [[2021, 2023], { ...caixa, tipoContaCaixa: '0', operacao: '001' }, []],
  [[2021, 2023], { ...caixa, tipoContaCaixa: '1', operacao: '001', conta: '123456789', dvConta: '7' }, ['operacao: proibido']],
  [[2023], { ...conta, nome: 'BANCO' }, []],
])('bank account in %o: %o', (exercicios, dadosComplementares, esperado) => {
  for (const exercicio of exercicios) {
    const classe = exercicio < 2022 ? { codigo: '41' } : { grupoBem: '04', codigo: '01' };
    // The owner is sent from 2020 on, where this code requires it; 2019 would refuse it as an
    // unknown property. In earlier years the condition is false, and spreading false adds nothing.
    const campos = { ...classe, ...(exercicio >= 2020 && { bemDireitoDe: 'T' }), dadosComplementares };
    // Only the prefix with its point is cut, so a message about the complement as a whole, as in
    // the 2019 row, keeps its name.
    expect(bem(exercicio, campos).map((erro) => erro.replace('dadosComplementares.', ''))).toEqual(esperado);
  }
});

it('asks for no bank code, branch or check digit of an account abroad from 2022 on', () => {
  // Holds an account number and nothing else of use: bank and company number are null, branch and
  // check digit are absent.
  const fora = { ...portugal, bemDireitoDe: 'T', dadosComplementares: { conta: '1234', banco: null, cnpj: null } };
  // Group 06 with code 01 is the other pair, beside 04 with 01, whose complement is a bank
  // account.
  expect(bem(2022, { ...fora, grupoBem: '06', codigo: '01' })).toEqual([]);
  // The same data give three messages in 2021, when being abroad does not lift these demands. Just
  // their number is compared, not the fields they name.
  expect(bem(2021, { ...fora, codigo: '41' })).toHaveLength(3);
});
