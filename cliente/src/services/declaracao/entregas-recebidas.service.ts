import { Injectable } from '@angular/core';

import { TipoAcao } from '@services/sessao/tipo-acao';

import {
  DeclaracaoExtrato,
  DeclaracaoTransmitida,
  momentoDaEntrega,
  SituacaoProcessamento,
  StatusPreenchimento,
} from './declaracao-extrato';

/** Milliseconds in which a statement has learnt of a delivery: later it tells better than this client. */
const ATRASO = 3_600_000;

type Entrega = Omit<DeclaracaoTransmitida, 'valor'>;

const chave = (cpf: string, exercicio: number) => `${cpf}-${exercicio}`;

/** "DD/MM/YYYY" in front of a time, so that texts compare like moments. */
const emOrdem = (momento = '') => momento.replace(/^(\d\d)\/(\d\d)\/(\d{4})/, '$3$2$1');

/** What was delivered here, and has its receipt. The statement may learn of it minutes later, and calls it undelivered until then. */
@Injectable({ providedIn: 'root' })
export class EntregasRecebidas {
  private readonly entregas = new Map<string, Entrega & { recebidaEm: number }>();

  incluir(cpf: string, exercicio: number, entrega: Entrega): void {
    this.entregas.set(chave(cpf, exercicio), { ...entrega, recebidaEm: Date.now() });
  }

  /** The statement's entry with the delivery that it doesn't know of yet. Its papers come with the statement's own. */
  completar(cpf: string, entrada: DeclaracaoExtrato): DeclaracaoExtrato {
    const entrega = this.entregas.get(chave(cpf, entrada.exercicio));
    if (!entrega || Date.now() - entrega.recebidaEm > ATRASO) {
      return entrada;
    }
    const { recebidaEm: _, ...transmitida } = entrega;
    if (emOrdem(momentoDaEntrega(entrada)) >= emOrdem(transmitida.dataHoraTransmissao)) {
      return entrada;
    }
    return {
      ...entrada,
      tipo: transmitida.tipo,
      atrasada: true,
      situacaoProcessamento: { codigo: SituacaoProcessamento.ENTREGUE, descricao: 'Entregue' },
      statusPreenchimento: { codigo: StatusPreenchimento.TRANSMITIDA, descricao: 'Transmitida' },
      acoes: entrada.acoes?.filter(({ codigo }) => codigo === TipoAcao.EXIBIR_TERMO),
      declaracaoTransmitida: { ...transmitida, valor: '' },
    };
  }
}
