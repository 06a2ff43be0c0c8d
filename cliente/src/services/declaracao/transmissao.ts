import type { DeclaracaoExtrato } from './declaracao-extrato';

/** What the delivery page may ask for in a test environment. */
export interface OpcoesTransmissao {
  /** Simulate the fine for late delivery. */
  simularMAED?: boolean;
  /** Return the declaration file instead of delivering. */
  baixarDEC?: boolean;
}

export interface ParametrosTransmissao extends OpcoesTransmissao {
  /** From a phone: push token, "A" for Android or "I" for iOS, and id of the installation. */
  idNuvem?: string;
  inDispositivo?: 'A' | 'I' | '';
  uuid?: string;
  /** From a browser: the assets were withheld while the declaration is under review. */
  transmitidaRestricaoMalha?: boolean;
}

export interface RetornoTransmissao {
  /** Absent when the answer got lost, and only the statement tells of the delivery; so is the token. */
  recibo?: string;
  dataHoraTransmissao: string;
  tokenTransmissao?: string;
  /** Text of the declaration file. */
  dec?: string;
  /** Whether the token could be kept; the declaration is delivered either way. */
  tokenGravado?: boolean;
  /** As the statement has it, where nothing else tells of the delivery: another device may have made it, of something else. */
  entregue?: DeclaracaoExtrato;
  /** Until the statement told, the taxpayer has gone on changing the bank record. */
  mudouDepois?: boolean;
  /** What it has amended, as the statement had it. */
  retificada?: DeclaracaoExtrato;
}

/** From "DD/MM/YYYY", with or without a time behind it. */
export function diaDaEntrega({ dataHoraTransmissao }: Pick<RetornoTransmissao, 'dataHoraTransmissao'>): Date | undefined {
  const [, dia, mes, ano] = /^(\d\d)\/(\d\d)\/(\d{4})/.exec(dataHoraTransmissao) ?? [];
  return ano ? new Date(+ano, +mes - 1, +dia) : undefined;
}
