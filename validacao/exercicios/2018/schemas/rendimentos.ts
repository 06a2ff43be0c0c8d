import type { Esquemas } from '../../../common/tipos';

export const rendimentos: Esquemas = {
  'rendimentoIsento-2018': {},
  'rendimentoIsento.properties-2018': {},
  'rendimentoPF-2018': {},
  'rendimentoPJ-2018': {},
  'rendimentoPJ.properties-2018': {},
  'rendimentoPJExigibilidadeSuspensa-2018': {},
  'rendimentoPJExigibilidadeSuspensa.properties-2018': {},
  'rendimentoRRA-2018': {},
  'rendimentoTribExclusiva-2018': {},
  'rendimentoTribExclusiva.properties-2018': {},
};
