import type { Palavras } from '../../tipos';
import { validarNITsIguais } from './nits-iguais';
import {
  validarObrigatoriedadeNitPisPasepIdentificacao,
  validarObrigatoriedadeRecibo,
  validarObrigatoriedadeRegistroProfissional,
} from './obrigatoriedades';

/** Rules that stand on the declaration itself. */
export const declaracao: Palavras = {
  validarObrigatoriedadeRegistroProfissional,
  validarObrigatoriedadeNitPisPasepIdentificacao,
  validarObrigatoriedadeRecibo,
  validarNITsIguais,
};
