import type { Decimal } from 'decimal.js';

import type { Entrega } from '../armazem/documento-exercicio';
import { ler, somar, ZERO } from '../calculo/dinheiro';
import { cobrado, dividirEmQuotas, resultadoDa } from '../calculo/resultado';
import type { Declaracao } from '../declaracao/declaracao';
import { escreverDia } from '../relogio';
import { obterDominio } from '../sistema/dominios/dominios';
import type { ItemDominio } from '../sistema/dominios/tabela';
import { datasDo } from '../sistema/por-exercicio';
import { mesesDeAtraso } from './multa';

/** Why no bank would debit the tax as the declaration asks: the rules know neither the banks nor the last day of a single quota. */
export function recusaDebito(declaracao: Declaracao, agora: Date): string | undefined {
  const { exercicio, informacoesBancarias: { debitoAutomatico, quotas, banco } = {} } = declaracao;
  if (debitoAutomatico !== true || resultadoDa(declaracao).tipo !== 'IAP') {
    return undefined;
  }
  const { dataLimitePrimeiraQuota, dataHoraLimiteTransmissao } = datasDo(exercicio);
  const unica = quotas === '1';
  const prazo = unica ? dataLimitePrimeiraQuota : dataHoraLimiteTransmissao;
  const [dia, mes] = prazo.split('/');
  if (escreverDia(agora) > [exercicio, mes, dia].join('-')) {
    return `O prazo para o débito automático${unica ? ' da quota única' : ''} terminou em ${prazo}${exercicio}. Escolha "Não".`;
  }
  const doBanco = (obterDominio('bancos', exercicio) as ItemDominio[]).find(({ codigo }) => codigo === banco);
  return doBanco?.['IAP'] === false ? 'Este banco não faz débito automático. Escolha outro.' : undefined;
}

const quotasDa = ({ declaracao }: Entrega): Decimal[] =>
  dividirEmQuotas(resultadoDa(declaracao).impostoPagar, Number(declaracao.informacoesBancarias?.['quotas'] ?? 1));

/** What the bank has debited by then: a quota at the end of each month, from the last day of the delivery on. */
function debitado(entrega: Entrega, agora: Date): Decimal[] {
  const { exercicio, informacoesBancarias } = entrega.declaracao;
  const { debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira } = informacoesBancarias ?? {};
  const desde = naPrimeira === true ? 0 : 1;
  return debitoAutomatico === true ? quotasDa(entrega).slice(desde, mesesDeAtraso(exercicio, agora)) : [];
}

/** It stays paid when the declaration is amended. */
export const pagoPeloBanco = (entrega: Entrega, agora: Date): Decimal =>
  somar([ler(entrega.pagoPeloBanco), ...debitado(entrega, agora)]);

/** What is to be paid by form of the single or first quota. */
export function primeiraQuota(entrega: Entrega, agora: Date): Decimal {
  const [primeira] = quotasDa(entrega);
  const peloBanco = entrega.declaracao.informacoesBancarias?.['debitoAutomaticoQuotaUnicaOuPrimeiraQuota'] === true;
  return peloBanco && debitado(entrega, agora).length ? ZERO : cobrado(primeira.minus(ler(entrega.pagoPeloBanco)));
}

/** Whether the taxpayer has to pay a quota by form, be it a later one: no bank debits any of an amended declaration after the delivery's end. */
export const temQuotaPorPagar = (entrega: Entrega, agora: Date): boolean =>
  primeiraQuota(entrega, agora).gt(0) ||
  (entrega.declaracao.informacoesBancarias?.['debitoAutomatico'] !== true &&
    cobrado(somar(quotasDa(entrega)).minus(ler(entrega.pagoPeloBanco))).gt(0));
