import type { Declaracao } from '../declaracao/declaracao';
import type { Multa } from '../entrega/multa';

/** One delivery: the declaration as it was then, with what the taxpayer got for it. */
export interface Entrega {
  declaracao: Declaracao;
  /** Twelve digits, the last two of them check digits. */
  recibo: string;
  /** ISO 8601. */
  dataHora: string;
  tokenTransmissao: string;
  /** When the delivery was late. */
  multa?: Multa;
  /** Of the tax, before this delivery amended the one that asked for the debit. */
  pagoPeloBanco?: string;
  /** By a session that didn't see all of it. */
  restrita?: boolean;
  /** By a silver or gold account. */
  certificada?: boolean;
  /** Emergency aid that the taxpayer earned too much for, and has to pay back. */
  auxilioADevolver?: string;
}

/** All that is kept of a taxpayer's exercise. */
export interface DocumentoExercicio {
  cpf: string;
  exercicio: number;
  /** Being filled in: the original while nothing is delivered, an amending one after that. */
  emPreenchimento?: Declaracao;
  /** Oldest first. */
  entregas: Entrega[];
  /** Code of what the agency has done with the last delivery (1 to 18, 99). */
  situacao?: number;
  /** Was delivered elsewhere, with records that the client cannot amend. */
  temRegistrosNaoPermitidos?: boolean;
  /** Stands in a list for one that can't be read; never stored. */
  danificado?: true;
}

/** What the statement calls the state of filling in. */
export enum StatusPreenchimento {
  NaoIniciada = 1,
  OriginalEmPreenchimento = 2,
  Transmitida = 3,
  RetificadoraEmPreenchimento = 4,
}

export function statusPreenchimento(documento: DocumentoExercicio | undefined): StatusPreenchimento {
  const entregue = (documento?.entregas.length ?? 0) > 0;
  if (documento?.emPreenchimento) {
    return entregue ? StatusPreenchimento.RetificadoraEmPreenchimento : StatusPreenchimento.OriginalEmPreenchimento;
  }
  return entregue ? StatusPreenchimento.Transmitida : StatusPreenchimento.NaoIniciada;
}
