import type { Esquemas } from '../../../common/tipos';

export const bens: Esquemas = {
  'bemContaBancaria-2021': {},
  'bemDireito-2021': {},
};
