/*
 * Prints two short papers about a delivery: the receipt, and the notice of the fine for a late
 * one. Both pick their values from the stored delivery and leave the layout to `dados` and
 * `gerarPdf`.
 */
import type { Entrega } from '../armazem/documento-exercicio';
import { escrever } from '../calculo/dinheiro';
import { resultadoDa } from '../calculo/resultado';
import { escreverDataHora } from '../relogio';
import { dados, gerarPdf } from './pdf';

/**
 * The line for the fine appears only when the delivery has one, so a receipt in time doesn't
 * mention it.
 */
export function imprimirRecibo({ declaracao, recibo, dataHora, multa }: Entrega): Promise<Buffer> {
  // Worked out from the declaration itself by the same function that the printed declaration uses,
  // so both papers show the same result.
  const { impostoPagar, impostoRestituir } = resultadoDa(declaracao);
  return gerarPdf(`Recibo de entrega da declaração ${declaracao.exercicio}`, [
    dados([
      ['Nome', declaracao.identificacao['nome']],
      ['CPF', declaracao.cpf],
      ['Imposto a restituir', escrever(impostoRestituir)],
      ['Saldo de imposto a pagar', escrever(impostoPagar)],
      ...(multa ? [['Multa por atraso na entrega', multa.valor] as [string, string]] : []),
      ['Número do recibo', recibo],
      ['Entrega', escreverDataHora(dataHora)],
    ]),
    { text: 'Guarde este número: ele comprova a entrega da declaração.', margin: [0, 16] },
  ]);
}

/** Notice that comes with the payment form of the fine. */
export const imprimirNotificacao = ({ declaracao, multa }: Entrega): Promise<Buffer> =>
  gerarPdf('Notificação de multa por atraso na entrega', [
    dados([
      ['Nome', declaracao.identificacao['nome']],
      ['CPF', declaracao.cpf],
      ['Exercício', declaracao.exercicio],
      ['Valor da multa', multa?.valor],
      ['Vencimento', multa?.dataVencimento],
    ]),
  ]);
