import Decimal from 'decimal.js';

import { lerDinheiro } from '@services/texto/dinheiro';

import { Registro } from './declaracao';

/** The code of exempt income that is such a part. */
export const CODIGO_PARCELA_ISENTA = '10';

export const ehParcelaIsenta = ({ tipo, codigo }: Registro): boolean =>
  tipo === 'RendimentoIsento' && codigo === CODIGO_PARCELA_ISENTA;

export const mesmaPessoa = (um: Registro, outro: Registro): boolean =>
  um['rendimentoDe'] === outro['rendimentoDe'] && (um['rendimentoDe'] === 'T' || um.idTerceiro === outro.idTerceiro);

export const dinheiroDe = (registro: Registro, campo: string): Decimal => lerDinheiro(registro[campo] as string);

export const somar = (registros: Registro[], campo: string): Decimal =>
  registros.reduce((soma, registro) => soma.plus(dinheiroDe(registro, campo)), new Decimal(0));
