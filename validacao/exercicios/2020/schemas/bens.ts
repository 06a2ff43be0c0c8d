import type { Esquemas } from '../../../common/tipos';

export const bens: Esquemas = {
  'bemContaBancaria-2020': {},
  'bemDireito-2020': {},
};
