import { Modulo11Caso, pesosPadrao, validarModulo11 } from '../../modulo-functions';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';
import { somenteDigitos } from './cpf-cnpj';

export const validarRENAVAM: Palavra = () =>
  seInformado((texto) => {
    const renavam = somenteDigitos(texto).padStart(11, '0');
    return validarModulo11(renavam.slice(0, 10), renavam.slice(10), Modulo11Caso.CASO_TRES, 10, pesosPadrao.slice(0, 10));
  });

const nirfValido = (nirf: string) =>
  nirf !== '0'.repeat(8) && validarModulo11(nirf.slice(0, 7), nirf.slice(7), Modulo11Caso.CASO_DOIS);

export const validarNIRF: Palavra = () => seInformado((texto) => nirfValido(somenteDigitos(texto)));

/** Value of a character of a CIB: its place in this list; letters that look like a digit count as that digit. */
const caracteresCib = '0123456789ABCDEFGHJKMNPQRSTVWXYZ';
const valorCib = (caractere: string) => caracteresCib.indexOf({ O: '0', I: '1', L: '1' }[caractere] ?? caractere);

const pesosCib = [4, 3, 9, 5, 7, 1, 8];

/** The real-estate register code that followed the NIRF: a code of digits only still is a NIRF. */
export const validarCIB: Palavra = () =>
  seInformado((texto) => {
    const cib = somenteDigitos(texto).padStart(8, '0').toUpperCase();
    if (/^\d+$/.test(cib)) {
      return nirfValido(cib);
    }
    const valores = [...cib].map(valorCib);
    const soma = pesosCib.reduce((total, peso, indice) => total + peso * valores[indice], 0);
    return valores.length === 8 && !valores.includes(-1) && valores[7] === soma % 31;
  });
