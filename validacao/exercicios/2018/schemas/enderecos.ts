/*
 * Describes the address in Brazil and the address abroad as two separate records, each with a
 * companion schema that admits the same field names. The companions are derived from the records'
 * `properties`, so a field added to a record appears in both. The state codes, e-mail and
 * telephone are exported as fragments for other schemas to reuse.
 */
import { consultaCpf, cpf, digitos, registro, somente, texto, validoNaBase } from '../../../common/schemas/campos';
import type { Esquema, Esquemas } from '../../../common/tipos';

const tiposLogradouro = [
  ...['AEROPORTO', 'ALAMEDA', 'AREA', 'AVENIDA', 'CAMPO', 'CHACARA', 'COLONIA', 'CONDOMINIO', 'CONJUNTO', 'DISTRITO'],
  ...['ESPLANADA', 'ESTACAO', 'ESTRADA', 'FAVELA', 'FAZENDA', 'FEIRA', 'JARDIM', 'LADEIRA', 'LAGO', 'LAGOA', 'LARGO'],
  ...['LINHA', 'LOTEAMENTO', 'MARGEM', 'MORRO', 'NUCLEO', 'OUTROS', 'PARQUE', 'PASSAGEM', 'PASSARELA', 'PATIO', 'PRACA'],
  ...['PRAIA', 'QUADRA', 'RECANTO', 'RESIDENCIAL', 'RODOVIA', 'RUA', 'SETOR', 'SITIO', 'SUPERQUADRA', 'TRAVESSA'],
  ...['TRECHO', 'TREVO', 'VALE', 'VEREDA', 'VIA', 'VIADUTO', 'VIELA', 'VILA'],
];

/**
 * The 26 states and the Federal District. Donations to state and municipal funds are checked
 * against this same list.
 */
export const siglasUF = [
  ...['AC', 'AL', 'AM', 'AP', 'BA', 'CE', 'DF', 'ES', 'GO', 'MA', 'MG', 'MS', 'MT', 'PA'],
  ...['PB', 'PE', 'PI', 'PR', 'RJ', 'RN', 'RO', 'RR', 'RS', 'SC', 'SE', 'SP', 'TO'],
];

export const email: Esquema = { ...texto(90), format: 'customEmail' };

/** A landline or mobile number: the second mask takes over at the ninth digit. */
export const telefone: Esquema = {
  ...texto(15),
  pattern: '^[(][0-9]{2}[)] [0-9]{4,5}-[0-9]{4}$',
  ui: {
    mask: [
      { matcher: '^[(]{0,1}[0-9]{2}[)]{0,1}[ ]{0,1}[0-9]{4}-{0,1}[0-9]{1,4}$', value: '(99) 9999-9999' },
      { matcher: '^[(]{0,1}[0-9]{2}[)]{0,1}[ ]{0,1}[0-9]{4}-{0,1}[0-9]{1,5}$', value: '(99) 99999-9999' },
    ],
  },
};

/**
 * The postcode is kept with its hyphen, which counts towards the 9 characters: '12345-678' passes
 * and '12345678' does not. The state and the municipality's code are missing from the required
 * list below because the rule on `cep` is what names them.
 */
const enderecoBrasil = registro(
  {
    // State and municipality come from the look-up of the postcode: without them it was never found.
    cep: { ...digitos('^[0-9]{5}-[0-9]{3}$', '99999-999'), maxLength: 9, requiredFields: ['siglaUF', 'codigoMunicipio'] },
    tipoLogradouro: { type: 'string', enum: tiposLogradouro },
    logradouro: texto(40),
    numero: texto(6),
    complemento: texto(21),
    bairro: texto(19),
    siglaUF: { type: 'string', enum: siglasUF },
    nomeUF: texto(),
    codigoMunicipio: digitos('^[0-9]{4}$'),
    nomeMunicipio: texto(),
    telefoneBrasil: telefone,
    celular: telefone,
    email,
  },
  { required: ['cep', 'tipoLogradouro', 'logradouro'] },
);

/**
 * Numbers abroad follow no Brazilian mask: the country's dialling code is 1 to 4 digits and the
 * telephone 1 to 11, digits only. The fields of `consultaCpf` are admitted here because the record
 * carries a CPF of its own, `cpfProcurador`.
 */
export const enderecoExterior2018 = registro(
  {
    cpfProcurador: { ...cpf, ...validoNaBase(false) },
    logradouro: texto(40),
    numero: texto(6),
    complemento: texto(21),
    bairro: texto(19),
    // An address abroad is not in Brazil.
    pais: { ...digitos('^[0-9]{3}$'), not: { const: '105' } },
    codExt: digitos('^[0-9]{3}$'),
    cidade: texto(40),
    codigoPostal: texto(9),
    ddi: { ...digitos('^[0-9]{1,4}$', '9999'), maxLength: 4 },
    telefoneExterior: { ...digitos('^[0-9]{1,11}$', '99999999999'), maxLength: 11 },
    email,
    ...consultaCpf,
  },
  { required: ['logradouro', 'pais', 'codExt', 'cidade'] },
);

/**
 * The `!` is needed because the type `Esquema` leaves `properties` optional; both records above
 * are built from a field table, so there are keys to read.
 */
export const enderecos: Esquemas = {
  'enderecoBrasil-2018': enderecoBrasil,
  'enderecoBrasil.properties-2018': somente(...Object.keys(enderecoBrasil.properties!)),
  'enderecoExterior-2018': enderecoExterior2018,
  'enderecoExterior.properties-2018': somente(...Object.keys(enderecoExterior2018.properties!)),
};
