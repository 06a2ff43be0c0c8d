import { Documento } from '@services/formulario/mascaras';

/** Every code that a record might have. */
export const CODIGOS = Array.from({ length: 99 }, (_, indice) => String(indice + 1).padStart(2, '0'));

/** The kinds of number that a page takes when it asks for this document. */
export const NUMEROS_DO_DOCUMENTO: Record<Documento, string[]> = {
  cpf: ['cpf'],
  cnpj: ['cnpj'],
  cpfCnpj: ['cpf', 'cnpj'],
  cnpjFundo: ['cnpj'],
};

const NUMEROS = { cpf: '195.738.402-60', cnpj: '11.444.777/0001-61' };

/** The kinds of number that the rules take. */
export const numerosAceitos = (passa: (numero: string) => boolean) =>
  Object.entries(NUMEROS).flatMap(([tipo, numero]) => (passa(numero) ? tipo : []));
