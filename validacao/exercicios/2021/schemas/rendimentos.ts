import type { Esquemas } from '../../../common/tipos';

export const rendimentos: Esquemas = {
  'rendimentoIsento-2021': {},
  'rendimentoRRA-2021': {},
  'rendimentoTribExclusiva-2021': {},
};
