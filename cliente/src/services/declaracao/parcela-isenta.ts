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

/** What a record takes of the year's limit of a pension's exempt part. At its source accumulated income is taxed with its part. */
export const doLimiteAnual = (registro: Registro): Decimal =>
  ehParcelaIsenta(registro)
    ? dinheiroDe(registro, 'valor')
    : dinheiroDe(registro['opcaoTributacao'] === 'A' ? registro : {}, 'parcelaIsenta');

export const somar = (registros: Registro[], campo: string): Decimal =>
  registros.reduce((soma, registro) => soma.plus(dinheiroDe(registro, campo)), new Decimal(0));
