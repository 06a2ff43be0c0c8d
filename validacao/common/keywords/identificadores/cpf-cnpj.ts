import { Modulo11Caso, pesosPadrao, validarModulo11 } from '../../modulo-functions';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

const { CASO_DOIS } = Modulo11Caso;

export const somenteDigitos = (texto: string) => texto.replace(/[.\-/]/g, '');

/** Numbers whose digits add up, but which belong to nobody. */
const cpfsRecusados = new Set([...Array.from({ length: 10 }, (_, digito) => String(digito).repeat(11)), '00000000191']);
const cnpjsRecusados = new Set([
  '0'.repeat(14),
  ...Array.from({ length: 9 }, (_, indice) => `${String(indice + 1).repeat(8)}000191`),
]);

const pesosCpf = [2, 3, 4, 5, 6, 7, 8, 9, 10, 11];

/** Two check digits after the base, the second over the typed first one too. Anything longer than both fails. */
const doisDigitos = (numero: string, base: number, pesos: readonly number[]) =>
  validarModulo11(numero.slice(0, base), numero.charAt(base), CASO_DOIS, undefined, pesos) &&
  validarModulo11(numero.slice(0, base + 1), numero.slice(base + 1), CASO_DOIS, undefined, pesos);

export const validarCPF: Palavra = () =>
  seInformado((texto) => {
    const cpf = somenteDigitos(texto);
    return !cpfsRecusados.has(cpf) && doisDigitos(cpf, 9, pesosCpf);
  });

export const validarCNPJ: Palavra = () =>
  seInformado((texto) => {
    const cnpj = somenteDigitos(texto);
    return !cnpjsRecusados.has(cnpj) && doisDigitos(cnpj, 12, pesosPadrao);
  });

/** The CPF is none of those that the named fields of the same form hold: nobody represents himself. */
export const cpfDeOutraPessoa: Palavra = (campos: string[]) =>
  seInformado((texto, { currentObject }) =>
    campos.every((campo) => somenteDigitos(String(currentObject[campo] ?? '')) !== somenteDigitos(texto)),
  );
