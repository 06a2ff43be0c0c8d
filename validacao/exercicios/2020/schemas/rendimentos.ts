/*
 * Builds the 2020 schemas of exempt income and of RRA income as functions of the year's values, so
 * the age and amount limits are filled in when a schema is built. `camposRRA` takes the 2018
 * fields and inserts the exempt part and the taxable value at `impostoDevidoRRA`. The age check
 * reads `/exercicio` and `/dataNascimento` from the root of the checked data, not from the income
 * record.
 */
import { moeda } from '../../../common/schemas/campos';
import { inserir } from '../../../common/schemas/variante';
import type { Esquema } from '../../../common/tipos';
import type { ValoresExercicio } from '../../2018/valores';
import { codigos2018 } from '../../2018/schemas/codigos-isento';
import { registroComLimite } from '../../2018/schemas/rendimento-isento';
import { campos2018 as rra, registroRRA } from '../../2018/schemas/rendimento-rra';
import type { EsquemasPorValores } from '../../exercicio';

export const codigosIsento2020 = { ...codigos2018, todos: [...codigos2018.todos, '98', '99'] };

/** The exempt part for people of 65 and more, and what is left to tax. */
export const camposRRA = ({
  idadeParcelaIsenta,
  limiteAnualParcelaIsenta,
  limiteMensalParcelaIsenta,
}: ValoresExercicio): Record<string, Esquema> =>
  inserir(rra, 'impostoDevidoRRA', {
    parcelaIsenta: {
      ...moeda,
      validarIdadeParcelaIsenta65Anos: {
        idade: idadeParcelaIsenta,
        exercicio: { $data: '/exercicio' },
        dataNascimento: { $data: '/dataNascimento' },
      },
      valorMonetarioMaiorQueLimiteAnual: { valor: limiteAnualParcelaIsenta },
      validarValorMensalParcelaIsenta65: { valor: limiteMensalParcelaIsenta },
    },
    valorTributavel: moeda,
  });

export const rendimentos: EsquemasPorValores = {
  'rendimentoIsento-2020': (valores) => registroComLimite(codigosIsento2020, valores),
  'rendimentoRRA-2020': (valores) => registroRRA(camposRRA(valores)),
};
