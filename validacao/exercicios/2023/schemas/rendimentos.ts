import { moeda, registro } from '../../../common/schemas/campos';
import { com, quando, sem } from '../../../common/schemas/condicoes';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Esquemas } from '../../../common/tipos';
import type { CodigosIsento } from '../../2018/schemas/codigos-isento';
import { pagador } from '../../2018/schemas/fonte-pagadora';
import { camposIsento, parcelaIsenta, regrasIsento } from '../../2018/schemas/rendimento-isento';
import { codigosIsento2022, comBem } from '../../2022/schemas/rendimentos';

/** Alimony became exempt; its payer is a person. */
const pensaoAlimenticia = '28';

const codigos: CodigosIsento = {
  ...codigosIsento2022,
  todos: [...codigosIsento2022.todos, pensaoAlimenticia],
  valor: [...codigosIsento2022.valor, pensaoAlimenticia],
  pagador: [...codigosIsento2022.pagador, pensaoAlimenticia],
  rotulo: { ...codigosIsento2022.rotulo, cpf: [pensaoAlimenticia] },
};

const campos = comBem(camposIsento(codigos));

export const rendimentos: Esquemas = {
  'rendimentoIsento-2023': registro(
    { ...campos, valor: { ...moeda, showWhen: campos['valor']['showWhen'] } },
    {
      required: ['tipo', 'codigo', 'rendimentoDe'],
      switch: [
        ...regrasIsento(codigos),
        quando(com({ codigo: pensaoAlimenticia }), pagador({ format: 'cpf' })),
        // Of the exempt part of a pension there may be only the 13th salary. The page refuses a record without both.
        quando(sem({ codigo: parcelaIsenta }), {
          required: ['valor'],
          properties: { valor: acimaDeZero },
        }),
      ],
    },
  ),
};
