/** Asks the back end to authorise an action on one declaration. The session adds the credentials that its level needs. */
export interface SolicitacaoAutorizacao {
  cpf: string;
  declaracaoExtrato: { exercicio: number; tipo: 'O' | 'R' };
  tokenTransmissao?: string | null;
  /** Content of an uploaded declaration file: base64, possibly with the prefix of a data address. */
  conteudoArqDEC?: string;
  /** Identifier of this installation of the app. */
  uuid?: string | null;
  tokenAtivacaoIVEX?: string | null;
}
