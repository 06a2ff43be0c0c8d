import { Registro } from '@services/declaracao/declaracao';

const texto = (valor: unknown = ''): string => JSON.stringify(valor);
const AUSENTE = { guardado: texto(), mostrado: texto() };

/** Changed as a whole: of two addresses the record says which one is in use. */
const ENDERECO = ['mudouEndereco', 'exterior', 'enderecoBrasil', 'enderecoExterior'];

/**
 * What other windows change in a single record while its page is open. The record is written whole: without this, all that they have
 * changed would be as before.
 */
export class MudancasDeFora {
  /** Each member as it was stored when the page showed it, and as the page had it. */
  private readonly conhecidos = new Map<string, typeof AUSENTE>();

  /** The page shows what is stored, except for the members of `menos`. */
  conferir(guardado: Registro, mostrado: Registro, menos: Registro = {}): void {
    for (const nome of Object.keys({ ...guardado, ...mostrado }).filter((nome) => !(nome in menos))) {
      this.conhecidos.set(nome, { guardado: texto(guardado[nome]), mostrado: texto(mostrado[nome]) });
    }
  }

  /** The members that are stored with another value now, and were not changed on the page. */
  entre(guardado: Registro, mostrado: Registro): Registro {
    const mudou = (nome: string, onde: keyof typeof AUSENTE, registro: Registro) =>
      texto(registro[nome]) !== (this.conhecidos.get(nome) ?? AUSENTE)[onde];
    const mudouAqui = (nome: string) =>
      (ENDERECO.includes(nome) ? ENDERECO : [nome]).some((parte) => mudou(parte, 'mostrado', mostrado));
    const nomes = Object.keys({ ...guardado, ...mostrado }).filter(
      (nome) => mudou(nome, 'guardado', guardado) && !mudouAqui(nome),
    );
    return Object.fromEntries(nomes.map((nome) => [nome, guardado[nome] ?? '']));
  }
}
