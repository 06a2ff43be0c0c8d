/**
 * Amounts are text, "1.234,56", made from their digits alone: they never become floating-point numbers. Typed digits enter at the
 * right, cents first, so an amount is complete after every key and needs no comma on a phone's keypad.
 */
export function escreverValor(digitos: string, casas: number, negativo = false): string {
  const todos = digitos.replace(/^0+/, '').padStart(casas + 1, '0');
  const inteiros = todos.slice(0, -casas).replace(/\B(?=(\d{3})+$)/g, '.');
  return `${negativo ? '-' : ''}${inteiros},${todos.slice(-casas)}`;
}

/** The digits of an amount pasted whole ("R$ 1.500", "1500.5", "-1.234,56"); nothing where the text is no amount. */
export function digitosDoValorColado(texto: string, casas: number): string | undefined {
  const partes = new RegExp(`^(\\d{1,3}(?:[.,]\\d{3})+|\\d+)(?:[.,](\\d{1,${casas}}))?$`).exec(texto.replace(/R\$|[\s-]/g, ''));
  return partes ? partes[1].replace(/\D/g, '') + (partes[2] ?? '').padEnd(casas, '0') : undefined;
}
