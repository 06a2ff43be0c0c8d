import { moeda, texto } from '../../../common/schemas/campos';
import { inserir } from '../../../common/schemas/variante';
import type { Esquema } from '../../../common/tipos';
import type { CodigosIsento } from '../../2018/schemas/codigos-isento';
import { camposIsento } from '../../2018/schemas/rendimento-isento';
import { registroRRA } from '../../2018/schemas/rendimento-rra';
import { registroTribExclusiva } from '../../2018/schemas/rendimento-trib-exclusiva';
import { camposRRA } from '../../2020/schemas/rendimentos';
import { camposTribExclusiva2021, codigosIsento2021, registroIsento } from '../../2021/schemas/rendimentos';
import type { EsquemasPorValores } from '../../exercicio';

/** 99 takes the place of 26. The back end alone writes 27, 88 and 89. */
export const codigosIsento2022: CodigosIsento = {
  ...codigosIsento2021,
  todos: [...codigosIsento2021.todos, '15', '27', '88', '89'],
  valor: [...codigosIsento2021.valor, '15', '99'],
  outros: ['26', '99'],
};

/** Income may belong to an asset, whose key it carries. */
export const comBem = (campos: Record<string, Esquema>) => inserir(campos, 'isMia', { chaveBem: texto() });

/**
 * `camposRRA` has to run before `inserir`: `valorTributavel`, at which the new field is inserted,
 * is itself added there.
 */
export const rendimentos: EsquemasPorValores = {
  'rendimentoIsento-2022': (valores) => registroIsento(comBem(camposIsento(codigosIsento2022)), codigosIsento2022, valores),
  'rendimentoRRA-2022': (valores) => registroRRA(inserir(camposRRA(valores), 'valorTributavel', { valorAcaoJudicial: moeda })),
  'rendimentoTribExclusiva-2022': registroTribExclusiva(comBem(camposTribExclusiva2021)),
};
