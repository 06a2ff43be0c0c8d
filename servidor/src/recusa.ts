/**
 * A request refused for a reason that the taxpayer is told. Never 401: the client takes that for an expired session.
 * `corpo` adds what the client reads beside the text, as `errorKey`.
 */
export class Recusa extends Error {
  constructor(
    readonly statusCode: 400 | 403 | 404 | 409 | 412 | 422 | 429,
    mensagem: string,
    readonly corpo: Record<string, unknown> = {},
  ) {
    super(mensagem);
  }
}
