/*
 * Checks the `inventariante` of 2021, who is the one of 2018 without an address. The full record
 * and the `.properties` variant are made from the same reduced fields, so they accept the same
 * names.
 */
import { registro } from '../../../common/schemas/campos';
import { omitir, propriedades } from '../../../common/schemas/variante';
import type { Esquemas } from '../../../common/tipos';
import { inventariante2018 } from '../../2018/schemas/terceiros';

const inventariante = omitir(inventariante2018, 'endereco');

export const terceiros: Esquemas = {
  'inventariante-2021': registro(inventariante, { required: ['cpf', 'nome'] }),
  'inventariante.properties-2021': propriedades(inventariante),
};
