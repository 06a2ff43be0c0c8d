import type { Esquemas } from '../../../common/tipos';

export const rendaVariavel: Esquemas = {
  'rendaVariavel-2021': {},
  'rendaVariavelMes-2021': {},
};
