import { bens } from './bens';
import { pagamentos } from './pagamentos';
import { rendimentos } from './rendimentos';

export const schemas = {
  ...bens,
  ...pagamentos,
  ...rendimentos,
};
