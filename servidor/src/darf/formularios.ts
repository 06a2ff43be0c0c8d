import { Decimal } from 'decimal.js';

import type { Entrega } from '../armazem/documento-exercicio';
import { ler } from '../calculo/dinheiro';
import { dividirEmQuotas, resultadoDa } from '../calculo/resultado';
import type { Registro } from '../declaracao/declaracao';
import { datasDo } from '../sistema/por-exercicio';

export const tiposDarf = ['cota', 'maed', 'eca', 'idoso', 'auxilio'] as const;
export type TipoDarf = (typeof tiposDarf)[number];

/** One payment form of a delivered declaration. */
export interface Formulario {
  /** Its place among the forms of that delivery, from 1: two may have the same amount. */
  numero: number;
  tipo: TipoDarf;
  titulo: string;
  codigoReceita: string;
  valor: Decimal;
  dataVencimento: string;
  /** The fund that a donation goes to. */
  doacao?: Registro;
  /** Forms of the elderly people's funds are paid by barcode alone. */
  qrCode: boolean;
}

const DOACOES = {
  DoacaoECA: { tipo: 'eca', titulo: 'Doação ao fundo da criança e do adolescente', codigoReceita: '5330', qrCode: true },
  DoacaoIdoso: { tipo: 'idoso', titulo: 'Doação ao fundo da pessoa idosa', codigoReceita: '5340', qrCode: false },
} as const;

export function formulariosDa({ declaracao, multa, auxilioADevolver }: Entrega): Formulario[] {
  const { exercicio, informacoesBancarias, pagamentos } = declaracao;
  const datas = datasDo(exercicio);
  const { tipo, impostoPagar } = resultadoDa(declaracao);
  const formularios: Omit<Formulario, 'numero'>[] = [];
  if (tipo === 'IAP') {
    formularios.push({
      tipo: 'cota',
      titulo: 'Imposto sobre a renda: quota única ou primeira quota',
      codigoReceita: '5310',
      valor: dividirEmQuotas(impostoPagar, Number(informacoesBancarias?.['quotas'] ?? 1))[0],
      dataVencimento: datas.dataVencimentoDarf + exercicio,
      qrCode: true,
    });
  }
  if (multa) {
    formularios.push({
      tipo: 'maed',
      titulo: 'Multa por atraso na entrega da declaração',
      codigoReceita: '5320',
      valor: ler(multa.valor),
      dataVencimento: multa.dataVencimento,
      qrCode: true,
    });
  }
  if (auxilioADevolver) {
    formularios.push({
      tipo: 'auxilio',
      titulo: 'Devolução do auxílio emergencial',
      codigoReceita: '5350',
      valor: ler(auxilioADevolver),
      dataVencimento: datas.dataVencimentoDarfAuxilioEmergencial + exercicio,
      qrCode: true,
    });
  }
  for (const doacao of pagamentos) {
    const fundo = DOACOES[doacao.tipo as keyof typeof DOACOES];
    if (fundo) {
      const dataVencimento = datas.dataVencimentoDarfEcaIdoso + exercicio;
      formularios.push({ ...fundo, valor: ler(doacao['valorPago']), dataVencimento, doacao });
    }
  }
  return formularios.map((formulario, indice) => ({ numero: indice + 1, ...formulario }));
}
