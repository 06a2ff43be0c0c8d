import type { Esquemas } from '../../../common/tipos';
import { codigos2018 } from '../../2018/schemas/codigos-isento';
import { registroComLimite } from '../../2018/schemas/rendimento-isento';

export const codigosIsento2020 = { ...codigos2018, todos: [...codigos2018.todos, '98', '99'] };

export const rendimentos: Esquemas = {
  'rendimentoIsento-2020': registroComLimite(codigosIsento2020),
  'rendimentoRRA-2020': {},
};
