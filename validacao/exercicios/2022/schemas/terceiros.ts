import type { Esquemas } from '../../../common/tipos';

export const terceiros: Esquemas = {
  'dependente-2022': {},
};
