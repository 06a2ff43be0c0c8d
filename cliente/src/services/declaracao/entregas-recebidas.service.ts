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

/** What was delivered here, and has its receipt. The statement may learn of it minutes later, and calls it undelivered until then. */
@Injectable({ providedIn: 'root' })
export class EntregasRecebidas {
  private readonly entregas = new Map<string, Entrega & { recebidaEm: number; antes?: string }>();
  /** When each was delivered last, as the statement had it. */
  private readonly vistas = new Map<string, string | undefined>();

  incluir(cpf: string, exercicio: number, entrega: Entrega): void {
    const qual = chave(cpf, exercicio);
    this.entregas.set(qual, { ...entrega, recebidaEm: Date.now(), antes: this.vistas.get(qual) });
  }

  /** The statement's entry with the delivery that it doesn't know of yet. Its papers come with the statement's own. */
  completar(cpf: string, entrada: DeclaracaoExtrato): DeclaracaoExtrato {
    const qual = chave(cpf, entrada.exercicio);
    const momento = momentoDaEntrega(entrada);
    const entrega = this.entregas.get(qual);
    if (!entrega || momento !== entrega.antes || Date.now() - entrega.recebidaEm > ATRASO) {
      this.vistas.set(qual, momento);
      return entrada;
    }
    const { recebidaEm: _, antes: __, ...transmitida } = entrega;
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
