import { statusDe } from './erro-rest';

/** A failure whose message is meant for the user. */
export class AppError extends Error {
  override readonly name = 'AppError';
  readonly status?: number;

  constructor(
    message: string,
    /** The input or topic that the failure concerns. */
    public field?: string | null,
    /** The failed answer behind it. */
    readonly response?: unknown,
  ) {
    super(message);
    this.status = statusDe(response);
  }
}
