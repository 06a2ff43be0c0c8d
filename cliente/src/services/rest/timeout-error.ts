/** A request of the identity-provider client got no answer in time. */
export class TimeoutError extends Error {
  override readonly name = 'TimeoutError';

  constructor() {
    super('Essa operação excedeu o tempo esperado. Tente novamente mais tarde!');
  }
}
