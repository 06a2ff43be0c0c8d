import { TipoAcao } from '@services/sessao/tipo-acao';

import { OpcaoTributacao, TipoResultadoImposto } from './declaracao';

export enum StatusPreenchimento {
  NAO_INICIADA = 1,
  ORIGINAL_EM_PREENCHIMENTO = 2,
  TRANSMITIDA = 3,
  RETIFICADORA_EM_PREENCHIMENTO = 4,
}

export enum SituacaoProcessamento {
  RECEPCIONADA = 1,
  EM_PROCESSAMENTO = 2,
  COM_PENDENCIA = 3,
  AGUARDANDO_ANALISE = 4,
  CANCELADA = 7,
  RETIFICADA = 8,
  TRATAMENTO_MANUAL = 9,
  PROCESSADA = 10,
  AGUARDANDO_PROCESSAMENTO = 11,
  FILA_RESTITUICAO = 12,
  EM_REPROCESSAMENTO = 13,
  OMISSO_ENTREGA = 14,
  COMO_DEPENDENTE = 15,
  NAO_ENTREGUE = 16,
  INTIMACAO_EMITIDA = 17,
  NOTIFICACAO_EMITIDA = 18,
  ENTREGUE = 99,
}

interface CodigoDescricao<C = number> {
  codigo: C;
  descricao: string;
}

/** One action that the back end offers for a declaration. */
export interface AcaoExtrato extends CodigoDescricao<TipoAcao> {
  habilitada: boolean;
  visivel?: boolean;
}

export interface DeclaracaoTransmitida {
  tipo: 'O' | 'R';
  opcaoTributacao: OpcaoTributacao;
  dataHoraTransmissao: string;
  valor: string;
  resultadoImposto?: { sigla: TipoResultadoImposto; descricao: string };
}

/** One declaration of the statement, with its situation and what may be done with it. */
export interface DeclaracaoExtrato {
  exercicio: number;
  tipo: 'O' | 'R';
  cpf: string;
  situacaoProcessamento: CodigoDescricao<SituacaoProcessamento>;
  statusPreenchimento: CodigoDescricao<StatusPreenchimento>;
  acoes: AcaoExtrato[];
  declaracaoTransmitida?: DeclaracaoTransmitida;
  darf?: { darfAuxilioEmergencial?: { url: string }[] };
  /** Revenue code of the late-filing fine. */
  codigoReceita?: string;
  /** Names what is being filled in, as the header does that comes with it. */
  versao?: string;
  /** It doesn't know yet of the delivery made here, which stands in it all the same. */
  atrasada?: true;
}

/** When it was last delivered: tells one delivery from another. */
export const momentoDaEntrega = ({ declaracaoTransmitida }: DeclaracaoExtrato): string | undefined =>
  declaracaoTransmitida?.dataHoraTransmissao;

/** Whether this login can use none of its actions: it is too weak, and the proof of the delivery isn't here. */
export const bloqueada = ({ acoes }: DeclaracaoExtrato): boolean => !acoes?.some(({ habilitada }) => habilitada);

export const entregue = ({ statusPreenchimento, tipo }: DeclaracaoExtrato): boolean =>
  statusPreenchimento.codigo === StatusPreenchimento.TRANSMITIDA || tipo === 'R';

/** Whether there is content that the taxpayer has not delivered yet. */
export const emPreenchimento = ({ statusPreenchimento }: DeclaracaoExtrato): boolean =>
  [StatusPreenchimento.ORIGINAL_EM_PREENCHIMENTO, StatusPreenchimento.RETIFICADORA_EM_PREENCHIMENTO].includes(
    statusPreenchimento.codigo,
  );
