import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';
import { somenteDigitos } from './cpf-cnpj';

/** Sum of the digits times their weights, from the left; not-a-number where a digit is missing or none. */
const somar = (digitos: string, pesos: readonly number[]) =>
  pesos.reduce((soma, peso, indice) => soma + peso * Number.parseInt(digitos.charAt(indice), 10), 0);

const descendo = (de: number, ate: number) => Array.from({ length: de - ate + 1 }, (_, indice) => de - indice);

/** The error of a number that two records write; the keyword's value names the field when it is a text. */
const noCampo = (keyword: string, valor: unknown, dataPath: string) => [
  { keyword, data: { customDataPath: typeof valor === 'string' ? valor : dataPath } },
];

export const validarNitPisPasep: Palavra = (valor) =>
  seInformado((texto, { dataPath }) => {
    const nit = somenteDigitos(texto);
    const resto = somar(nit, [3, 2, 9, 8, 7, 6, 5, 4, 3, 2]) % 11;
    const dv = resto < 2 ? 0 : 11 - resto;
    return (nit !== '0'.repeat(11) && nit.charAt(10) === String(dv)) || noCampo('validarNitPisPasep', valor, dataPath);
  });

export const validarProcessoDigital: Palavra = (valor) =>
  seInformado((texto, { dataPath }) => {
    const processo = somenteDigitos(texto);
    const base = processo.slice(0, 15);
    const digito = (digitos: string) => (11 - (somar(digitos, descendo(digitos.length + 1, 2)) % 11)) % 10;
    const primeiro = digito(base);
    return (
      (base !== '0'.repeat(15) && processo.slice(15, 17) === `${primeiro}${digito(base + primeiro)}`) ||
      noCampo('validarProcessoDigital', valor, dataPath)
    );
  });

const digitoRecibo = (soma: number) => (soma % 11 < 2 ? 0 : 11 - (soma % 11));

/** Receipt number of an earlier declaration. Its format refuses other lengths. */
export const validarRecibo: Palavra = () =>
  seInformado((recibo) => {
    if (recibo.length !== 12) {
      return true;
    }
    const d1 = digitoRecibo(somar(recibo, descendo(11, 2)));
    const d2 = digitoRecibo(somar(recibo, descendo(12, 3)) + d1 * 2);
    return recibo !== '0'.repeat(12) && recibo.slice(10) === `${d1}${d2}`;
  });

export const validarTituloEleitor: Palavra = () =>
  seInformado((texto) => {
    const digitado = texto.replace(/\s/g, '');
    if (digitado === '') {
      return true;
    }
    const titulo = digitado.padStart(13, '0').slice(0, 13);
    const uf = Number(titulo.slice(9, 11));
    // The two largest states have a rule of their own for small remainders.
    const digito = (soma: number) => (soma % 11 > 1 ? 11 - (soma % 11) : uf === 1 || uf === 2 ? 1 - (soma % 11) : 0);
    const d1 = digito(somar(titulo, descendo(10, 2)));
    const d2 = digito(d1 * 2 + somar(titulo.slice(9), [4, 3]));
    return /^\d+$/.test(digitado) && uf >= 1 && uf <= 28 && titulo.slice(11) === `${d1}${d2}`;
  });
