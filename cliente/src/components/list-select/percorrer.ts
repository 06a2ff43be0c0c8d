import { simplificar } from './filtrar-opcoes';

/** The arrow keys walk choices, as in the browser's own lists. */
export function percorrer(evento: Event, opcoes: Iterable<HTMLElement>, passo: number): void {
  const todas = [...opcoes];
  const atual = todas.indexOf(document.activeElement as HTMLElement);
  evento.preventDefault();
  todas[atual < 0 ? 0 : atual + passo]?.focus();
}

/** Letters lead to the choice whose name begins with them, as there. */
export class Iniciais {
  private digitadas = '';

  /** The place of that choice among the names; -1 when there is none. */
  procurar(letra: string, nomes: readonly string[]): number {
    const lugar = (inicio: string) => nomes.findIndex((nome) => simplificar(nome).startsWith(simplificar(inicio)));
    this.digitadas = [this.digitadas + letra, letra].find((inicio) => lugar(inicio) >= 0) ?? '';
    return this.digitadas ? lugar(this.digitadas) : -1;
  }
}
