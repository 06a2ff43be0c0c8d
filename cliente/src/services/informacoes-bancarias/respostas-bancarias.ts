import { Injectable } from '@angular/core';

import { InformacoesBancarias } from '@services/declaracao/declaracao';

import { TIPO_CONTA_CORRENTE, TIPO_CONTA_PIX } from './conta-bancaria';

/** What is to be done with tax to pay, and with a refund. Missing is what nobody knows. */
export interface Respostas {
  pagamento?: InformacoesBancarias;
  restituicao?: InformacoesBancarias;
}

export const comValor = (registro: InformacoesBancarias): InformacoesBancarias =>
  Object.fromEntries(Object.entries(registro).filter(([, valor]) => valor !== undefined && valor !== ''));

/**
 * Reads both out of the stored record, which has room for one account. With a debit it is the debited one, and the refund's only where
 * the kind beside it says so: Pix has no number, and a current account can serve both.
 */
export function respostasDe(registro: InformacoesBancarias = {}): Respostas {
  const { quotas, debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota, tipoConta, ...resto } = registro;
  const { banco, agencia, tipoContaCaixa, operacao, conta, dvConta } = resto;
  const numero = { banco, agencia, tipoContaCaixa, operacao, conta, dvConta };
  const daConta = comValor({ tipoConta, ...numero });
  if (debitoAutomatico === true) {
    return {
      pagamento: comValor({ quotas, debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota, ...numero }),
      ...(tipoConta === TIPO_CONTA_PIX && { restituicao: { tipoConta } }),
      ...(tipoConta === TIPO_CONTA_CORRENTE && { restituicao: daConta }),
    };
  }
  // Every refund is stored with "no debit": that answers nothing about tax to pay.
  return { ...(quotas && { pagamento: comValor({ quotas, debitoAutomatico }) }), restituicao: daConta };
}

const dizOutra = (uma: InformacoesBancarias, outra: InformacoesBancarias = {}): boolean =>
  Object.entries(uma).some(([campo, valor]) => outra[campo as keyof InformacoesBancarias] !== valor);

/**
 * Both, for as long as the declaration is open: the result swings between tax and refund while the taxpayer compares the taxation
 * options or adds records, and he looks at other pages in between.
 */
@Injectable()
export class RespostasBancarias implements Respostas {
  pagamento?: InformacoesBancarias;
  restituicao?: InformacoesBancarias;

  /** As they were stored when the page was last open. */
  lidas: Respostas = {};
  /** Answers that a deadline has taken away. They are asked again: nobody but the taxpayer ends a debit that he has chosen. */
  readonly reabertas = new Set<keyof InformacoesBancarias>();

  /**
   * The stored ones may leave out what is known here: they count where they say something else, and didn't say so before. Answers of here
   * aren't stored while the other result is on the page and has none.
   */
  incluir(respostas: Respostas): void {
    for (const parte of ['pagamento', 'restituicao'] as const) {
      const [nova, daqui] = [respostas[parte], this[parte]];
      if (nova && (!daqui || (dizOutra(nova, daqui) && dizOutra(nova, this.lidas[parte])))) {
        this[parte] = nova;
      }
    }
  }
}
