/*
 * Gathers the identifier keywords into one table; the CPF and CNPJ checks are each registered
 * under two names for the same function.
 */
import type { Palavras } from '../../tipos';
import * as bens from './bens';
import { validarDvContaBancaria } from './conta-bancaria';
import { cpfDeOutraPessoa, validarCNPJ, validarCPF } from './cpf-cnpj';
import * as trabalhoEEleitor from './trabalho-e-eleitor';

export const identificadores: Palavras = {
  validarCPF,
  cpfValido: validarCPF,
  validarCNPJ,
  cnpjValido: validarCNPJ,
  cpfDeOutraPessoa,
  ...trabalhoEEleitor,
  ...bens,
  validarDvContaBancaria,
};
