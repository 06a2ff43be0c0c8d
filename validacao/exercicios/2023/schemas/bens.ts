import type { Esquemas } from '../../../common/tipos';

export const bens: Esquemas = {};
