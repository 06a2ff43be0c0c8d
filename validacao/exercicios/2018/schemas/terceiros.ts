import type { Esquemas } from '../../../common/tipos';

export const terceiros: Esquemas = {
  'alimentando-2018': {},
  'alimentando.properties-2018': {},
  'conjuge-2018': {},
  'conjuge.properties-2018': {},
  'dependente-2018': {},
  'dependente.properties-2018': {},
  'inventariante-2018': {},
  'inventariante.properties-2018': {},
};
