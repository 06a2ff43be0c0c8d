import type { Esquemas } from '../../../common/tipos';

export const identificacao: Esquemas = {
  'identificacao-2021': {},
};
