/*
 * Builds the `dependente` and `alimentando` records of 2022 by adding to the 2018 fields. The
 * first is a function of the year's values; the second is a finished schema whose rules are
 * extended afterwards.
 */
import { booleano, pessoa } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Esquema } from '../../../common/tipos';
import { campos2018 as alimentando, registroAlimentando } from '../../2018/schemas/alimentando';
import { campos2018 as dependente2018, registroDependente } from '../../2018/schemas/dependente';
import { email, telefone } from '../../2018/schemas/enderecos';
import type { EsquemasPorValores } from '../../exercicio';

const dependente = inserir(dependente2018, 'nitPisPasep', { inEnderecoTitular: booleano, celular: telefone, email });
/**
 * Read from the 2018 schema so that 52 can be added to a copy, with no second list to maintain.
 * The cast gives the values the type of strings.
 */
const codigos = dependente2018['codigo']['enum'] as string[];

/**
 * Tells whether the `alimentando` is the taxpayer's or a dependant's. With 'D' a rule below also
 * requires `idTerceiro`; with 'T' that rule stays silent.
 */
const alimentandoDe: Record<string, Esquema> = {
  alimentandoDo: {
    type: 'string',
    enum: ['T', 'D'],
    title: 'Alimentando do',
    options: [
      { label: 'Titular', value: 'T' },
      { label: 'Dependente', value: 'D' },
    ],
  },
  idTerceiro: { ...pessoa, title: 'Dependente' },
};

/**
 * Built apart because its `switch` is read again below: a new `switch` without the old cases would
 * drop the rules of 2018. The `!` there relies on the builder having set one; spreading undefined
 * into an array would throw at import.
 */
const registroBase = registroAlimentando(inserir(alimentando, 'dataNascimento', alimentandoDe));

export const terceiros: EsquemasPorValores = {
  'dependente-2022': (valores) =>
    registroDependente(
      { ...dependente, codigo: { ...dependente['codigo'], enum: [...codigos, '52'] } },
      ['codigo', 'cpf', 'nome', 'dataNascimento'],
      valores,
    ),
  'alimentando-2022': {
    ...registroBase,
    switch: [...registroBase.switch!, quando(com({ alimentandoDo: 'D' }), { required: ['idTerceiro'] })],
  },
};
