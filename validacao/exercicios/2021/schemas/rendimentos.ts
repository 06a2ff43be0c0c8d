import { registro } from '../../../common/schemas/campos';
import type { Esquemas } from '../../../common/tipos';
import type { CodigosIsento } from '../../2018/schemas/codigos-isento';
import { camposIsento, regrasIsento } from '../../2018/schemas/rendimento-isento';
import { registroRRA } from '../../2018/schemas/rendimento-rra';
import { camposTribExclusiva, codigos2018, registroTribExclusiva } from '../../2018/schemas/rendimento-trib-exclusiva';
import { camposRRA, codigosIsento2020 } from '../../2020/schemas/rendimentos';
import { valores2021 } from '../valores';

export const codigosIsento2021: CodigosIsento = {
  ...codigosIsento2020,
  todos: [...codigosIsento2020.todos, '22'],
  decimoTerceiro: ['10', '11'],
};

/** Code 05 came with variable income. */
export const camposTribExclusiva2021 = camposTribExclusiva([...codigos2018, '05']);

export const rendimentos: Esquemas = {
  'rendimentoIsento-2021': registro(camposIsento(codigosIsento2021), {
    required: ['tipo', 'codigo', 'rendimentoDe', 'valor'],
    switch: regrasIsento(codigosIsento2021),
  }),
  'rendimentoRRA-2021': registroRRA(camposRRA(valores2021)),
  'rendimentoTribExclusiva-2021': registroTribExclusiva(camposTribExclusiva2021),
};
