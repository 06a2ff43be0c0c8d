import type { Esquemas } from '../../../common/tipos';

export const rendimentos: Esquemas = {};
