import type { Esquemas } from '../../../common/tipos';

export const pagamentos: Esquemas = {};
