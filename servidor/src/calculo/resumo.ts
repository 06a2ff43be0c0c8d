/*
 * Builds the summary of both taxation options. Records are grouped once, taxable income, tax paid
 * and tax on accumulated income are summed, and each option then computes its own tax from them.
 * Amounts stay decimals until the result is put together, where they are written as text. The
 * figures inside the records must be up to date beforehand, since they are summed as they stand.
 */
import type { Decimal } from 'decimal.js';

import type { Declaracao, Resumo } from '../declaracao/declaracao';
import { deducoes } from './deducoes';
import { arredondar, escrever, escreverTodos, menor, naoNegativo, ZERO } from './dinheiro';
import { doacoes } from './doacoes';
import { impostoAnual } from './imposto';
import { impostoPago } from './imposto-pago';
import { outrasInformacoes } from './outras-informacoes';
import { codigos, Registros } from './registros';
import { rendimentosTributaveis } from './rendimentos-tributaveis';
import { regrasDo } from './tabelas';

/**
 * Without positive income there is nothing to divide by, so the rate is zero.
 */
const aliquotaEfetiva = (imposto: Decimal, rendimentos: Decimal) =>
  rendimentos.gt(0) ? imposto.dividedBy(rendimentos).times(100) : ZERO;

/**
 * At most one of the two is above zero.
 */
const saldo = (devido: Decimal, pago: Decimal) => ({
  impostoPagar: escrever(naoNegativo(devido.minus(pago))),
  impostoRestituir: escrever(naoNegativo(pago.minus(devido))),
});

/** With the legal deductions. */
function calcularCompleta(registros: Registros, exercicio: number, rendimentos: Decimal, impostoDevidoRRA: Decimal) {
  const deduzido = deducoes(registros, exercicio, rendimentos);
  const baseCalculo = naoNegativo(rendimentos.minus(deduzido.totalDeducoes));
  const impostoDevido = impostoAnual(baseCalculo, exercicio);
  // The limits for donations depend on the tax before any incentive, so this must follow
  // `impostoAnual` and come before the deduction.
  const { deducaoIncentivo, ...limitesECA } = doacoes(registros, exercicio, impostoDevido);
  const impostoDevidoI = naoNegativo(impostoDevido.minus(deducaoIncentivo));
  const domestico = registros.somaLiquida('Pagamento', codigos('50'));
  // The smallest of what was paid, the limit of the exercise and the remaining tax. From 2020 on
  // the rules have no limit, which counts as zero and ends the deduction. The third bound keeps
  // `impostoDevidoII` from going negative.
  const contribuicaoPatronal = menor(domestico, regrasDo(exercicio).contribuicaoPatronal ?? ZERO, impostoDevidoI);
  const impostoDevidoII = impostoDevidoI.minus(contribuicaoPatronal);
  // The effective rate leaves out the tax on accumulated income, because the income taxed at its
  // source is not in `rendimentos` either.
  const figuras = {
    ...{ baseCalculo, impostoDevido, deducaoIncentivo, impostoDevidoI, contribuicaoPatronal, impostoDevidoII, impostoDevidoRRA },
    totalImpostoDevido: impostoDevidoII.plus(impostoDevidoRRA),
    aliquotaEfetiva: aliquotaEfetiva(impostoDevidoII, rendimentos),
  };
  return { deducoes: { ...deduzido, ...limitesECA }, figuras };
}

/** With the standard discount in place of all deductions. */
function calcularSimplificada(exercicio: number, rendimentos: Decimal, impostoDevidoRRA: Decimal) {
  const { aliquota, limite } = regrasDo(exercicio).descontoSimplificado;
  // For 100.000,00 the share of 20% is 20.000,00, so the limit of 16.754,34 applies and the base
  // is 83.245,66. Negative income gives no discount.
  const descontoSimplificado = arredondar(menor(naoNegativo(rendimentos.times(aliquota)), limite));
  const baseCalculo = naoNegativo(rendimentos.minus(descontoSimplificado));
  const impostoDevido = impostoAnual(baseCalculo, exercicio);
  return {
    ...{ descontoSimplificado, baseCalculo, impostoDevido, impostoDevidoRRA },
    totalImpostoDevido: impostoDevido.plus(impostoDevidoRRA),
    aliquotaEfetiva: aliquotaEfetiva(impostoDevido, rendimentos),
  };
}

/** The summary of both taxation options. Its cost grows in line with the number of records. */
export function calcularResumo(declaracao: Declaracao): Resumo {
  const { exercicio } = declaracao;
  const registros = new Registros(declaracao);
  const tributaveis = rendimentosTributaveis(registros);
  const rendimentos = tributaveis.totalRendimentosTributaveis;
  const pago = impostoPago(registros);
  // Read from the records, where `recalcular` has put it. It is added equally to both options, so
  // it does not sway the comparison between them.
  const impostoDevidoRRA = registros.soma('impostoDevidoRRA', 'RendimentoRRA');
  const completa = calcularCompleta(registros, exercicio, rendimentos, impostoDevidoRRA);
  const simplificada = calcularSimplificada(exercicio, rendimentos, impostoDevidoRRA);
  return {
    // What was paid is the same under both, so the lower tax due is the better balance; a tie keeps the deductions.
    opcaoTributacaoMaisVantajosa: simplificada.totalImpostoDevido.lt(completa.figuras.totalImpostoDevido) ? 'S' : 'C',
    completa: {
      ...saldo(completa.figuras.totalImpostoDevido, pago.totalImpostoPago),
      deducoes: escreverTodos(completa.deducoes),
      calculoImposto: { impostoDevido: escreverTodos(completa.figuras) },
    },
    simplificada: {
      ...saldo(simplificada.totalImpostoDevido, pago.totalImpostoPago),
      calculoImposto: { impostoDevido: escreverTodos(simplificada) },
    },
    rendimentosTributaveis: escreverTodos(tributaveis),
    impostoPago: escreverTodos(pago),
    outrasInformacoes: outrasInformacoes(registros, exercicio),
  };
}
