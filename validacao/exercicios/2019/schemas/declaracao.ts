/*
 * Registers the 2018 properties of the declaration under their 2019 name.
 */
import type { Esquemas } from '../../../common/tipos';
import { declaracao as declaracao2018 } from '../../2018/schemas/declaracao';

export const declaracao: Esquemas = {
  'declaracao.properties-2019': declaracao2018['declaracao.properties-2018'],
};
