import type { Esquema } from '../tipos';
import { valorMonetario } from './dinheiro';

/** Fields that several records write alike. A record adds what is its own: `{ ...cpf, title: 'CPF' }`. */

export const texto = (maxLength?: number): Esquema => (maxLength ? { type: 'string', maxLength } : { type: 'string' });

/** Points at one of the people of the declaration. */
export const pessoa: Esquema = { ...texto(), pessoaDaDeclaracao: true };

export const digitos = (pattern: string, mask?: string): Esquema => ({ type: 'string', pattern, ...(mask && { ui: { mask } }) });

export const booleano: Esquema = { type: 'boolean' };

/** A field that the record keeps and no form shows. */
export const oculto = (esquema: Esquema): Esquema => ({ ...esquema, form: false });

export const cpf: Esquema = { type: 'string', maxLength: 14, format: 'cpf', validarCPF: true, ui: { mask: '999.999.999-99' } };

/** Of a person or a company; the field takes the mask that the typed text calls for. */
export const cpfOuCnpj: Esquema = {
  type: 'string',
  maxLength: 18,
  format: 'cpfCnpj',
  ui: {
    mask: [
      { format: 'cpf', maxLength: 14, value: '999.999.999-99' },
      { format: 'cnpj', maxLength: 18, value: '99.999.999/9999-99' },
    ],
  },
};

export const cnpj: Esquema = { type: 'string', maxLength: 18, format: 'cnpj', ui: { mask: '99.999.999/9999-99' } };

export const moeda: Esquema = { ...valorMonetario, ui: { mask: 'currency' } };

/** Lowers a deduction: with a sign it would raise it. */
export const parcelaNaoDedutivel: Esquema = { ...moeda, format: 'valorSemSinal' };

export const data: Esquema = { type: 'string', format: 'data', ui: { mask: '99/99/9999' } };

export const mes: Esquema = {
  type: 'string',
  enum: ['JAN', 'FEV', 'MAR', 'ABR', 'MAI', 'JUN', 'JUL', 'AGO', 'SET', 'OUT', 'NOV', 'DEZ'],
};

export const nitPisPasep: Esquema = {
  type: 'string',
  maxLength: 14,
  format: 'nit',
  validarNitPisPasep: true,
  ui: { mask: '999.99999.99-9' },
};

/** An object that takes no members but these. */
export const registro = (properties: Record<string, Esquema>, resto: Esquema = {}): Esquema => ({
  type: 'object',
  additionalProperties: false,
  ...resto,
  properties,
});

/** A closed list of members with any values. */
export const somente = (...nomes: string[]): Esquema => registro(Object.fromEntries(nomes.map((nome) => [nome, {}])));

/** The rule of a CPF that the registry was asked about; the answers stand beside it (`consultaCpf`). */
export const validoNaBase = (validarMia: boolean): Esquema => ({
  cpfValidoNaBase: {
    validarMia,
    situacaoCadastral: { $data: '/situacaoCadastral' },
    anoObito: { $data: '/anoObito' },
    exercicio: { $data: '/exercicio' },
    isMia: { $data: '/isMia' },
  },
});

/** The registry knows the number, as far as it was asked. A person's answer may stand under another name. */
export const cpfConhecido = (isMia = '/isMia'): Esquema => ({ cpfValidoNaBase: { validarMia: false, isMia: { $data: isMia } } });
export const cnpjConhecido: Esquema = { cnpjValidoNaBase: { cnpjInexistente: { $data: '/cnpjInexistente' } } };

export const cpfValido: Esquema = { validarCPF: true, ...cpfConhecido() };
export const cnpjValido: Esquema = { validarCNPJ: true, ...cnpjConhecido };

/** The taxpayer's own CPF has no place in the field. */
export const diferenteDoTitular: Esquema = { not: { igualA: { $data: '/cpf' } } };

export const consultaCpf: Record<string, Esquema> = {
  situacaoCadastral: texto(),
  anoObito: texto(),
  isMia: booleano,
};
