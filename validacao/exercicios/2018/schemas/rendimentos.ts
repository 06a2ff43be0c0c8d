import type { Esquemas } from '../../../common/tipos';
import { rendimentoExigibilidadeSuspensa } from './rendimento-exigibilidade-suspensa';
import { rendimentoPF } from './rendimento-pf';
import { rendimentoPJ } from './rendimento-pj';

export const rendimentos: Esquemas = {
  ...rendimentoPJ,
  ...rendimentoPF,
  ...rendimentoExigibilidadeSuspensa,
  'rendimentoIsento-2018': {},
  'rendimentoIsento.properties-2018': {},
  'rendimentoRRA-2018': {},
  'rendimentoTribExclusiva-2018': {},
  'rendimentoTribExclusiva.properties-2018': {},
};
