/** Milliseconds for which a back end may read from a copy that lacks what it has just stored. */
export const ATRASO = 10_000;

/**
 * Tells when an answer comes from such a copy: it names a version that this client has seen before its last change. Later the former
 * version may be back because others have undone the change, or the back end has lost it.
 */
export class CopiasAtrasadas {
  private readonly vistas = new Set<string>();
  private atual = '';
  private gravadaEm = -Infinity;

  /** The answer to a change has named what came of it. */
  gravar(versao: string): void {
    this.gravadaEm = Date.now();
    this.ver(versao);
  }

  /** How many milliseconds later it is worth asking again: nothing where the answer holds. */
  espera(versao: string): number | undefined {
    const passados = Date.now() - this.gravadaEm;
    if (passados < ATRASO && versao !== this.atual && this.vistas.has(versao)) {
      return Math.min(Math.max(passados / 2, 500), ATRASO - passados);
    }
    this.ver(versao);
    return undefined;
  }

  private ver(versao: string): void {
    this.vistas.add((this.atual = versao));
  }
}
