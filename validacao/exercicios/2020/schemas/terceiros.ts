/*
 * Gives the 2019 `alimentando` schema a 2020 key; both keys share one object.
 */
import { terceiros as terceiros2019 } from '../../2019/schemas/terceiros';
import type { EsquemasPorValores } from '../../exercicio';

export const terceiros: EsquemasPorValores = {
  'alimentando-2020': terceiros2019['alimentando-2019'],
};
