/*
 * Checks taxable income from companies, the same with suspended taxation, and income from
 * individuals. The first two tables spread their rows over a base record, while the third lists
 * whole records; every row must give the same problems in 2018 and 2023. Much of it concerns who
 * may appear as payer, which depends on whether the income is the taxpayer's or a dependant's. The
 * CPFs used for that have to match the people in the declaration behind pendenciasDe.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';

const renda = (exercicio: number, rendimentos: Registro[], resto: Registro = {}) =>
  pendenciasDe(exercicio, 'rendimentos', rendimentos, resto);

const titular = '284.617.035-53';
const pai = { rendimentoDe: 'D', idTerceiro: '2' };
const cpfPai = '730.281.946-78';
const pessoa = '195.738.402-60';
const empresa = '11.444.777/0001-61';
/**
 * Differs from empresa in the last check digit only, so it has the right format and fails just the
 * check of the number.
 */
const cnpjErrado = '11.444.777/0001-62';

/**
 * Has no amount, so it isn't valid by itself; each row adds at least one, often 1,00 of tax
 * withheld merely to satisfy that rule.
 */
const pj = { tipo: 'RendimentoPJ', rendimentoDe: 'T', nomeFontePagadora: 'CLINICA', cpfCnpjFontePagadora: empresa };

// The taxpayer can't be his own payer, nor a dependant hers or his, but the taxpayer may pay a
// dependant. The last row leaves idTerceiro filled on income of the taxpayer: the id is ignored
// there, so the dependant's CPF is accepted as payer.
it.each<[Registro, string[]]>([
  [{ rendimentoRecebidoPJ: '1.000,00' }, []],
  [{ decimoTerceiroSalario: '-1,00' }, []],
  [{ rendimentoRecebidoPJ: '0,00' }, [': peloMenosUmValorMonetarioMaiorQueZero']],
  [{ impostoRetido: '1234,5' }, ['impostoRetido: format']],
  [{ impostoRetido: '1,00', codigo: '01' }, [': additionalProperties']],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: '' }, ['cpfCnpjFontePagadora: required']],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: '1' }, ['cpfCnpjFontePagadora: format']],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: cnpjErrado }, ['cpfCnpjFontePagadora: validarCNPJ']],
  [{ impostoRetido: '1,00', cnpjInexistente: true }, ['cpfCnpjFontePagadora: cnpjNaoExiste']],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: pessoa, isMia: true }, []],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: pessoa, isMia: null, cnpjInexistente: null }, []],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: pessoa, isMia: false }, ['cpfCnpjFontePagadora: cpfNaoExiste']],
  [{ impostoRetido: '1,00', cpfCnpjFontePagadora: titular }, ['cpfCnpjFontePagadora: not']],
  // A dependant's payer may be the taxpayer, not the dependant.
  [{ impostoRetido: '1,00', rendimentoDe: 'D' }, ['idTerceiro: required']],
  [{ impostoRetido: '1,00', ...pai, cpfCnpjFontePagadora: cnpjErrado }, ['cpfCnpjFontePagadora: validarCNPJ']],
  [{ impostoRetido: '1,00', ...pai, cpfCnpjFontePagadora: pessoa, isMia: false }, ['cpfCnpjFontePagadora: cpfNaoExiste']],
  [{ impostoRetido: '1,00', ...pai, cpfCnpjFontePagadora: titular }, []],
  [{ impostoRetido: '1,00', ...pai, cpfCnpjFontePagadora: cpfPai }, [': cpfFontePagadoraDiferenteDependente']],
  [{ impostoRetido: '1,00', idTerceiro: '2', cpfCnpjFontePagadora: cpfPai }, []],
])('from a company: %o', (campos, esperado) => {
  expect(renda(2018, [{ ...pj, ...campos }])).toEqual(esperado);
  expect(renda(2023, [{ ...pj, ...campos }])).toEqual(esperado);
});

const suspensa = { ...pj, tipo: 'RendimentoPJExigibilidadeSuspensa', depositosJudiciais: '1,00' };

// The payer is held to the same limits as above, but the rules report under other names, such as
// cnpjValido for a wrong CNPJ of a dependant's payer. When the dependant isn't chosen, only the
// missing idTerceiro is reported, as there is no CPF to compare with yet.
it.each<[Registro, string[]]>([
  [{}, []],
  [{ depositosJudiciais: '' }, [': peloMenosUmValorMonetarioMaiorQueZero']],
  [{ cpfCnpjFontePagadora: cnpjErrado, ...pai }, ['cpfCnpjFontePagadora: cnpjValido']],
  [{ cpfCnpjFontePagadora: titular }, ['cpfCnpjFontePagadora: not']],
  [{ cpfCnpjFontePagadora: titular, ...pai }, []],
  [{ cpfCnpjFontePagadora: cpfPai, ...pai }, ['cpfCnpjFontePagadora: diferenteDe']],
  [{ cpfCnpjFontePagadora: cpfPai, rendimentoDe: 'D' }, ['idTerceiro: required']],
])('with suspended taxation: %o', (campos, esperado) => {
  expect(renda(2018, [{ ...suspensa, ...campos }])).toEqual(esperado);
  expect(renda(2023, [{ ...suspensa, ...campos }])).toEqual(esperado);
});

/**
 * Has neither id nor month. A month is asked for once the record has an id, as the last row of the
 * table shows.
 */
const pf = { tipo: 'RendimentoPF', tipoOcorrencia: 'Rendimento', codigoOcorrencia: '02', rendimentoDe: 'T', valor: '1,00' };
const consulta = { ...pf, codigoOcorrencia: '01', cpfTitularPagamento: pessoa };
/**
 * The amount goes with the number of dependants: 2 times 189,59 is 379,18, so one cent more is no
 * longer a multiple.
 */
const deducao = { ...pf, tipoOcorrencia: 'Deducao', codigoOcorrencia: '06', qtdDependentes: 2, valor: '379,18' };

// The kind of occurrence decides which codes exist: 02 is fine for income and refused for a
// deduction. Saying that someone else was served, and that this person has a CPF, makes that CPF
// required, but a null answer asks for nothing. For a dependant the number of dependants may stay
// blank, and the amount is then not checked as a multiple.
it.each<[Registro, string[]]>([
  [pf, []],
  [{ ...pf, valor: '0,00' }, ['valor: valorMonetarioMaiorQue']],
  [{ ...pf, tipoOcorrencia: 'Deducao' }, ['codigoOcorrencia: enum']],
  [{ ...pf, tipoOcorrencia: 'CarneLeao', codigoOcorrencia: '09' }, []],
  [{ ...pf, beneficiarioIgualTitular: false }, ['beneficiarioIgualTitular: prohibited']],
  // A physician names who paid; a dependant need not.
  [consulta, []],
  [{ ...consulta, cpfTitularPagamento: '' }, ['cpfTitularPagamento: required']],
  [{ ...consulta, cpfTitularPagamento: '', ...pai }, []],
  [{ ...consulta, cpfTitularPagamento: titular }, ['cpfTitularPagamento: not']],
  [{ ...consulta, cpfTitularPagamento: cpfPai, ...pai }, [': cpfTitularPagamentoDiferenteDependente']],
  [{ ...consulta, isMiaTitularPagamento: false }, ['cpfTitularPagamento: cpfNaoExiste']],
  [{ ...consulta, beneficiarioIgualTitular: false, beneficiarioPossuiCPF: true }, ['cpfBeneficiarioServico: required']],
  [{ ...consulta, beneficiarioIgualTitular: null, beneficiarioPossuiCPF: true }, []],
  [{ ...consulta, cpfBeneficiarioServico: cpfPai, ...pai }, [': cpfBeneficiarioServicoDiferenteDependente']],
  [deducao, []],
  [{ ...deducao, valor: '379,19' }, ['valor: multiploDe']],
  [{ ...deducao, qtdDependentes: '0' }, ['qtdDependentes: exclusiveMinimum']],
  [{ ...deducao, qtdDependentes: '' }, ['qtdDependentes: required']],
  [{ ...deducao, qtdDependentes: '', valor: '1,00', ...pai }, []],
  [{ ...pf, id: 'r1' }, ['mes: required']],
])('from individuals: %o', (campos, esperado) => {
  // The row is the complete record here, so nothing is merged in before the call.
  expect(renda(2018, [campos])).toEqual(esperado);
  expect(renda(2023, [campos])).toEqual(esperado);
});

it('holds no CPF against a declaration that has none', () => {
  // Both records name a person's CPF that would be compared with the declaration's own. With that
  // one blank there is nothing to compare, and neither record may be refused for it.
  expect(renda(2022, [consulta, { ...pj, impostoRetido: '1,00', cpfCnpjFontePagadora: pessoa }], { cpf: '' })).toEqual([]);
});
