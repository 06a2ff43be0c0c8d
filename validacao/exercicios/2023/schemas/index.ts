/*
 * Merges the asset and income schemas of 2023 into one map.
 */
import { bens } from './bens';
import { rendimentos } from './rendimentos';

export const schemas = {
  ...bens,
  ...rendimentos,
};
