import type { Esquemas } from '../../../common/tipos';

export const identificacao: Esquemas = {
  'enderecoBrasil-2018': {},
  'enderecoBrasil.properties-2018': {},
  'enderecoExterior-2018': {},
  'enderecoExterior.properties-2018': {},
  'identificacao-2018': {},
  'identificacao.properties-2018': {},
};
