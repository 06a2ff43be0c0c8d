import { campos2018 as alimentando, registroAlimentando } from '../../2018/schemas/alimentando';
import { campos2018 as dependente, registroDependente } from '../../2018/schemas/dependente';
import type { EsquemasPorValores } from '../../exercicio';

/** From this year on dependants of every age need a CPF, and so do alimony recipients who live in Brazil. */
export const terceiros: EsquemasPorValores = {
  'alimentando-2019': registroAlimentando(alimentando),
  'dependente-2019': (valores) => registroDependente(dependente, ['codigo', 'cpf', 'nome', 'dataNascimento'], valores),
};
