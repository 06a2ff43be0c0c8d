import { Registro } from './declaracao';

/**
 * A record is saved whole. What another device has changed in it since its page opened, and nobody here, stays as it is stored.
 * `versoes`: the record as it was opened, then as it was sent from here.
 */
export function manterMudancasAlheias(conteudo: Registro, guardado: Registro, versoes: readonly Registro[]): void {
  const [aberto] = versoes;
  for (const nome of Object.keys({ ...aberto, ...guardado })) {
    const alheia = !versoes.some((versao) => mesmoValor(versao[nome], guardado[nome]));
    if (alheia && mesmoValor(conteudo[nome], aberto[nome])) {
      conteudo[nome] = guardado[nome];
    }
  }
}

type Membros = Record<string, unknown>;

/** The back end drops what is empty, and a form orders the members in its own way. */
function mesmoValor(um: unknown, outro: unknown): boolean {
  return um instanceof Object && outro instanceof Object
    ? Object.keys({ ...um, ...outro }).every((nome) => mesmoValor((um as Membros)[nome], (outro as Membros)[nome]))
    : (um ?? '') === (outro ?? '');
}
