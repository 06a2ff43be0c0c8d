/*
 * Gathers the 2018 income schemas, some of them functions of the exercise's values, into one map
 * by schema name.
 */
import type { EsquemasPorValores } from '../../exercicio';
import { rendimentoExigibilidadeSuspensa } from './rendimento-exigibilidade-suspensa';
import { rendimentoIsento } from './rendimento-isento';
import { rendimentoPF } from './rendimento-pf';
import { rendimentoPJ } from './rendimento-pj';
import { rendimentoRRA } from './rendimento-rra';
import { rendimentoTribExclusiva } from './rendimento-trib-exclusiva';

/**
 * A repeated key would silently replace the earlier entry, so names must differ.
 */
export const rendimentos: EsquemasPorValores = {
  ...rendimentoPJ,
  ...rendimentoPF,
  ...rendimentoExigibilidadeSuspensa,
  ...rendimentoIsento,
  ...rendimentoTribExclusiva,
  ...rendimentoRRA,
};
