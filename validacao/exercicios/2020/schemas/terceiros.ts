import type { Esquemas } from '../../../common/tipos';
import { terceiros as terceiros2019 } from '../../2019/schemas/terceiros';

export const terceiros: Esquemas = {
  'alimentando-2020': terceiros2019['alimentando-2019'],
};
