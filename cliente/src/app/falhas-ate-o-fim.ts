/**
 * A promise's failure that nobody takes ends in `AppErrorHandler`. zone.js keeps it to itself where the chain ends in its own
 * `finally`.
 */
Promise.prototype.finally = function <T>(this: Promise<T>, acao?: (() => unknown) | null): Promise<T> {
  return this.then(
    async (valor) => {
      await acao?.();
      return valor;
    },
    async (falha) => {
      await acao?.();
      throw falha;
    },
  );
};
