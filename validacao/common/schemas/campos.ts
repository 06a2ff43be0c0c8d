import type { Esquema } from '../tipos';

/** Fields that several records write alike. A record adds what is its own: `{ ...cpf, title: 'CPF' }`. */

export const texto = (maxLength?: number): Esquema => (maxLength ? { type: 'string', maxLength } : { type: 'string' });

export const digitos = (pattern: string, mask?: string): Esquema => ({ type: 'string', pattern, ...(mask && { ui: { mask } }) });

export const booleano: Esquema = { type: 'boolean' };

/** A field that the record keeps and no form shows. */
export const oculto = (esquema: Esquema): Esquema => ({ ...esquema, form: false });

export const cpf: Esquema = { type: 'string', maxLength: 14, format: 'cpf', validarCPF: true, ui: { mask: '999.999.999-99' } };

export const data: Esquema = { type: 'string', format: 'data', ui: { mask: '99/99/9999' } };

export const nitPisPasep: Esquema = {
  type: 'string',
  maxLength: 14,
  format: 'nit',
  validarNitPisPasep: true,
  ui: { mask: '999.99999.99-9' },
};

/** The answer of a registry look-up: null says "not looked up", which the validator would turn into false under a plain boolean. */
export const resposta: Esquema = { type: ['boolean', 'null'] };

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

/** The taxpayer's own CPF has no place in the field. */
export const diferenteDoTitular: Esquema = { not: { const: { $data: '/cpf' } } };

export const consultaCpf: Record<string, Esquema> = {
  situacaoCadastral: texto(),
  anoObito: texto(),
  isMia: resposta,
};
