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
}
