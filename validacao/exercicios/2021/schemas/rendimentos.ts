/*
 * Builds the 2021 schemas of exempt and of exclusively taxed income. `registroIsento` is also the
 * builder for later years: the caller brings fields and codes, the year's values bring the limits,
 * and `casos` adds rules. Codes other than `parcelaIsenta` need a `valor` above zero; that one
 * needs either `valor` or the 13th salary above zero and holds the first to the yearly limit, the
 * second to the monthly one. `valor` is rebuilt from `moeda` and keeps just its `showWhen`, so
 * `campos` has to contain it.
 */
import { moeda, registro } from '../../../common/schemas/campos';
import { com, quando, sem } from '../../../common/schemas/condicoes';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Caso, Esquema } from '../../../common/tipos';
import type { CodigosIsento } from '../../2018/schemas/codigos-isento';
import { camposIsento, parcelaIsenta, regrasIsento } from '../../2018/schemas/rendimento-isento';
import { camposTribExclusiva, codigos2018, registroTribExclusiva } from '../../2018/schemas/rendimento-trib-exclusiva';
import { codigosIsento2020 } from '../../2020/schemas/rendimentos';
import type { ValoresExercicio } from '../../2018/valores';
import type { EsquemasPorValores } from '../../exercicio';

/**
 * 22 extends the list of 2020, while `decimoTerceiro` is set whole: codes 10 and 11, whatever
 * stood there before.
 */
export const codigosIsento2021: CodigosIsento = {
  ...codigosIsento2020,
  todos: [...codigosIsento2020.todos, '22'],
  decimoTerceiro: ['10', '11'],
};

/** Code 05 came with variable income. */
export const camposTribExclusiva2021 = camposTribExclusiva([...codigos2018, '05']);

/**
 * Of the exempt part of a pension there may be only the 13th salary. The page splits off what passes the limits before it saves: a
 * record above them has come in some other way.
 */
export const registroIsento = (
  campos: Record<string, Esquema>,
  codigos: CodigosIsento,
  valores: ValoresExercicio,
  casos: Caso[] = [],
): Esquema =>
  registro(
    { ...campos, valor: { ...moeda, showWhen: campos['valor']['showWhen'] } },
    {
      required: ['tipo', 'codigo', 'rendimentoDe'],
      switch: [
        ...regrasIsento(codigos, valores),
        ...casos,
        quando(sem({ codigo: parcelaIsenta }), { required: ['valor'], properties: { valor: acimaDeZero } }),
        quando(com({ codigo: parcelaIsenta }), {
          peloMenosUmValorMonetarioMaiorQueZero: {
            customDataPath: 'rendimentoIsento/properties/valor/peloMenosUmValorMonetarioMaiorQueZero',
            campos: ['valor', 'decimoTerceiroSalario'],
          },
          properties: {
            valor: { valorMonetarioMaiorQueLimiteAnual: { valor: valores.limiteAnualParcelaIsenta, soAjusteAnual: true } },
            decimoTerceiroSalario: { decimoTerceiroIsentoMaiorQueLimite: { valor: valores.limiteMensalParcelaIsenta } },
          },
        }),
      ],
    },
  );

/**
 * The same code lists go to the fields and to the rules; with different ones, a code could be
 * offered that the conditions do not know. The second schema needs no values and is built once, at
 * import.
 */
export const rendimentos: EsquemasPorValores = {
  'rendimentoIsento-2021': (valores) => registroIsento(camposIsento(codigosIsento2021), codigosIsento2021, valores),
  'rendimentoTribExclusiva-2021': registroTribExclusiva(camposTribExclusiva2021),
};
