/*
 * Derives the 2019 asset schemas from the 2018 fields and rules, changing the codes allowed and
 * the schema used for real estate.
 */
import { registro } from '../../../common/schemas/campos';
import type { Esquemas } from '../../../common/tipos';
import {
  camposBem,
  codigosComCriptoativos,
  complementos2018,
  obrigatorios,
  regrasPorCodigo,
} from '../../2018/schemas/bem-direito';
import { bemImovel2019 } from '../../2018/schemas/bem-imovel';

export const criptoativos = ['81', '82', '89'];
/**
 * Takes '81', '82' and '89' out of the longer list.
 */
export const codigos2019 = codigosComCriptoativos.filter((codigo) => !criptoativos.includes(codigo));

/**
 * The name must match the key registered below.
 */
export const complementos2019 = { ...complementos2018, imovel: 'bemImovel-2019' };

export const bens: Esquemas = {
  'bemImovel-2019': bemImovel2019,
  'bemDireito-2019': registro(camposBem({ codigo: { type: 'string', enum: codigos2019 } }), {
    ...obrigatorios,
    switch: regrasPorCodigo(complementos2019),
  }),
};
