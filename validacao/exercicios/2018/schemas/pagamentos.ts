import type { Esquemas } from '../../../common/tipos';

export const pagamentos: Esquemas = {
  'impostoPagoRetido-2018': {},
  'pagamento-2018': {},
  'pagamento.properties-2018': {},
};
