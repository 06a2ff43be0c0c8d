/**
 * A promise's failure that nobody takes ends in `AppErrorHandler`. zone.js keeps it to itself where the chain ends in its own
 * `finally`.
 */
Promise.prototype.finally = async function <T>(this: Promise<T>, acao?: (() => unknown) | null): Promise<T> {
  try {
    return await this;
  } finally {
    await acao?.();
  }
};
