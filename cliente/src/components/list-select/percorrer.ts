import { escreve, naoPressionar } from '@services/navegacao/teclas';

import { simplificar } from './filtrar-opcoes';

/** Who types on goes on with the same word. */
const PAUSA = 1000;

/** The arrow keys walk choices, as in the browser's own lists. */
export function percorrer(evento: Event, opcoes: Iterable<HTMLElement>, passo: number): void {
  const todas = [...opcoes];
  const atual = todas.indexOf(document.activeElement as HTMLElement);
  evento.preventDefault();
  todas[atual < 0 ? 0 : atual + passo]?.focus();
}

/** Tab goes round in what an open list is answered with: on the page around it the next keys would press something. */
export function darAVolta(tecla: KeyboardEvent, paradas: Iterable<HTMLElement>): void {
  const todas = [...paradas];
  const [saida, volta] = tecla.shiftKey ? [todas[0], todas.at(-1)] : [todas.at(-1), todas[0]];
  if (tecla.key === 'Tab' && document.activeElement === saida) {
    tecla.preventDefault();
    volta?.focus();
  }
}

/** Words alone, however they are separated. */
const palavras = (texto: string): string => simplificar(texto).replace(/[^a-z0-9]+/g, ' ');

/** The place of the name with a word that begins like that, the sooner the better; -1 when there is none. */
export function lugar(nomes: readonly string[], texto: string): number {
  const comecos = nomes.map((nome) => ` ${palavras(nome).trim()}`.indexOf(` ${palavras(texto)}`));
  return comecos.indexOf(Math.min(...comecos.filter((comeco) => comeco >= 0)));
}

/** Letters lead to the choice with a word that begins with them, the sooner in its name the better. */
export class Iniciais {
  private digitadas = '';
  private ultima = -Infinity;
  /** Letters in a row that led nowhere. One is a slip; with more of them another choice is meant than the one reached before. */
  private perdidas = 0;

  constructor(
    private readonly opcoes: () => ArrayLike<HTMLElement>,
    private readonly nomes: () => readonly string[],
  ) {}

  /** With what was typed before the list was there. */
  comecar(texto: string): void {
    [...texto].forEach((letra) => this.procurar([this.digitadas + letra]));
  }

  /** A blank belongs to the name that is being typed, if it has one there; otherwise it presses. */
  teclar(tecla: KeyboardEvent): void {
    const seguida = tecla.timeStamp - this.ultima < PAUSA;
    const { key } = tecla;
    if (escreve(tecla)) {
      // The page around takes letters for lost, and the blank after them.
      tecla.stopPropagation();
      const achou = this.procurar([this.digitadas + key, ...(seguida ? [] : [key])]);
      this.perdidas = achou ? 0 : this.perdidas + 1;
      this.ultima = tecla.timeStamp;
    } else if (key === ' ' && seguida && this.procurar([`${this.digitadas} `])) {
      naoPressionar(tecla);
    } else if (key === 'Backspace' && this.perdidas > 0) {
      this.perdidas -= 1;
    } else if (key === 'Backspace') {
      this.digitadas = this.digitadas.slice(0, -1);
    } else if (/^( |Enter|Arrow.*)$/.test(key)) {
      if (this.perdidas > 1 && !key.startsWith('Arrow')) {
        naoPressionar(tecla);
      }
      // What comes next is another choice.
      this.digitadas = '';
      this.perdidas = 0;
    }
  }

  /** Letters that lead nowhere change nothing: the next ones may. */
  private procurar(textos: readonly string[]): boolean {
    const nomes = this.nomes();
    const texto = textos.find((um) => lugar(nomes, um) >= 0);
    if (texto) {
      this.digitadas = texto;
      this.opcoes()[lugar(nomes, texto)]?.focus();
    }
    return texto !== undefined;
  }
}
