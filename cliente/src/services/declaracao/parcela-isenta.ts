import Decimal from 'decimal.js';

import { lerDinheiro } from '@services/texto/dinheiro';

import { Registro } from './declaracao';

/** What people aged 65 and more may take of their pensions without tax: in a year, and in a month or of the 13th salary. */
export const LIMITE_ANUAL_PARCELA_ISENTA = new Decimal('22847.76');
export const LIMITE_MENSAL_PARCELA_ISENTA = new Decimal('1903.98');

/** The code of exempt income that is such a part. */
export const CODIGO_PARCELA_ISENTA = '10';

export const ehParcelaIsenta = ({ tipo, codigo }: Registro): boolean =>
  tipo === 'RendimentoIsento' && codigo === CODIGO_PARCELA_ISENTA;

export const mesmaPessoa = (um: Registro, outro: Registro): boolean =>
  um['rendimentoDe'] === outro['rendimentoDe'] && (um['rendimentoDe'] === 'T' || um.idTerceiro === outro.idTerceiro);

export const dinheiroDe = (registro: Registro, campo: string): Decimal => lerDinheiro(registro[campo] as string);
