import type { Esquemas } from '../../../common/tipos';

export const pagamentos: Esquemas = {
  'pagamento-2020': {},
  'pagamento.properties-2020': {},
};
