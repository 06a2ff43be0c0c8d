import type { Esquemas } from '../../../common/tipos';
import { pagamento } from '../../2018/schemas/pagamento';

/** The same record under names of its own. */
export const pagamentos: Esquemas = {
  'pagamento-2020': pagamento['pagamento-2018'],
  'pagamento.properties-2020': pagamento['pagamento.properties-2018'],
};
