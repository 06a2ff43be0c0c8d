/*
 * Describes the taxpayer's identification through a field table, a function that turns such a
 * table into the full record, and the schemas registered by name. The address schemas are spread
 * into the same export because the record refers to them by name. The address abroad is a
 * parameter, as it varies with the exercise, while the one in Brazil is fixed. Whatever the caller
 * passes as `resto` is spread last and so overrides a built-in rule of the same name.
 */
import { booleano, digitos, nitPisPasep, registro, somente, texto } from '../../../common/schemas/campos';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { enderecos } from './enderecos';

const naturezas = [
  ...['01', '02', '03', '11', '12', '13', '14', '21', '22', '23', '31', '32'],
  ...['33', '41', '42', '43', '51', '61', '62', '71', '72', '81', '91'],
];

/**
 * The nature of the occupation and the main occupation name each other in `ui`, since a change in
 * one affects the other; whether the second is required is judged on the whole record. The voter's
 * number allows 15 characters because its mask has 13 digits and 2 spaces.
 */
export const campos2018: Record<string, Esquema> = {
  nome: texto(60),
  portadorDoencaGrave: { ...booleano, avisoPortadorDoencaGrave: true },
  possuiConjuge: booleano,
  naturezaOcupacao: {
    type: 'string',
    enum: naturezas,
    avisoNaturezaOcupacao: true,
    avisoNaturezaOcupacaoEspolio: true,
    ui: { validateOnChange: ['ocupacaoPrincipal'] },
  },
  ocupacaoPrincipal: { ...digitos('^[0-9]{3}$'), ui: { dependents: ['naturezaOcupacao'] } },
  registroProfissional: texto(20),
  numeroReciboAnterior: { ...texto(12), format: 'numeroRecibo', validarRecibo: true, ui: { mask: '999999999999' } },
  tituloEleitoral: { maxLength: 15, validarTituloEleitor: true, ui: { mask: '99999 9999 9999' } },
  nitPisPasep,
  mudouEndereco: booleano,
  exterior: booleano,
};

/** The record with the address abroad of the year. The addresses are forms of their own, admitted by name and not as fields. */
export const registroIdentificacao = (campos: Record<string, Esquema>, enderecoExterior: string, resto: Esquema = {}) =>
  registro(campos, {
    removeAdditional: true,
    required: ['portadorDoencaGrave', 'naturezaOcupacao', 'mudouEndereco', 'exterior', 'possuiConjuge'],
    patternProperties: {
      '^enderecoBrasil$': { type: 'object', $ref: 'enderecoBrasil-2018' },
      '^enderecoExterior$': { type: 'object', $ref: enderecoExterior },
    },
    patternRequired: ['^endereco[a-zA-Z]+$'],
    validarObrigatoriedadeOcupacaoPrincipal: true,
    ...resto,
  });

/**
 * These names are written out by hand, so a field added to `campos2018` is not admitted here by
 * itself.
 */
export const identificacao: Esquemas = {
  'identificacao-2018': registroIdentificacao(campos2018, 'enderecoExterior-2018'),
  'identificacao.properties-2018': somente(
    'nome',
    'tituloEleitoral',
    'nitPisPasep',
    'mudouEndereco',
    'exterior',
    'naturezaOcupacao',
    'ocupacaoPrincipal',
    'registroProfissional',
    'numeroReciboAnterior',
    'portadorDoencaGrave',
  ),
  ...enderecos,
};
