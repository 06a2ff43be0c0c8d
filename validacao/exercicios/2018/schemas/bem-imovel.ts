/*
 * Describes the complement of a property: the fields it may have, and rules that prohibit some of
 * them by country, kind and registration. The field for the number of a rural property is passed
 * in, once as a field and once as a name, and the two must agree. The rules only prohibit, so they
 * never ask for a field that is missing.
 */
import { booleano, data, digitos, registro, texto } from '../../../common/schemas/campos';
import { quando, seHouver, todas } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { noBem, noBrasil, noExterior } from './condicoes-bem';
import { siglasUF } from './enderecos';

type Campos = Record<string, Esquema>;

/** The fields of a property, with the one that holds the number of a rural one. */
export const camposImovel = (numeroRural: Campos): Campos => ({
  cep: { ...digitos('^[0-9]{5}-[0-9]{3}$', '99999-999'), maxLength: 9 },
  logradouro: texto(40),
  numero: texto(6),
  complemento: texto(40),
  bairro: texto(40),
  nomeMunicipio: texto(),
  codigoMunicipio: digitos('^[0-9]{4}$'),
  siglaUF: { type: 'string', enum: siglasUF },
  nomeUF: texto(),
  cidade: texto(40),
  registradoCartorio: booleano,
  matricula: texto(40),
  areaTotal: { ...texto(15), format: 'area', ui: { mask: 'currency:1' } },
  unidadeArea: {
    type: 'string',
    enum: ['0', '1'],
    options: [
      { label: 'm²', value: '0' },
      { label: 'ha', value: '1' },
    ],
  },
  nomeCartorio: texto(60),
  dataAquisicao: { ...data, dataValida: true, dataAnteriorExercicio: { anoExercicio: { $data: '/exercicio' } } },
  iptu: texto(30),
  ...numeroRural,
  campoEscondido: texto(60),
});

/**
 * Prohibited abroad, and in Brazil once registradoCartorio is false.
 */
const daMatricula = ['matricula', 'nomeCartorio'];
/**
 * Code 14 swaps two fields: it rules out iptu, while every other code rules out the rural number.
 */
const rural = ['14'];
/**
 * With these codes even the question whether the property is registered is prohibited.
 */
const construcaoOuBenfeitoria = ['16', '17'];

/** What has no place in a property of that kind and country. */
export const regrasImovel = (numeroRural: string): Caso[] => [
  quando(noBrasil, { prohibited: ['cidade'] }),
  quando(noExterior, {
    prohibited: [
      ...['cep', 'siglaUF', 'nomeUF', 'codigoMunicipio', 'nomeMunicipio', 'registradoCartorio'],
      ...daMatricula,
      ...['iptu', numeroRural],
    ],
  }),
  quando(todas(noBrasil, seHouver({ registradoCartorio: false })), { prohibited: daMatricula }),
  quando(noBem({ codigo: rural }), { prohibited: ['iptu'] }),
  quando({ not: noBem({ codigo: rural }) }, { prohibited: [numeroRural] }),
  quando(noBem({ codigo: construcaoOuBenfeitoria }), { prohibited: ['registradoCartorio'] }),
];

/**
 * The key is given again as text to regrasImovel. If only one were renamed, the prohibitions would
 * name a field that the schema does not have.
 */
const nirf: Campos = { nirf: { ...texto(11), format: 'nirf', validarNIRF: true, ui: { mask: '9.999.999-9' } } };

/**
 * Differs from the 2018 schema in having no registro and in allowing 30 characters for iptu
 * instead of 20.
 */
export const bemImovel2019 = registro(camposImovel(nirf), { switch: regrasImovel('nirf') });

/**
 * In Brazil the answer in registradoCartorio decides which field may be filled: true prohibits
 * registro, false prohibits matricula and nomeCartorio. The iptu after the spread replaces the one
 * from camposImovel, so its limit of 20 characters holds only if it stays last.
 */
export const bemImovel: Esquemas = {
  'bemImovel-2018': registro(
    { ...inserir(camposImovel(nirf), 'matricula', { registro: texto(40) }), iptu: texto(20) },
    {
      switch: [
        ...regrasImovel('nirf'),
        quando(todas(noBrasil, seHouver({ registradoCartorio: true })), { prohibited: ['registro'] }),
      ],
    },
  ),
};
