import { setTimeout as esperar } from 'node:timers/promises';

/** An answer that requests of a test get in place of the real one. */
export interface Falha {
  /** Below `/zefoonline`, or with a slash before it a file of the client; without the query. `*` stands for any text. */
  caminho: string;
  metodo?: string;
  /** 0 cuts the connection; without a status the real answer comes, only late. */
  status?: number;
  /** An object is sent as JSON, a text as plain text, or as a page when it begins with `<`. */
  corpo?: unknown;
  /** Milliseconds before the answer, which comes at once when the failure is switched off. */
  atraso?: number;
  /** How many requests it meets; all of them when absent. */
  vezes?: number;
}

interface FalhaLigada extends Falha {
  /** How many requests it has met. */
  encontros: number;
}

/** The failures that are switched on; the first that fits a request meets it. */
export class Falhas {
  /** Each with what ends its delays. */
  private readonly lista = new Map<FalhaLigada, AbortController>();

  ligar(falha: Falha): void {
    this.lista.set({ ...falha, encontros: 0 }, new AbortController());
  }

  /** All of them, or those of one path; also those that meet no more requests. */
  ligadas(caminho?: string): FalhaLigada[] {
    return [...this.lista.keys()].filter((falha) => (caminho ?? falha.caminho) === falha.caminho);
  }

  desligar(caminho?: string): void {
    for (const falha of this.ligadas(caminho)) {
      this.lista.get(falha)!.abort();
      this.lista.delete(falha);
    }
  }

  /** The failure that meets a request, once its delay is over. */
  async encontrar(metodo: string, endereco: string): Promise<Falha | undefined> {
    const caminho = decodeURI(endereco.split('?')[0]).replace(/^\/zefoonline\//, '');
    const falha = this.ligadas().find(
      (uma) => (uma.metodo ?? metodo) === metodo && uma.encontros < (uma.vezes ?? Infinity) && corresponde(uma.caminho, caminho),
    );
    if (falha) {
      const { signal } = this.lista.get(falha)!;
      falha.encontros++;
      await esperar(falha.atraso ?? 0, undefined, { signal }).catch(() => undefined);
    }
    return falha;
  }
}

function corresponde(padrao: string, caminho: string): boolean {
  const partes = padrao.split('*').map((parte) => parte.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`^${partes.join('.*')}$`).test(caminho);
}
