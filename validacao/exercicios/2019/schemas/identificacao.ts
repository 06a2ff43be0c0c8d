import type { Esquemas } from '../../../common/tipos';

export const identificacao: Esquemas = {
  'enderecoExterior-2019': {},
  'identificacao-2019': {},
};
