import type { Decimal } from 'decimal.js';

import type { Declaracao } from '../declaracao/declaracao';
import { cortar, ler, ZERO } from './dinheiro';
import { IMPOSTO_MINIMO, QUOTAS } from './tabelas';

/** What the taxation option that the declaration uses comes to. Less than the minimum is not collected: there is nothing to pay then. */
export function resultadoDa({ resumo, opcaoTributacao }: Declaracao) {
  const opcao = opcaoTributacao === 'S' ? resumo?.simplificada : resumo?.completa;
  const apurado = ler(opcao?.impostoPagar);
  const impostoPagar = apurado.gte(IMPOSTO_MINIMO) ? apurado : ZERO;
  const impostoRestituir = ler(opcao?.impostoRestituir);
  const impostoDevido = ler(opcao?.calculoImposto.impostoDevido['totalImpostoDevido']);
  const tipo = impostoPagar.gt(0) ? 'IAP' : impostoRestituir.isZero() ? 'SSI' : 'IAR';
  return { tipo, impostoPagar, impostoRestituir, impostoDevido } as const;
}

/** Instalments of the tax: equal but for the last, which takes the cents that are left over. */
export function dividirEmQuotas(imposto: Decimal, pedidas: number): Decimal[] {
  let numero = imposto.lt(QUOTAS.impostoMinimo) ? 1 : Math.min(Math.max(pedidas, 1), QUOTAS.maximo);
  while (numero > 1 && imposto.dividedBy(numero).lt(QUOTAS.quotaMinima)) {
    numero--;
  }
  const quota = cortar(imposto.dividedBy(numero));
  return Array.from({ length: numero }, (_, indice) => (indice === numero - 1 ? imposto.minus(quota.times(numero - 1)) : quota));
}
