/*
 * Gathers the payment keywords into one table. Two of them come from the same factory, whose
 * arguments are not values but the names of the schema parameters that hold the list of codes and
 * the reference to the look-up's answer.
 */
import type { Palavras } from '../../tipos';
import {
  entidadeReconhecida,
  validarCpfBeneficiarioIgualCpfDependenteOuAlimentando,
  validarCpfBeneficiarioIgualCpfTitular,
  validarObrigatoriedadeCpfCnpjBeneficiario,
} from './beneficiario';
import { validarObrigatoriedadeIdTerceiro, validarParcelaDedutivelMaiorQueValorPago } from './pagamento';

export const pagamentos: Palavras = {
  codigoPrevidenciaCnpjFapi: entidadeReconhecida('codigosFapi', 'isValidFapi'),
  codigoPrevidenciaCnpjFunpresp: entidadeReconhecida('codigosFunpresp', 'isValidFunpresp'),
  validarObrigatoriedadeIdTerceiro,
  validarParcelaDedutivelMaiorQueValorPago,
  validarObrigatoriedadeCpfCnpjBeneficiario,
  validarCpfBeneficiarioIgualCpfTitular,
  validarCpfBeneficiarioIgualCpfDependenteOuAlimentando,
};
