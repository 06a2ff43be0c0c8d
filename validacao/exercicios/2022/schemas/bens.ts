import type { Esquemas } from '../../../common/tipos';

export const bens: Esquemas = {
  'bemDireito-2022': {},
  'bemImovel-2022': {},
  'bemMovel-2022': {},
};
