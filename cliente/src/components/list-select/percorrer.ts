/** The arrow keys walk choices, as in the browser's own lists. */
export function percorrer(evento: Event, opcoes: Iterable<HTMLElement>, passo: number): void {
  const todas = [...opcoes];
  const atual = todas.indexOf(document.activeElement as HTMLElement);
  evento.preventDefault();
  todas[atual < 0 ? 0 : atual + passo]?.focus();
}
