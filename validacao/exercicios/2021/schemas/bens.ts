/*
 * Builds the 2021 asset from pieces of 2018 to 2020: the codes with crypto-assets, which also join
 * the codes that may be a dependant's. `conta` follows the spread so that the account of 2021
 * replaces the earlier one.
 */
import type { Esquemas } from '../../../common/tipos';
import { codigosComCriptoativos } from '../../2018/schemas/bem-direito';
import { criptoativos } from '../../2019/schemas/bens';
import { complementos2020, deDependente2020, registroBem } from '../../2020/schemas/bens';
import { bemContaBancaria } from './bem-conta-bancaria';

export const bens: Esquemas = {
  ...bemContaBancaria,
  'bemDireito-2021': registroBem(codigosComCriptoativos, [...deDependente2020, ...criptoativos], {
    ...complementos2020,
    conta: 'bemContaBancaria-2021',
  }),
};
