/*
 * Builds the 2020 asset schema on the 2018 fields and rules and the 2019 codes, and adds whose the
 * asset is. For some codes the owner must be stated, and an owner 'D' must then be identified. The
 * asset must also have a value in one of two years.
 */
import { pessoa, registro } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { type Complementos, camposBem, obrigatorios, regrasPorCodigo } from '../../2018/schemas/bem-direito';
import { exigir } from '../../2018/schemas/condicoes-bem';
import { codigos2019, complementos2019 } from '../../2019/schemas/bens';
import { bemContaBancaria } from './bem-conta-bancaria';

/** Whose the asset is. */
export const dono: Record<string, Esquema> = {
  bemDireitoDe: { type: 'string', enum: ['T', 'D'] },
  idTerceiro: pessoa,
};

/** Assets that may be a dependant's say so. */
export const exigirDono = (talvezDeDependente: Esquema): Caso[] => [
  quando(talvezDeDependente, exigir('bemDireito-2020', 'bemDireitoDe')),
  quando(com({ bemDireitoDe: 'D' }), exigir('bemDireito-2020', 'idTerceiro')),
];

/** The asset had a value in one of the two years, if only zero. */
export const algumValor = {
  peloMenosUmValorMonetarioMaiorIgualZero: {
    customDataPath: 'bemDireito/properties/situacaoAnoCalendario/peloMenosUmValorMonetarioMaiorIgualZero',
    campos: ['situacaoAnoCalendario', 'situacaoAnoCalendarioAnterior'],
  },
};

/**
 * The owner rules come after those for the code. The names inside `exigirDono` are fixed to
 * 'bemDireito-2020', whatever codes are passed in.
 */
export const registroBem = (codigos: string[], deDependente: string[], complementos: Complementos): Esquema =>
  registro(camposBem({ codigo: { type: 'string', enum: codigos }, ...dono }), {
    ...obrigatorios,
    ...algumValor,
    switch: [...regrasPorCodigo(complementos), ...exigirDono(com({ codigo: deDependente }))],
  });

/**
 * Codes for which `bemDireitoDe` becomes required. An asset with '61' must say 'T' or 'D', and
 * with 'D' also needs `idTerceiro`.
 */
export const deDependente2020 = [
  ...['31', '32', '39', '41', '45', '53', '54', '59', '61', '69'],
  ...['71', '72', '73', '74', '79', '95', '96', '97'],
];

/**
 * Only `conta` is replaced; `imovel` still names 'bemImovel-2019', which is registered with the
 * 2019 schemas.
 */
export const complementos2020 = { ...complementos2019, conta: 'bemContaBancaria-2020' };

/**
 * The account schema is registered here too, since `complementos2020` refers to it by name.
 */
export const bens: Esquemas = {
  ...bemContaBancaria,
  'bemDireito-2020': registroBem(codigos2019, deDependente2020, complementos2020),
};
