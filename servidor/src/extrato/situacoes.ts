import { Recusa } from '../recusa';

/** What the agency has done with a declaration. */
export const situacoes: Record<number, string> = {
  1: 'Recepcionada',
  2: 'Em processamento',
  3: 'Com pendências',
  4: 'Em análise',
  5: 'Em verificação',
  7: 'Cancelada',
  8: 'Retificada',
  9: 'Tratamento manual',
  10: 'Processada',
  11: 'Aguardando processamento',
  12: 'Na fila de restituição',
  13: 'Em reprocessamento',
  14: 'Omisso de entrega',
  15: 'Consta como dependente',
  16: 'Não entregue',
  17: 'Intimação emitida',
  18: 'Notificação emitida',
  99: 'Entregue',
};

export const situacaoNaoEntregue = 16;
export const situacaoRecepcionada = 1;

/** While the agency deals with a declaration by hand, it can't be amended. */
export function exigirRetificavel(situacao = 0): void {
  if ([9, 17, 18].includes(situacao)) {
    throw new Recusa(422, 'Esta declaração está em análise na Carvela e não pode ser retificada agora.');
  }
}

/** Held for review: a login of the weakest kind doesn't see its assets. */
export const emMalha = (situacao?: number) => situacao === 3;
