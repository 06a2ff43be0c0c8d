import type { Esquemas } from '../../../common/tipos';

export const doacoes: Esquemas = {
  'doacaoNaDeclaracao-2020': {},
};
