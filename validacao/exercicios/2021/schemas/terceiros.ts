import type { Esquemas } from '../../../common/tipos';

export const terceiros: Esquemas = {
  'inventariante-2021': {},
  'inventariante.properties-2021': {},
};
