/*
 * Collects the schemas of the other people in a declaration. The spouse and the administrator of
 * an estate start from the same base and each gain one field.
 */
import { oculto, registro, texto } from '../../../common/schemas/campos';
import { inserir, propriedades } from '../../../common/schemas/variante';
import type { EsquemasPorValores } from '../../exercicio';
import { alimentando } from './alimentando';
import { dependente } from './dependente';
import { pessoaUnica } from './pessoas';

/**
 * Only the spouse carries this hash, and it is hidden.
 */
const conjuge = inserir(pessoaUnica('Conjuge'), 'anoObito', { hashDataNascimento: oculto(texto()) });

/**
 * Exported so that the same fields can be built on elsewhere.
 */
export const inventariante2018 = inserir(pessoaUnica('Inventariante'), 'cpf', {
  endereco: { ...texto(70), title: 'Endereço' },
});

/**
 * A spouse needs only a name, an `inventariante` also a CPF.
 */
export const terceiros: EsquemasPorValores = {
  ...dependente,
  ...alimentando,
  'conjuge-2018': registro(conjuge, { required: ['nome'] }),
  'conjuge.properties-2018': propriedades(conjuge),
  'inventariante-2018': registro(inventariante2018, { required: ['cpf', 'nome'] }),
  'inventariante.properties-2018': propriedades(inventariante2018),
};
