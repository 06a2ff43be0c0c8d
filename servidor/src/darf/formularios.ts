import { Decimal } from 'decimal.js';

import type { Entrega } from '../armazem/documento-exercicio';
import { ler } from '../calculo/dinheiro';
import type { Registro } from '../declaracao/declaracao';
import { primeiraQuota } from '../entrega/debito';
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

/** What is still to be paid by form: none has an amount that the bank has debited. */
export function formulariosDa(entrega: Entrega, agora: Date): Formulario[] {
  const { declaracao, multa, auxilioADevolver } = entrega;
  const { exercicio, pagamentos } = declaracao;
  const datas = datasDo(exercicio);
  const formularios: Omit<Formulario, 'numero'>[] = [
    {
      tipo: 'cota',
      titulo: 'Imposto sobre a renda: quota única ou primeira quota',
      codigoReceita: '5310',
      valor: primeiraQuota(entrega, agora),
      dataVencimento: datas.dataVencimentoDarf + exercicio,
      qrCode: true,
    },
  ];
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
  return formularios.map((formulario, indice) => ({ numero: indice + 1, ...formulario })).filter(({ valor }) => valor.gt(0));
}
