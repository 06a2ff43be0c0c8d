import type { Esquemas } from '../../../common/tipos';

export const rendimentos: Esquemas = {
  'rendimentoRRA-2022': {},
};
