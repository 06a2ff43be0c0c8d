/*
 * Adds `sobrePartilha` to the 2018 identification and builds the record anew. The address abroad
 * still refers to the 2019 schema, which has to stay registered for 2021.
 */
import { booleano } from '../../../common/schemas/campos';
import { inserir } from '../../../common/schemas/variante';
import type { Esquemas } from '../../../common/tipos';
import { campos2018, registroIdentificacao } from '../../2018/schemas/identificacao';

export const campos2021 = inserir(campos2018, 'ocupacaoPrincipal', { sobrePartilha: booleano });

export const identificacao: Esquemas = {
  'identificacao-2021': registroIdentificacao(campos2021, 'enderecoExterior-2019'),
};
