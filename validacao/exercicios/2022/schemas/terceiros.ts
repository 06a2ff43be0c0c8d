import { booleano, pessoa } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { campos2018 as alimentando, registroAlimentando } from '../../2018/schemas/alimentando';
import { campos2018 as dependente2018, registroDependente } from '../../2018/schemas/dependente';
import { email, telefone } from '../../2018/schemas/enderecos';
import type { ValoresExercicio } from '../../2018/valores';
import { valores2021 } from '../../2021/valores';

const dependente = inserir(dependente2018, 'nitPisPasep', { inEnderecoTitular: booleano, celular: telefone, email });
const codigos = dependente2018['codigo']['enum'] as string[];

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

const registroBase = registroAlimentando(inserir(alimentando, 'dataNascimento', alimentandoDe));

export const dependente2022 = (valores: ValoresExercicio): Esquema =>
  registroDependente(
    { ...dependente, codigo: { ...dependente['codigo'], enum: [...codigos, '52'] } },
    ['codigo', 'cpf', 'nome', 'dataNascimento'],
    valores,
  );

export const terceiros: Esquemas = {
  'dependente-2022': dependente2022(valores2021),
  'alimentando-2022': {
    ...registroBase,
    switch: [...registroBase.switch!, quando(com({ alimentandoDo: 'D' }), { required: ['idTerceiro'] })],
  },
};
