/*
 * Checks which problems are found in a declaration's list of payments. Small valid records are
 * declared first; each table row spreads a few changed fields over one of them, and pago hands the
 * result to pendenciasDe for a given year. What comes back is a list of strings made of a path, a
 * colon and a rule name, compared whole and in order in nearly every case. With a lone record the
 * path mostly starts at the field, while two records bring the list index into it. Nothing is
 * shared but the constants, which are copied and not changed.
 */
import { expect, it } from 'vitest';

import type { Registro } from '../common/tipos';
import { pendenciasDe } from '../exemplos/pendencias';

/**
 * A rule about the record as a whole has no field before the colon, which is why some expected
 * strings start with ": ".
 */
const pago = (exercicio: number, pagamentos: Registro[], resto: Registro = {}) =>
  pendenciasDe(exercicio, 'pagamentos', pagamentos, resto);

const titular = '284.617.035-53';
const pessoa = '195.738.402-60';
const empresa = '11.444.777/0001-61';
/**
 * The ids and CPFs of the family are not passed in through resto, so they have to agree with the
 * declaration that pendenciasDe works on. If id 1 no longer carried cpfFilho there, the rows on
 * paying one's own dependant would fail.
 */
const filho = { despesaRealizadaCom: 'D', idTerceiro: '1' };
const afilhada = { despesaRealizadaCom: 'A', idTerceiro: '4' };
const cpfFilho = '519.403.826-70';
const cpfAfilhada = '861.520.394-60';

/**
 * Has to stay free of problems by itself, since the other payments are spread from it and one new
 * problem here would show up in nearly every row.
 */
const dentista = {
  tipo: 'Pagamento',
  codigo: '11',
  despesaRealizadaCom: 'T',
  cpfCnpjBeneficiario: pessoa,
  nomeBeneficiario: 'CELIA ROCHA',
  valorPago: '100,00',
};
const escola = { ...dentista, codigo: '01', cpfCnpjBeneficiario: empresa };
const aluguel = { ...dentista, codigo: '70', despesaRealizadaCom: '' };
const domestico = { ...dentista, codigo: '50', despesaRealizadaCom: '', nitEmpregadoDomestico: '127.49301.85-0' };
/**
 * A blank beneficiary is accepted under code 15 with this record, whereas a filled one is checked
 * as a CNPJ, so a person's CPF is refused.
 */
const exterior = { ...dentista, codigo: '15', cpfCnpjBeneficiario: '' };

// Rows sit on both sides of a boundary where there is one: a non-deductible part of 100,00 equals
// the amount paid and passes, 100,01 exceeds it and fails. A blank amount breaks two rules, but
// 0,00 only the one on values above zero. For the lookup flags null means no answer and raises
// nothing; only an explicit false for isMia or true for cnpjInexistente does. The CPF of the
// taxpayer is recognised without its punctuation too.
it.each<[Registro, string[]]>([
  [dentista, []],
  [{ ...dentista, despesaRealizadaCom: '' }, ['despesaRealizadaCom: required']],
  [{ ...dentista, despesaRealizadaCom: 'D' }, [': validarObrigatoriedadeIdTerceiro']],
  [{ ...dentista, despesaRealizadaCom: 'A' }, [': validarObrigatoriedadeIdTerceiro']],
  [{ ...dentista, nomeBeneficiario: '' }, ['nomeBeneficiario: required']],
  [{ ...dentista, valorPago: '' }, ['valorPago: required', ': peloMenosUmValorMonetarioMaiorQueZero']],
  [{ ...dentista, valorPago: '0,00' }, [': peloMenosUmValorMonetarioMaiorQueZero']],
  [{ ...dentista, parcelaNaoDedutivel: '100,00' }, []],
  [{ ...dentista, parcelaNaoDedutivel: '100,01' }, [': validarParcelaDedutivelMaiorQueValorPago']],
  // It would raise the deduction.
  [{ ...dentista, parcelaNaoDedutivel: '-0,01' }, ['parcelaNaoDedutivel: format']],
  // Who was paid.
  [{ ...dentista, cpfCnpjBeneficiario: titular }, ['cpfCnpjBeneficiario: validarCpfBeneficiarioIgualCpfTitular']],
  [{ ...dentista, ...filho }, []],
  [
    { ...dentista, ...filho, cpfCnpjBeneficiario: cpfFilho },
    ['cpfCnpjBeneficiario: validarCpfBeneficiarioIgualCpfDependenteOuAlimentando'],
  ],
  [{ ...dentista, ...afilhada, cpfCnpjBeneficiario: cpfFilho }, []],
  [
    { ...dentista, ...afilhada, cpfCnpjBeneficiario: cpfAfilhada },
    ['cpfCnpjBeneficiario: validarCpfBeneficiarioIgualCpfDependenteOuAlimentando'],
  ],
  [
    { ...dentista, cpfCnpjBeneficiario: titular.replace(/\D/g, '') },
    ['cpfCnpjBeneficiario: validarCpfBeneficiarioIgualCpfTitular'],
  ],
  // For whom.
  [{ ...dentista, ...filho, idTerceiro: 'excluído' }, ['idTerceiro: pessoaDaDeclaracao']],
  [{ ...dentista, idTerceiro: 'excluído' }, []],
  [{ ...dentista, codigo: '30', ...afilhada, nomeBeneficiario: '', cpfCnpjBeneficiario: cpfAfilhada }, []],
  [{ ...dentista, isMia: null, cnpjInexistente: null }, []],
  [{ ...dentista, isMia: false }, ['cpfCnpjBeneficiario: cpfNaoExiste']],
  [{ ...dentista, situacaoCadastral: '5' }, []],
  [{ ...dentista, cpfCnpjBeneficiario: empresa }, ['cpfCnpjBeneficiario: maxLength', 'cpfCnpjBeneficiario: validarCPF']],
  [{ ...dentista, cpfCnpjBeneficiario: '12' }, ['cpfCnpjBeneficiario: format', 'cpfCnpjBeneficiario: validarCPF']],
  [exterior, []],
  [{ ...exterior, codigo: '32' }, ['codigo: enum']],
  [{ ...exterior, cpfCnpjBeneficiario: pessoa }, ['cpfCnpjBeneficiario: validarCNPJ']],
  [escola, []],
  [{ ...escola, cnpjInexistente: true }, ['cpfCnpjBeneficiario: cnpjNaoExiste']],
  [{ ...escola, cpfCnpjBeneficiario: pessoa }, ['cpfCnpjBeneficiario: validarCNPJ']],
  [aluguel, []],
  [{ ...aluguel, cpfCnpjBeneficiario: empresa }, []],
  [{ ...aluguel, cpfCnpjBeneficiario: '11.444.777/0001-62' }, ['cpfCnpjBeneficiario: validarCNPJ']],
  [{ ...aluguel, codigo: '99', despesaRealizadaCom: 'T', cpfCnpjBeneficiario: '' }, []],
  // Nobody misses the beneficiary of a payment whose person isn't said.
  [{ ...aluguel, cpfCnpjBeneficiario: '' }, []],
  // Employees in the taxpayer's home.
  [domestico, []],
  [{ ...domestico, nitEmpregadoDomestico: '' }, ['nitEmpregadoDomestico: required']],
  [{ ...domestico, nitEmpregadoDomestico: '120.48375.61-0' }, ['nitEmpregadoDomestico: not']],
  [{ ...domestico, situacaoCadastral: '5' }, ['cpfCnpjBeneficiario: cpfCanceladoOuNulo']],
  // Retirement plans: each code asks its own registry.
  [{ ...escola, codigo: '36', isValidFapi: null, isValidFunpresp: false }, []],
  [{ ...escola, codigo: '36', isValidFapi: false }, ['cpfCnpjBeneficiario: codigoPrevidenciaCnpjFapi']],
  [{ ...escola, codigo: '37', isValidFapi: false }, []],
  [{ ...escola, codigo: '37', isValidFunpresp: false }, ['cpfCnpjBeneficiario: codigoPrevidenciaCnpjFunpresp']],
])('payment %o', (campos, esperado) => {
  // The same expectation has to hold in both years, so a rule that differs between 2018 and 2023
  // can't be put in this table and needs a test with its own years.
  expect(pago(2018, [campos])).toEqual(esperado);
  expect(pago(2023, [campos])).toEqual(esperado);
});

// Codes that share a rule are written in one string. The second column is what precedes the field
// in the reported path, which is empty for some codes, and the third is the end of the rule's
// name.
it.each([
  ['01 21', '.pagamento.', 'CnpjInstituicao'],
  ['09 10 11 12 13 14', '.pagamento.', 'CpfPrestadorServico'],
  ['26', '.pagamento.', 'CnpjOperadora'],
  ['36', '.pagamento.', 'CnpjEntidade'],
  ['37', '.pagamento.', 'CnpjFundacao'],
  ['38', '.pagamento.', 'CnpjAdministradora'],
  ['50', '.pagamento.', 'CpfEmpregadoDomestico'],
  ['60 61 62', '', 'CpfCnpjAdvEscritorio'],
  ['66', '.pagamento.', 'CpfProfissional'],
  ['70', '', 'CpfCnpjLocador'],
  ['71', '', 'CpfCnpjAdministrador'],
  ['72', '', 'CpfCnpjCorretor'],
  ['76', '.pagamento.', 'CpfArrendadorRural'],
])('names who is missing in a payment of code %s', (codigos, lugar, quem) => {
  for (const codigo of codigos.split(' ')) {
    // The person is stated here because a payment that leaves it blank isn't asked for its
    // beneficiary. Starting from domestico keeps the NIT filled, so that code 50 reports the
    // missing CPF and nothing else.
    const falta = { ...domestico, codigo, despesaRealizadaCom: 'T', cpfCnpjBeneficiario: '' };
    expect(pago(2022, [falta])).toEqual([`${lugar}cpfCnpjBeneficiario: validarObrigatoriedade${quem}`]);
  }
});

it('takes a company as lessor of land, and a description, from 2022 on', () => {
  const arrendamento = { ...aluguel, codigo: '76', cpfCnpjBeneficiario: empresa };
  // Looks for this one problem among whatever else 2021 may report, whereas the next line demands
  // an empty list for 2022.
  expect(pago(2021, [arrendamento])).toContain('cpfCnpjBeneficiario: validarCPF');
  expect(pago(2022, [{ ...arrendamento, descricao: 'Pasto' }])).toEqual([]);
  expect(pago(2021, [{ ...aluguel, descricao: 'Sala 12' }])).toEqual([': additionalProperties']);
});

it('admits one sum of tax paid', () => {
  const imposto = { tipo: 'ImpostoPagoRetido', valorPago: '0,01' };
  expect(pago(2018, [imposto])).toEqual([]);
  expect(pago(2023, [{ ...imposto, valorPago: '0,00' }])).toEqual(['valorPago: valorMonetarioMaiorQue']);
  // The two amounts differ, so it is the kind of record that may occur once, not the exact copy
  // that is refused. Both records are reported, not just the second.
  expect(pago(2023, [imposto, { ...imposto, valorPago: '2,00' }])).toEqual([
    '.pagamentos[0].tipo: tipoUnicoNaLista',
    '.pagamentos[1].tipo: tipoUnicoNaLista',
  ]);
});
