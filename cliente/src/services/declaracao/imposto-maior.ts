import { somarDinheiro } from '@services/texto/dinheiro';

import { Registro } from './declaracao';

/** Amounts in each other's field, or with two zeros too many: the rules take them, and the result promises them as a refund. */
export const IMPOSTO_MAIOR = 'Confira este rendimento: o imposto e a previdência são maiores que ele.';

const somar = (registro: Registro, campos: string[]) =>
  somarDinheiro(campos.map((campo) => registro[campo] as string | undefined));

export function impostoMaior(rendimento: Registro): boolean {
  const recebido = somar(rendimento, ['rendimentoRecebidoPJ', 'valor', 'parcelaIsenta']);
  return somar(rendimento, ['impostoRetido', 'contribuicaoPrevidenciaria']).gt(recebido);
}
