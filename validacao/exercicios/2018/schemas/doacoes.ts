import type { Esquemas } from '../../../common/tipos';

export const doacoes: Esquemas = {
  'doacao-2018': {},
  'doacao.properties-2018': {},
  'doacaoECA-2018': {},
  'doacaoEleitoral-2018': {},
  'doacaoEleitoral.properties-2018': {},
};
