/*
 * Checks a name's digits, number of parts and length of each part, returning one error for each
 * limit broken.
 */
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

export const partesDoNome = (nome: string) => nome.split(' ');

/** As the registry has it nobody can change it. */
export const nomeValido: Palavra = () =>
  seInformado((texto, { currentObject }) => {
    // Only a strict true skips the checks.
    if (currentObject['nomeRecuperadoBase'] === true) {
      return true;
    }
    // Outer spaces would otherwise add empty parts to the count.
    const nome = texto.trim();
    const partes = partesDoNome(nome);
    const falhas: Record<string, boolean> = {
      nomeComAlgarismos: /[0-9]/.test(nome),
      nomeComMaisDe15Partes: partes.length > 15,
      parteComMaisDe20Caracteres: partes.some((parte) => parte.length > 20),
    };
    return Object.keys(falhas)
      .filter((keyword) => falhas[keyword])
      .map((keyword) => ({ keyword, message: '' }));
  });
