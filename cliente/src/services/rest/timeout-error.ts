const MENSAGEM = 'Essa operação excedeu o tempo esperado. Tente novamente mais tarde!';

/** A request of the identity-provider client got no answer in time. */
export class TimeoutError extends Error {
  override readonly name = 'TimeoutError';

  constructor(message = MENSAGEM) {
    super(message);
  }
}
