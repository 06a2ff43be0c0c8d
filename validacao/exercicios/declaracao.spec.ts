/*
 * Changes something in a sample declaration and compares the errors that come back with those
 * expected for that exercise. The helper hands the record to a callback, which alters it in place,
 * and returns strings made of path, colon and rule. Where a change also sets off rules beside the
 * point, the test narrows the list by path or rule name first. The last test validates a summary
 * directly by its schema name.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendencias } from '../exemplos/pendencias';
import { validate } from '../validate';

const rendimentoPF = (codigoOcorrencia: string, resto: Registro = {}) => ({ tipo: 'RendimentoPF', codigoOcorrencia, ...resto });

/** Errors that concern the identification, whatever the sample's incomes say of themselves. */
const naIdentificacao = (exercicio: number, alterar: (declaracao: Registro) => void) =>
  pendencias(exercicio, alterar).filter((pendencia) => pendencia.startsWith('.identificacao'));

it.each<[string, number, (declaracao: Registro) => void, string[]]>([
  ['an exercise as a number', 2022, (d) => (d['exercicio'] = 2022), []],
  ['an unknown member', 2022, (d) => (d['sobra'] = 1), [': additionalProperties']],
  ['months of variable income before 2021', 2020, (d) => (d['rendaVariavel'] = []), [': additionalProperties']],
  ['the last access before 2022', 2021, (d) => (d['cpfUltimoAcesso'] = '28461703553'), [': additionalProperties']],
  ['a masked last access', 2022, (d) => (d['cpfUltimoAcesso'] = '284.617.035-53'), ['.cpfUltimoAcesso: pattern']],
  ['an income of no kind', 2022, (d) => (d['rendimentos'] = [{ valor: '1,00' }]), ['.rendimentos[0]: switch']],
  [
    'a payment of a kind that came in 2020',
    2019,
    (d) => (d['pagamentos'] = [{ tipo: 'DoacaoIdoso' }]),
    ['.pagamentos[0]: switch'],
  ],
])('%s in %i', (_caso, exercicio, alterar, esperado) => {
  // Sorting takes the order of validation out of the comparison, so a row that expects several
  // errors must list them sorted.
  expect(pendencias(exercicio, alterar).sort()).toEqual(esperado);
});

it('refuses the same record twice, in whatever order its members stand', () => {
  // The copy of the third person has its members reversed, so the duplicate must be found by
  // content and not by key order. The sample needs at least three people for this.
  const repetir = (d: Registro) => d['terceiros'].push(Object.fromEntries(Object.entries(d['terceiros'][2]).reverse()));
  expect(pendencias(2022, repetir)).toContain('.terceiros: uniqueItems');
});

it('asks an amending declaration for the receipt of the one it amends', () => {
  expect(naIdentificacao(2022, (d) => (d['tipo'] = 'R'))).toEqual([
    '.identificacao.numeroReciboAnterior: validarObrigatoriedadeRecibo',
  ]);
});

it.each([
  ['nitPisPasep', '11', rendimentoPF('01'), 'validarObrigatoriedadeNitPisPasepIdentificacao'],
  ['nitPisPasep', '12', rendimentoPF('05'), 'validarObrigatoriedadeNitPisPasepIdentificacao'],
  ['nitPisPasep', '12', rendimentoPF('05', { idTerceiro: '1' }), undefined],
  ['nitPisPasep', '12', rendimentoPF('01'), undefined],
  ['registroProfissional', '12', rendimentoPF('01'), 'validarObrigatoriedadeRegistroProfissional'],
  ['registroProfissional', '12', rendimentoPF('02'), undefined],
])('needs %s for nature %s with %o: %s', (campo, naturezaOcupacao, rendimento, erro) => {
  const encontrado = naIdentificacao(2021, (d) => {
    d['identificacao'] = { ...d['identificacao'], naturezaOcupacao, [campo]: '' };
    // A single income replaces the sample's list, so the result hangs on this code alone: nature
    // 12 with code 05 calls for the NIT, but not when the income carries an idTerceiro.
    d['rendimentos'] = [rendimento];
  });
  expect(encontrado).toEqual(erro ? [`.identificacao.${campo}: ${erro}`] : []);
});

it("refuses the taxpayer's NIT for dependants, on each of them and on the taxpayer", () => {
  const mesmoNit = (d: Registro) => [0, 1].forEach((n) => (d['terceiros'][n].nitPisPasep = d['identificacao'].nitPisPasep));
  // The two dependants now share a number with each other as well, so errors of the uniqueness
  // rule are dropped before comparing.
  expect(pendencias(2022, mesmoNit).filter((erro) => !erro.endsWith('nitUnicoNaLista'))).toEqual([
    '.terceiros[0].nitPisPasep: validarNITDependenteIgualNITTitular',
    '.terceiros[1].nitPisPasep: validarNITDependenteIgualNITTitular',
    '.identificacao.nitPisPasep: validarNITTitularIgualDependente',
  ]);
});

it('checks the summary that the back end computes', () => {
  // An unknown member is refused in completa but let through in rendaVariavel; 1234,56 fails the
  // format, having no thousands point.
  const resumo = { completa: { impostoPagar: '1234,56', sobra: 1 }, outrasInformacoes: { rendaVariavel: { outra: 1 } } };
  expect(validate('resumo-2018', resumo)?.map(({ dataPath, keyword }) => dataPath + keyword)).toEqual([
    '.completaadditionalProperties',
    '.completa.impostoPagarformat',
  ]);
});
