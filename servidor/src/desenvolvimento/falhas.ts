/** An answer that requests of a test get in place of the real one. */
export interface Falha {
  /** Below `/zefoonline`, or with a slash before it a file of the client; without the query. `*` stands for any text. */
  caminho: string;
  metodo?: string;
  /** 0 cuts the connection; without a status the real answer comes, only late. */
  status?: number;
  /** An object is sent as JSON, a text as plain text, or as a page when it begins with `<`. */
  corpo?: unknown;
  /** Milliseconds before the answer. */
  atraso?: number;
  /** How many requests it still meets; all of them when absent. */
  vezes?: number;
}

/** The failures that are switched on; the first that fits a request meets it. */
export class Falhas {
  private lista: Falha[] = [];

  ligar(falha: Falha): void {
    this.lista.push({ ...falha });
  }

  desligar(): void {
    this.lista = [];
  }

  ligadas(): Falha[] {
    return this.lista;
  }

  encontrar(metodo: string, endereco: string): Falha | undefined {
    const caminho = decodeURI(endereco.split('?')[0]).replace(/^\/zefoonline\//, '');
    const falha = this.lista.find((uma) => (uma.metodo ?? metodo) === metodo && corresponde(uma.caminho, caminho));
    if (falha?.vezes !== undefined && --falha.vezes === 0) {
      this.lista = this.lista.filter((uma) => uma !== falha);
    }
    return falha;
  }
}

function corresponde(padrao: string, caminho: string): boolean {
  const partes = padrao.split('*').map((parte) => parte.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`^${partes.join('.*')}$`).test(caminho);
}
