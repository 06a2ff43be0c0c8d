import type { Esquemas } from '../../../common/tipos';

export const terceiros: Esquemas = {
  'alimentando-2019': {},
  'dependente-2019': {},
};
