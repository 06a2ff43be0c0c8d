/*
 * Moves alimony from taxable to exempt income in 2023. Code 28 joins the exempt codes and, through
 * an extra case handed to `registroIsento`, demands a payer in `cpf` format. Code 04 is refused in
 * income from a person.
 */
import { com, quando } from '../../../common/schemas/condicoes';
import type { Esquema } from '../../../common/tipos';
import type { CodigosIsento } from '../../2018/schemas/codigos-isento';
import { pagador } from '../../2018/schemas/fonte-pagadora';
import { camposIsento } from '../../2018/schemas/rendimento-isento';
import { registroPF } from '../../2018/schemas/rendimento-pf';
import type { ValoresExercicio } from '../../2018/valores';
import { registroIsento } from '../../2021/schemas/rendimentos';
import { codigosIsento2022, comBem } from '../../2022/schemas/rendimentos';
import type { EsquemasPorValores } from '../../exercicio';

/** Alimony became exempt; its payer is a person. */
const pensaoAlimenticia = '28';

/**
 * 28 is added to copies of four lists, so the codes of 2022 stay untouched. `rotulo.cpf` is set
 * instead: it holds 28 and nothing inherited.
 */
const codigos: CodigosIsento = {
  ...codigosIsento2022,
  todos: [...codigosIsento2022.todos, pensaoAlimenticia],
  valor: [...codigosIsento2022.valor, pensaoAlimenticia],
  pagador: [...codigosIsento2022.pagador, pensaoAlimenticia],
  pagadorOutraPessoa: [...codigosIsento2022.pagadorOutraPessoa, pensaoAlimenticia],
  rotulo: { ...codigosIsento2022.rotulo, cpf: [pensaoAlimenticia] },
};

/** The code of alimony as taxable income from a person. */
const pensaoTributavel = '04';

function rendimentoPF(valores: ValoresExercicio): Esquema {
  // Takes `properties` apart so that one field can be replaced without altering what the builder
  // returned.
  const { properties, ...registro } = registroPF(valores);
  // The inherited checks stay, and `not` refuses '04' even where an inherited list still allows
  // it.
  const codigoOcorrencia = { ...properties!['codigoOcorrencia'], not: { const: pensaoTributavel } };
  // The new field follows the spread, or the old definition would win.
  return { ...registro, properties: { ...properties, codigoOcorrencia } };
}

export const rendimentos: EsquemasPorValores = {
  'rendimentoIsento-2023': (valores) =>
    registroIsento(comBem(camposIsento(codigos)), codigos, valores, [
      quando(com({ codigo: pensaoAlimenticia }), pagador({ format: 'cpf' })),
    ]),
  'rendimentoPF-2023': rendimentoPF,
};
