import { moeda, texto } from '../../../common/schemas/campos';
import { inserir } from '../../../common/schemas/variante';
import type { Esquema, Esquemas } from '../../../common/tipos';
import type { CodigosIsento } from '../../2018/schemas/codigos-isento';
import { camposIsento } from '../../2018/schemas/rendimento-isento';
import { registroRRA } from '../../2018/schemas/rendimento-rra';
import { registroTribExclusiva } from '../../2018/schemas/rendimento-trib-exclusiva';
import type { ValoresExercicio } from '../../2018/valores';
import { camposRRA } from '../../2020/schemas/rendimentos';
import { camposTribExclusiva2021, codigosIsento2021, registroIsento } from '../../2021/schemas/rendimentos';
import { valores2021 } from '../../2021/valores';

/** 99 takes the place of 26. The back end alone writes 27, 88 and 89. */
export const codigosIsento2022: CodigosIsento = {
  ...codigosIsento2021,
  todos: [...codigosIsento2021.todos, '15', '27', '88', '89'],
  valor: [...codigosIsento2021.valor, '15', '99'],
  outros: ['26', '99'],
};

/** Income may belong to an asset, whose key it carries. */
export const comBem = (campos: Record<string, Esquema>) => inserir(campos, 'isMia', { chaveBem: texto() });

export const rendimentoRRA2022 = (valores: ValoresExercicio): Esquema =>
  registroRRA(inserir(camposRRA(valores), 'valorTributavel', { valorAcaoJudicial: moeda }));

export const rendimentos: Esquemas = {
  'rendimentoIsento-2022': registroIsento(comBem(camposIsento(codigosIsento2022)), codigosIsento2022, valores2021),
  'rendimentoRRA-2022': rendimentoRRA2022(valores2021),
  'rendimentoTribExclusiva-2022': registroTribExclusiva(comBem(camposTribExclusiva2021)),
};
