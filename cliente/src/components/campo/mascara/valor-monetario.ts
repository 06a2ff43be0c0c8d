const comMilhares = (inteiros: string) => inteiros.replace(/\B(?=(\d{3})+$)/g, '.');

/**
 * Amounts are text, "1.234,56", made from their digits alone: they never become floating-point numbers. Typed digits enter at the
 * right, cents first, so an amount is complete after every key and needs no comma on a phone's keypad.
 */
export function escreverValor(digitos: string, negativo = false): string {
  const todos = digitos.replace(/^0+/, '').padStart(3, '0');
  return `${negativo ? '-' : ''}${comMilhares(todos.slice(0, -2))},${todos.slice(-2)}`;
}

/** The digits of an amount pasted whole ("R$ 1.500", "1500.5", "-1.234,56"); nothing where the text is no amount. */
export function digitosDoValorColado(texto: string): string | undefined {
  const partes = /^(\d{1,3}(?:[.,]\d{3})+|\d+)(?:[.,](\d{1,2}))?$/.exec(texto.replace(/R\$|[\s-]/g, ''));
  return partes ? partes[1].replace(/\D/g, '') + (partes[2] ?? '').padEnd(2, '0') : undefined;
}

/** A number that is no amount, as it is typed: "1200" is "1.200", and only a comma begins its one decimal. */
export function escreverDecimal(texto: string): string {
  const [inteiros, ...decimais] = texto.replace(/[^\d,]/g, '').split(',');
  const milhares = comMilhares(inteiros.replace(/^0+(?=\d)/, ''));
  return decimais.length ? `${milhares || '0'},${decimais.join('').slice(0, 1)}` : milhares;
}

/** A typed point, as in "1.2", is the comma of keypads that have none, unless it turns out to part the thousands of "1.250". */
export const comPontoAberto = (texto: string): boolean => /^\d{1,3}(\.\d{3})*\.\d{0,2}$/.test(texto);

/** The same as it is kept: "12" is "12,0". */
export function completarDecimal(texto: string): string {
  const [, inteiros, decimal] = /^(.+)[.,](\d?)\d?$/.exec(texto) ?? [undefined, texto, ''];
  return texto && `${inteiros},${decimal || '0'}`;
}
