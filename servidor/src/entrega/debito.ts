import type { Decimal } from 'decimal.js';

import type { Entrega } from '../armazem/documento-exercicio';
import { ler } from '../calculo/dinheiro';
import { dividirEmQuotas, resultadoDa } from '../calculo/resultado';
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
  const prazo = quotas === '1' ? dataLimitePrimeiraQuota : dataHoraLimiteTransmissao;
  const [dia, mes] = prazo.split('/');
  if (escreverDia(agora) > [exercicio, mes, dia].join('-')) {
    return `O prazo para o débito automático terminou em ${prazo}${exercicio}. Escolha "Não".`;
  }
  const doBanco = (obterDominio('bancos', exercicio) as ItemDominio[]).find(({ codigo }) => codigo === banco);
  return doBanco?.['IAP'] === false ? 'Este banco não faz débito automático. Escolha outro.' : undefined;
}

/** What is due first; zero where there is nothing to pay. */
export const primeiraQuota = (declaracao: Declaracao): Decimal =>
  dividirEmQuotas(resultadoDa(declaracao).impostoPagar, Number(declaracao.informacoesBancarias?.['quotas'] ?? 1))[0];

/** What the bank has debited of it by then: that happens on the last day of the delivery. It stays paid when the declaration is amended. */
export function pagoPeloBanco({ declaracao, pagoPeloBanco }: Entrega, agora: Date): Decimal {
  const { debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira } = declaracao.informacoesBancarias ?? {};
  const debitada = debitoAutomatico === true && naPrimeira === true && mesesDeAtraso(declaracao.exercicio, agora) > 0;
  return debitada ? primeiraQuota(declaracao) : ler(pagoPeloBanco);
}
