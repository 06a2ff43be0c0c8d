import type { ValidateFunction } from 'ajv';

import type { ErroValidacao } from '../tipos';
import { copiarDados } from './copiar-dados';
import { traduzirErros } from './erros';

export const validatorOptions = { allErrors: true, v5: true, $data: true, coerceTypes: true };

/** Checks data against the schema of that registered name: the errors, in the order found, or nothing when there are none. */
type Validate = (nome: string, dados: object) => ErroValidacao[] | undefined;

export const criarValidate =
  (regras: (nome: string) => ValidateFunction | undefined): Validate =>
  (nome, dados) => {
    const verificar = regras(nome);
    if (!verificar) {
      throw new Error(`can't resolve reference ${nome}`);
    }
    verificar(copiarDados(dados));
    return traduzirErros(verificar.errors ?? []);
  };
