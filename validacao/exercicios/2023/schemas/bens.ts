import { booleano, texto } from '../../../common/schemas/campos';
import { inserir } from '../../../common/schemas/variante';
import type { Esquemas } from '../../../common/tipos';
import { campos2022, registroBem } from '../../2022/schemas/bens';

/** Some assets are traded at the stock exchange. */
export const bens: Esquemas = {
  'bemDireito-2023': registroBem(
    inserir(campos2022, 'paisLocalizacao', { negociadosEmBolsa: booleano, codigoDeNegociacao: texto(20) }),
  ),
};
