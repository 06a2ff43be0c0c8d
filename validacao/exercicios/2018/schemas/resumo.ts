import type { Esquemas } from '../../../common/tipos';

export const resumo: Esquemas = {
  'indicadores-2018': {},
  'opcaoTributacao-2018': {},
  'resumo-2018': {},
};
