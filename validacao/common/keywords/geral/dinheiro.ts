/*
 * Checks amounts written as "1.234,56" against a limit, a divisor or zero. Comparisons turn both
 * texts into plain numbers; the test for multiples uses exact decimals, because a binary remainder
 * would seldom come out as zero. The last two keywords look at several fields of a record and
 * report one error when none of them counts.
 */
import { convertFromMoneyStringToNumber, paraDecimal } from '../../common-functions';
import { formats } from '../../formats';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import type { Contexto, Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

/** A fixed amount, or the amount that another field holds. */
interface Limite {
  valor?: string;
  valorReferencia?: Referencia;
}

/**
 * A fixed `valor` wins over the reference. The result is undefined when neither gives an amount,
 * and a comparison with undefined is false.
 */
const lerLimite = ({ valor, valorReferencia }: Limite, contexto: Contexto) =>
  convertFromMoneyStringToNumber(valor ?? resolveDataPath(valorReferencia, contexto).result);

/**
 * Without a limit this fails, unlike `valorMonetarioMenorQue`, whose negated comparison lets the
 * same case pass.
 */
export const valorMonetarioMaiorQue: Palavra = (limite: Limite) =>
  seInformado((texto, contexto) => convertFromMoneyStringToNumber(texto)! > lerLimite(limite, contexto)!);

/** Equal amounts pass, and so does any amount without a limit to compare with. */
export const valorMonetarioMenorQue: Palavra = (limite: Limite) =>
  seInformado((texto, contexto) => !(convertFromMoneyStringToNumber(texto)! > lerLimite(limite, contexto)!));

/**
 * With "189,59", "379,18" passes as exactly twice that. A text of another shape passes too; its
 * form is the business of `formats`.
 */
export const multiploDe: Palavra = ({ valor }: { valor: string }) =>
  seInformado((texto) => !formats.valorMonetario.test(texto) || paraDecimal(texto).modulo(paraDecimal(valor)).isZero());

/** At least one of the record's fields holds an amount that counts. */
const peloMenosUm =
  (keyword: string, conta: (valor: unknown) => boolean): Palavra =>
  ({ campos, customDataPath }: { campos: string[]; customDataPath: string }) =>
  (registro) =>
    campos.some((campo) => conta((registro as Registro)[campo])) || [
      { keyword, message: '', data: { schemaPath: customDataPath } },
    ];

/**
 * Empty fields give undefined and texts without a number give NaN; neither counts, nor does zero.
 */
const diferenteDeZero = (valor: unknown) => Boolean(convertFromMoneyStringToNumber(valor));

export const peloMenosUmValorMonetarioMaiorQueZero = peloMenosUm('peloMenosUmValorMonetarioMaiorQueZero', diferenteDeZero);

/**
 * Zero has to be recognised by its text, since as a number it looks like an empty field to
 * `Boolean`.
 */
export const peloMenosUmValorMonetarioMaiorIgualZero = peloMenosUm(
  'peloMenosUmValorMonetarioMaiorIgualZero',
  (valor) => valor === '0,00' || diferenteDeZero(valor),
);
