/*
 * Reuses the 2018 identification and points it to a 2019 address abroad, in which `cpfProcurador`
 * may not be the taxpayer's.
 */
import { diferenteDoTitular } from '../../../common/schemas/campos';
import type { Esquemas } from '../../../common/tipos';
import { enderecoExterior2018 } from '../../2018/schemas/enderecos';
import { campos2018, registroIdentificacao } from '../../2018/schemas/identificacao';

const { properties } = enderecoExterior2018;

/**
 * The copies leave the 2018 address schema untouched.
 */
export const identificacao: Esquemas = {
  'identificacao-2019': registroIdentificacao(campos2018, 'enderecoExterior-2019'),
  'enderecoExterior-2019': {
    ...enderecoExterior2018,
    properties: { ...properties, cpfProcurador: { ...properties!['cpfProcurador'], ...diferenteDoTitular } },
  },
};
