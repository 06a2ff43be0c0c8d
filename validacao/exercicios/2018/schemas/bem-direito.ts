/*
 * Describes an asset record and picks, by its code, the schema that its dadosComplementares must
 * follow. The common fields are laid around the classification of the year, and the rules turn
 * four schema names into cases that refer to them. Since names are passed and not schemas, each
 * must be registered under exactly that name. A code that no case lists, such as 99, only needs an
 * object there.
 */
import { digitos, moeda, oculto, registro, texto } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { brasil } from './condicoes-bem';

/**
 * Serves as the enum of codigo in 2018, so a code that is not listed, such as '04', is refused
 * whatever else the record holds.
 */
export const codigosComCriptoativos = [
  ...['01', '02', '03', '11', '12', '13', '14', '15', '16', '17', '18', '19', '21', '22', '23', '24', '25', '26', '29'],
  ...['31', '32', '39', '41', '45', '46', '47', '49', '51', '52', '53', '54', '59', '61', '62', '63', '64', '69'],
  ...['71', '72', '73', '74', '79', '80', '81', '82', '89', '91', '92', '93', '94', '95', '96', '97', '99'],
];

/** What the asset is, before the fields that tell where it lies and what it is worth. */
export const camposBem = (classificacao: Record<string, Esquema>): Record<string, Esquema> => ({
  id: texto(),
  tipo: { type: 'string', const: 'BemDireito' },
  ...classificacao,
  chaveGrupoCodigo: texto(4),
  paisLocalizacao: digitos('^[0-9]{3}$'),
  dadosComplementares: { type: 'object' },
  situacaoAnoCalendarioAnterior: moeda,
  situacaoAnoCalendario: moeda,
  discriminacao: texto(512),
  campoEscondido: texto(60),
  dataAtualizacao: oculto(texto()),
});

/** The complement keeps to the schema of that name. */
export const complemento = (condicao: Esquema, esquema: string): Caso =>
  quando(condicao, { properties: { dadosComplementares: { $ref: esquema } } });

/**
 * One schema name for each kind of complement, so an exercise that changes a single kind can
 * replace that name and keep the rules.
 */
export interface Complementos {
  imovel: string;
  movel: string;
  /**
   * Used for codes 41 and 61, of which 61 must also lie in Brazil.
   */
  conta: string;
  /**
   * Used for companies' codes such as 31 and 71, and for 51 and 52, where the number may be a
   * person's.
   */
  cpfCnpj: string;
}

/** The rules up to 2021, when a code alone says what the asset is. */
export const regrasPorCodigo = ({ imovel, movel, conta, cpfCnpj }: Complementos): Caso[] => [
  quando(com({ codigo: '61' }), { properties: { paisLocalizacao: { const: brasil } } }),
  quando(com({ codigo: '62' }), { properties: { paisLocalizacao: { not: { const: brasil } } } }),
  complemento(com({ codigo: ['01', '02', '03', '11', '12', '14', '15', '16', '17', '18', '19'] }), imovel),
  complemento(com({ codigo: ['21', '22', '23'] }), movel),
  complemento(com({ codigo: ['41', '61'] }), conta),
  complemento(
    com({
      codigo: [
        ...['31', '32', '39', '45', '51', '52', '53', '54', '59', '69'],
        ...['71', '72', '73', '74', '79', '95', '96', '97'],
      ],
    }),
    cpfCnpj,
  ),
];

/**
 * These repeat the keys under which the other schemas are defined, and renaming one side alone
 * would leave a $ref without its target.
 */
export const complementos2018: Complementos = {
  imovel: 'bemImovel-2018',
  movel: 'bemMovel-2018',
  conta: 'bemContaBancaria-2018',
  cpfCnpj: 'bemCpfCnpj-2018',
};

export const obrigatorios = { requerido: ['codigo', 'paisLocalizacao', 'discriminacao'] };

/**
 * Code 21, for example, leads to 'bemMovel-2018'. Code 61 matches two cases, one that fixes the
 * country and one that leads to 'bemContaBancaria-2018'.
 */
export const bemDireito: Esquemas = {
  'bemDireito-2018': registro(camposBem({ codigo: { type: 'string', enum: codigosComCriptoativos } }), {
    ...obrigatorios,
    switch: regrasPorCodigo(complementos2018),
  }),
};
