import { SituacaoProcessamento as S } from '@services/declaracao/declaracao-extrato';

/** Where the explanation of each situation stands among the texts of "declaracao". */
export const SECAO_SITUACAO: Partial<Record<S, string>> = {
  [S.RECEPCIONADA]: 'situacao-recepcionada',
  [S.EM_PROCESSAMENTO]: 'situacao-em-processamento',
  [S.COM_PENDENCIA]: 'situacao-com-pendencia',
  [S.AGUARDANDO_ANALISE]: 'aguardando-analise',
  [S.CANCELADA]: 'situacao-cancelada',
  [S.RETIFICADA]: 'situacao-retificada',
  [S.TRATAMENTO_MANUAL]: 'situacao-tratamento-manual',
  [S.PROCESSADA]: 'situacao-processada',
  [S.AGUARDANDO_PROCESSAMENTO]: 'situacao-aguardando-processamento',
  [S.FILA_RESTITUICAO]: 'situacao-fila-restituicao',
  [S.EM_REPROCESSAMENTO]: 'situacao-em-reprocessamento',
  [S.OMISSO_ENTREGA]: 'situacao-omisso-entrega',
  [S.COMO_DEPENDENTE]: 'situacao-como-dependente',
  [S.NAO_ENTREGUE]: 'situacao-nao-entregue',
  [S.INTIMACAO_EMITIDA]: 'situacao-intimacao-emitida',
  [S.NOTIFICACAO_EMITIDA]: 'situacao-notificacao-emitida',
  [S.ENTREGUE]: 'situacao-entregue',
};
