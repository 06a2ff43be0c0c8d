import type { Esquemas } from '../../../common/tipos';

export const informacoesBancarias: Esquemas = {
  'informacoesBancarias-2020': {},
};
