import type { Decimal } from 'decimal.js';

import { cobranca } from '../../../validacao/common/cobranca';
import type { Declaracao } from '../declaracao/declaracao';
import { cortar, ler, ZERO } from './dinheiro';

/** Less than the minimum is not collected: there is nothing to pay then. */
export const cobrado = (imposto: Decimal): Decimal => (imposto.gte(cobranca.impostoMinimo) ? imposto : ZERO);

/** What the taxation option that the declaration uses comes to. */
export function resultadoDa({ resumo, opcaoTributacao }: Declaracao) {
  const opcao = opcaoTributacao === 'S' ? resumo?.simplificada : resumo?.completa;
  const apurado = ler(opcao?.impostoPagar);
  const impostoPagar = cobrado(apurado);
  const impostoRestituir = ler(opcao?.impostoRestituir);
  const impostoDevido = ler(opcao?.calculoImposto.impostoDevido['totalImpostoDevido']);
  const tipo = impostoPagar.gt(0) ? 'IAP' : impostoRestituir.isZero() ? 'SSI' : 'IAR';
  return { tipo, impostoPagar, impostoRestituir, impostoDevido } as const;
}

/** Instalments of the tax: equal but for the last, which takes the cents that are left over. */
export function dividirEmQuotas(imposto: Decimal, pedidas: number): Decimal[] {
  const possiveis = Math.min(cobranca.maximoQuotas, imposto.dividedToIntegerBy(cobranca.quotaMinima).toNumber());
  const numero = Math.max(Math.min(pedidas, possiveis), 1);
  const quota = cortar(imposto.dividedBy(numero));
  return Array.from({ length: numero }, (_, indice) => (indice === numero - 1 ? imposto.minus(quota.times(numero - 1)) : quota));
}
