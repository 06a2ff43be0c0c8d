/*
 * Adds up the `valor` of the entries in `pensaoAlimenticia` as decimals and compares the sum with
 * the entered total. Without a list the sum is zero.
 */
import { Decimal } from 'decimal.js';

import { paraDecimal } from '../../common-functions';
import { formats } from '../../formats';
import type { Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

/** The total is what the alimony recipients got together. */
export const validarTotalPensaoAlimenticia: Palavra = () =>
  seInformado((total, { currentObject: { pensaoAlimenticia } }) => {
    const pensoes: (Registro | null)[] = Array.isArray(pensaoAlimenticia) ? pensaoAlimenticia : [];
    const soma = pensoes.reduce<Decimal>((parcial, pensao) => parcial.plus(paraDecimal(pensao?.['valor'])), new Decimal(0));
    // A total that isn't a well-formed amount passes here without being compared.
    return !formats.valorMonetario.test(total) || paraDecimal(total).equals(soma);
  });
