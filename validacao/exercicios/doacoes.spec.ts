/*
 * Tries donations among the payments of a declaration, first those made during the year, then
 * those made in the declaration itself. Small builders make a valid payment, the row overrides
 * some members, and the resulting errors are compared for one or more exercises. The second group
 * also supplies a summary, because the limits are worked out from the amount available and the tax
 * due, and from the other donations in the list.
 */
import { describe, expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';
import { validate } from '../validate';

/**
 * With one payment the expected errors start at the member, as in "valorPago: required"; with
 * several they carry the full path, as in ".pagamentos[0].valorPago".
 */
const doado = (exercicio: number, pagamentos: Registro[], resto: Registro = {}) =>
  pendenciasDe(exercicio, 'pagamentos', pagamentos, resto);

const titular = '284.617.035-53';
const pessoa = '195.738.402-60';
const empresa = '11.444.777/0001-61';

const doacao = { tipo: 'Doacao', codigo: '41', cpfCnpjBeneficiario: empresa, nomeBeneficiario: 'MUSEU', valorPago: '10,00' };
const eleitoral = { tipo: 'DoacaoEleitoral', cnpjBeneficiario: empresa, nomeBeneficiario: 'PARTIDO', valorPago: '10,00' };

// Code 41 takes a CPF or a CNPJ, code 40 a CNPJ alone, and the taxpayer's own CPF is refused. A
// lookup that failed (isMia false) is an error, one without an answer (null) is not, and
// cnpjInexistente has no effect when the beneficiary is a CPF. The non-deductible part may equal
// the 10,00 paid but not exceed it.
it.each<[Registro, string[]]>([
  [doacao, []],
  [{ ...doacao, cpfCnpjBeneficiario: pessoa }, []],
  [{ ...doacao, cpfCnpjBeneficiario: titular }, ['cpfCnpjBeneficiario: not']],
  [{ ...doacao, cpfCnpjBeneficiario: pessoa, isMia: false }, ['cpfCnpjBeneficiario: cpfNaoExiste']],
  [{ ...doacao, cpfCnpjBeneficiario: pessoa, isMia: null, cnpjInexistente: true }, []],
  [{ ...doacao, cnpjInexistente: true }, ['cpfCnpjBeneficiario: cnpjNaoExiste']],
  [{ ...doacao, parcelaNaoDedutivel: '10,00' }, []],
  [{ ...doacao, parcelaNaoDedutivel: '10,01' }, ['parcelaNaoDedutivel: valorMonetarioMenorQue']],
  [{ ...doacao, valorPago: '0,00' }, ['valorPago: valorMonetarioMaiorQue']],
  [{ ...doacao, codigo: '40', cpfCnpjBeneficiario: pessoa }, ['cpfCnpjBeneficiario: format', 'cpfCnpjBeneficiario: validarCNPJ']],
  [{ ...doacao, codigo: '80', cpfCnpjBeneficiario: titular }, ['cpfCnpjBeneficiario: not']],
  [{ ...doacao, codigo: '80', cpfCnpjBeneficiario: '' }, ['cpfCnpjBeneficiario: required']],
  [eleitoral, []],
  [{ ...eleitoral, nomeBeneficiario: '' }, ['nomeBeneficiario: required']],
  [{ ...eleitoral, cnpjBeneficiario: '11.444.777/0001-62' }, ['cnpjBeneficiario: validarCNPJ']],
  [
    { ...eleitoral, cnpjInexistente: true, valorPago: '0,00' },
    ['cnpjBeneficiario: cnpjNaoExiste', 'valorPago: valorMonetarioMaiorQue'],
  ],
])('donation %o', (campos, esperado) => {
  expect(doado(2018, [campos])).toEqual(esperado);
  expect(doado(2023, [campos])).toEqual(esperado);
});

/**
 * Three different funds, so that lists with several donations can test the amounts without also
 * breaking the rule of one donation to a fund.
 */
const [nacional, estadual, outro] = ['32.100.200/0001-02', '38.100.200/0001-99', '40.100.200/0001-30'];
const fundo = { tipoFundo: 'NACIONAL', cnpjBeneficiario: nacional };
const eca = (id: string | undefined, valorPago: string, resto: Registro = {}) => ({
  id,
  tipo: 'DoacaoECA',
  codigo: '91',
  ...fundo,
  valorPago,
  ...resto,
});
/**
 * Builds on the ECA donation but goes to another fund, so one of each kind can stand together; the
 * overrides come last and can undo that.
 */
const idoso = (id: string | undefined, valorPago: string, resto: Registro = {}) => ({
  ...eca(id, valorPago),
  tipo: 'DoacaoIdoso',
  codigo: '92',
  cnpjBeneficiario: outro,
  ...resto,
});
/**
 * The default tax due of 0,00 keeps the percentage limit quiet, so tests that pass just the first
 * argument see the limit on the available amount.
 */
const resumo = (valorTotalDisponivelECA: string, impostoDevido = '0,00') => ({
  resumo: { completa: { deducoes: { valorTotalDisponivelECA }, calculoImposto: { impostoDevido: { impostoDevido } } } },
});

describe('a donation made in the declaration', () => {
  it.each<[Registro, string[]]>([
    [{}, []],
    [{ valorPago: '9,99' }, ['valorPago: valorMonetarioMaiorQue']],
    [{ valorPago: '' }, ['valorPago: required']],
    [{ tipoFundo: 'ESTADUAL' }, ['siglaUF: required']],
    [{ tipoFundo: 'MUNICIPAL', siglaUF: 'SP' }, ['nomeMunicipio: required']],
    [{ tipoFundo: 'MUNICIPAL', siglaUF: 'SP', nomeMunicipio: 'SANTOS' }, []],
    [{ cnpjInexistente: true }, ['cnpjBeneficiario: cnpjNaoExiste']],
  ])('with %o', (campos, esperado) => {
    // The 2018 record is tried without codigo, the 2023 ones with it; the destructuring exists to
    // drop that member.
    const { codigo: _, ...antiga } = eca('1', '10,00', campos);
    expect(doado(2018, [antiga])).toEqual(esperado);
    expect(doado(2023, [eca('1', '10,00', campos)])).toEqual(esperado);
    expect(doado(2023, [idoso('1', '10,00', campos)])).toEqual(esperado);
  });

  it('stays with the others within what is available, up to 2019 for one statute', () => {
    // Both donations go to the same fund here, which the 2019 rules let pass. With two of them the
    // index stays in the text, so those cases count errors and don't compare names.
    const limite = (...valores: [string | undefined, string][]) =>
      doado(
        2019,
        valores.map(([id, valor]) => ({ id, tipo: 'DoacaoECA', ...fundo, valorPago: valor })),
        resumo('500,00'),
      ).map((erro) => erro.replace('valorPago: ', ''));
    expect(limite(['1', '500,00'])).toEqual([]);
    expect(limite(['1', '500,01'])).toEqual(['valorDoacaoEcaMaiorQueLimite']);
    // 300,10 and 199,90 make exactly 500,00, which still fits; one cent more, as above, does not.
    expect(limite(['1', '300,10'], ['2', '199,90'])).toEqual([]);
    expect(limite(['1', '300,00'], ['2', '300,00'])).toHaveLength(2);
    // The one being added is held against those that are saved, and they against it.
    expect(limite(['1', '300,00'], [undefined, '300,00'])).toHaveLength(2);
  });

  it('stays within one available amount for both statutes from 2020 on', () => {
    expect(doado(2020, [eca('1', '200,00'), idoso('2', '200,00')], resumo('400,00'))).toEqual([]);
    // 200,00 and 250,00 make 450,00 against 400,00 available, and both donations are reported,
    // since lowering either would help.
    expect(doado(2023, [eca('1', '200,00'), idoso('2', '250,00')], resumo('400,00'))).toEqual([
      '.pagamentos[0].valorPago: valorDoacaoEcaIdosoMaiorQueLimite',
      '.pagamentos[1].valorPago: valorDoacaoEcaIdosoMaiorQueLimite',
    ]);
  });

  const CONFIRA = 'Confira as doações feitas no ano e as deduções: se estiverem certas, exclua-a.';
  // Stands where the amount goes in the message: "0" is the most that is left, and the advice
  // follows the full stop.
  const OUTRA = '0. Confira o valor de todas as doações: juntas, elas passam do limite. Se estiver certo, exclua uma.';
  const aoIdoso = (maximo: string) =>
    `O Valor disponível para doação ao estatuto do idoso não pode ultrapassar o valor de R$ ${maximo}`;
  const aoEca = (maximo: string) => `O Valor disponível para doação ao ECA não pode ultrapassar o valor de R$ ${maximo}`;
  // The limit for one statute is 3% of the tax due: 300 of 10.000,00, or 370,37 of 12.345,67. The
  // text names what the others leave: with 150,00 and 200,00 given, the first may be 100 and the
  // second 150. A row with 350,00 and 200,00 against 400,00 in total has the ECA message twice, as
  // that donation breaks its own limit and the joint one; both name 200, the smaller room. No tax
  // due means no percentage check.
  it.each<[string, string, Registro[], string[]]>([
    ['10.000,00', '', [eca('1', '100,00'), eca('2', '200,00', { cnpjBeneficiario: estadual }), idoso('3', '300,00')], []],
    ['0,00', '', [eca('1', '900,00')], []],
    ['10.000,00', '', [eca('1', '350,00')], [aoEca('300')]],
    ['12.345,67', '', [eca('1', '370,38')], [aoEca('370,37')]],
    ['10.000,00', '', [eca('1', '150,00'), eca('2', '200,00', { cnpjBeneficiario: estadual })], [aoEca('100'), aoEca('150')]],
    [
      '10.000,00',
      '',
      [eca('1', '300,00'), eca(undefined, '10,00', { cnpjBeneficiario: estadual })],
      [aoEca('290'), aoEca(OUTRA)],
    ],
    ['10.000,00', '400,00', [eca('1', '350,00'), idoso('2', '200,00')], [aoEca('200'), aoEca('200'), aoIdoso('50')]],
    ['20.000,00', '300,00', [eca('1', '400,00'), idoso('2', '400,00')], [aoEca(OUTRA), aoIdoso(OUTRA)]],
    ['100,00', '', [eca('1', '50,00')], [aoEca(`3. Como a menor doação é de R$ 10,00, esta não é possível. ${CONFIRA}`)]],
    ['100.000,00', '', [idoso(undefined, '3.000,01')], [aoIdoso('3.000')]],
  ])('takes a small part of the tax due of %s, and tells the most that it can be', (imposto, total, pagamentos, textos) => {
    const declaracao = { tipo: 'O', exercicio: '2022', pagamentos, ...resumo(total, imposto) };
    // Reads the messages, not the paths, and turns the empty result of a valid declaration into an
    // empty list.
    expect((validate('declaracao-2022', declaracao) ?? []).map(({ message }) => message)).toEqual(textos);
  });

  it('goes to each fund once', () => {
    // Spreading fundo puts the elderly donation on the ECA donation's fund, so the rule is shown
    // to work across both kinds.
    expect(doado(2022, [eca('1', '20,00'), idoso('2', '20,00', fundo)])).toEqual([
      '.pagamentos[0].cnpjBeneficiario: valorCNPJUnicoNaLista',
      '.pagamentos[1].cnpjBeneficiario: valorCNPJUnicoNaLista',
    ]);
  });

  it('has no place beside the simplified discount', () => {
    const simplificada = { opcaoTributacao: 'S' };
    const antiga = { tipo: 'DoacaoECA', ...fundo, valorPago: '10,00' };
    expect(doado(2018, [antiga], simplificada)).toEqual(['valorPago: validarDoacaoEcaDescontoSimplificado']);
    expect(doado(2022, [eca('1', '10,00'), idoso('2', '10,00')], simplificada)).toEqual([
      '.pagamentos[0].valorPago: validarDoacaoEcaDescontoSimplificado',
      '.pagamentos[1].valorPago: validarDoacaoIdosoDescontoSimplificado',
    ]);
  });
});
