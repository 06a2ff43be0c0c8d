/*
 * Describes the bank details as a field table with wide bounds, plus cases that tighten them by
 * the tax result and by the bank. Wide and narrow rules apply together, so the stricter one
 * decides. The cases come from a function of the deadline and a table of account lengths, which
 * becomes one case for each distinct length. An exercise can thus change its limits by passing
 * other data.
 */
import { booleano, digitos, registro } from '../../../common/schemas/campos';
import { com, quando, todas } from '../../../common/schemas/condicoes';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';

/**
 * The same 18 banks that have an entry in `tamanhoConta2018`. For a bank outside the list the
 * check digit may have two characters and the account up to 13 digits.
 */
export const bancosComDvDeUmCaractere = [
  ...['422', '237', '745', '003', '001', '047', '037', '041', '004'],
  ...['341', '389', '756', '033', '021', '070', '399', '104', '748'],
];
/**
 * Other banks keep the general limit of 4 digits for the branch.
 */
export const bancosComAgenciaDeTresDigitos = ['003', '004', '047', '422', '745'];

/**
 * `resultadoImposto` is a keyword that judges the tax result, not a field of this record, which is
 * why it stands without a `properties` wrapper.
 */
export const temResultado = (tipoResultado: 'IAP' | 'IAR' | 'SSI'): Esquema => ({ resultadoImposto: { tipoResultado } });

/** After the first quota's deadline the automatic debit can only start with the second. */
export const debitoAposPrazo = (data: unknown): Caso =>
  quando(
    { dataMaiorQueComImposto: { data, anoExercicio: { $data: '/exercicio' } } },
    { properties: { debitoAutomaticoQuotaUnicaOuPrimeiraQuota: { const: false } } },
  );

/** Digits of an account number, by bank. */
export const tamanhoConta2018: Record<string, number> = {
  '341': 5,
  '003': 6,
  '004': 6,
  '399': 6,
  '422': 6,
  '237': 7,
  '745': 7,
  '047': 8,
  '389': 8,
  '104': 11,
  '021': 9,
  '037': 9,
  '041': 9,
  '070': 9,
  '756': 9,
  '001': 11,
  '033': 11,
  '748': 12,
};

/** The rules that hold from 2018 to 2020, with the last day for a debit of the first quota. */
export const regras = (prazoPrimeiraQuota: string, tamanhoConta: Record<string, number>): Caso[] => [
  quando(temResultado('IAP'), { required: ['debitoAutomatico', 'quotas'] }),
  quando(todas(temResultado('IAP'), com({ debitoAutomatico: true })), {
    required: ['banco', 'agencia', 'conta', 'dvConta', 'debitoAutomaticoQuotaUnicaOuPrimeiraQuota'],
  }),
  quando(temResultado('IAR'), { required: ['banco', 'agencia', 'conta', 'dvConta'] }),
  quando(com({ banco: bancosComDvDeUmCaractere }), { properties: { dvConta: { maxLength: 1 } } }),
  quando(com({ banco: bancosComAgenciaDeTresDigitos }), { properties: { agencia: { maxLength: 3 } } }),
  ...[...new Set(Object.values(tamanhoConta))].map((maxLength) =>
    quando(com({ banco: Object.keys(tamanhoConta).filter((banco) => tamanhoConta[banco] === maxLength) }), {
      properties: { conta: { maxLength } },
    }),
  ),
  debitoAposPrazo(prazoPrimeiraQuota),
];

/** A check digit and the fields of the same record that its rule reads. */
export const dvConta = (palavra: string, ...partes: string[]): Esquema => ({
  ...digitos('^[0-9a-zA-Z]{1,2}$', 'SS'),
  [palavra]: Object.fromEntries(partes.map((parte) => [parte, { $data: `./${parte}` }])),
});

/**
 * One number sets the pattern, the run of nines and the maximum length, so they cannot drift
 * apart: 13 gives '^[0-9]{1,13}$', thirteen nines and a `maxLength` of 13.
 */
export const numeroConta = (maxLength: number): Esquema => ({
  ...digitos(`^[0-9]{1,${maxLength}}$`, '9'.repeat(maxLength)),
  maxLength,
});

/**
 * The account's 13 digits are only the outer bound, above the longest in the table, 12 for bank
 * 748. Bank 341, for instance, ends up with 5 digits for the account, 1 character for the check
 * digit and 4 digits for the branch.
 */
export const campos2018: Record<string, Esquema> = {
  banco: { ...digitos('^[0-9]{3}$'), maxLength: 3 },
  agencia: { ...digitos('^[0-9]{1,4}$', '9999'), maxLength: 4 },
  conta: numeroConta(13),
  dvConta: dvConta('validarDvContaBancaria', 'banco', 'agencia', 'conta'),
  quotas: { type: 'string', enum: ['1', '2', '3', '4', '5', '6', '7', '8'], validarNumeroQuotas: true },
  debitoAutomatico: booleano,
  debitoAutomaticoQuotaUnicaOuPrimeiraQuota: booleano,
};

/**
 * The deadline holds day and month only; its year comes from `/exercicio` in `debitoAposPrazo`. No
 * field is required outright: what must be filled in depends on the cases.
 */
export const informacoesBancarias: Esquemas = {
  'informacoesBancarias-2018': registro(campos2018, { switch: regras('31/03/', tamanhoConta2018) }),
};
