import type { Esquemas } from '../../../common/tipos';

export const bens: Esquemas = {
  'bemDireito-2019': {},
  'bemImovel-2019': {},
};
