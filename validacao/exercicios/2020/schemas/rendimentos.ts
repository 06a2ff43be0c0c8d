import type { Esquemas } from '../../../common/tipos';

export const rendimentos: Esquemas = {
  'rendimentoIsento-2020': {},
  'rendimentoRRA-2020': {},
};
