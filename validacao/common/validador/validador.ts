import { Ajv } from 'ajv';

import { loadFormatFromObject, loadKeyword, loadSchema } from '../load-functions';
import type { ErroValidacao, Esquemas, Formatos, Palavras } from '../tipos';
import { traduzirErros } from './erros';
import { uniqueItems } from './itens-unicos';
import { patternRequired, prohibited } from './presenca';
import { removeEmptyStrings } from './remove-empty-strings';
import { definicaoSwitch } from './switch';

/** What one folder of the bundle registers. */
export interface Modulo {
  formats: Formatos;
  schemas: Esquemas;
  keywords: Palavras;
}

export const validatorOptions = { allErrors: true, v5: true, $data: true, coerceTypes: true };

/** The one validator, holding everything that the modules bring. Nothing is compiled before its first use. */
export function criarValidador(modulos: Modulo[]): Ajv {
  const { allErrors, $data, coerceTypes } = validatorOptions;
  const validador = new Ajv({
    allErrors,
    $data,
    coerceTypes,
    strict: false,
    validateSchema: false,
    // Halves the time to compile; checks run no slower.
    code: { optimize: false },
    // A record's rules are compiled once, not again in each exercise that refers to them.
    inlineRefs: false,
  });
  // In our schemas `id` names the form's record; the validator takes it for a mistyped `$id`.
  validador.removeKeyword('id');
  validador.removeKeyword('uniqueItems');
  validador.addKeyword(definicaoSwitch);
  Object.entries({ prohibited, patternRequired, uniqueItems }).forEach(([nome, palavra]) =>
    loadKeyword(validador, nome, palavra),
  );
  for (const modulo of modulos) {
    loadFormatFromObject(modulo, validador);
    Object.entries(modulo.schemas).forEach(([nome, esquema]) => loadSchema(validador, nome, esquema));
    Object.entries(modulo.keywords).forEach(([nome, palavra]) => loadKeyword(validador, nome, palavra));
  }
  return validador;
}

/** Checks data against the schema of that registered name: the errors, in the order found, or nothing when there are none. */
export type Validate = (nome: string, dados: object) => ErroValidacao[] | undefined;

export const criarValidate =
  (validador: Ajv): Validate =>
  (nome, dados) => {
    const verificar = validador.getSchema(nome);
    if (!verificar) {
      throw new Error(`can't resolve reference ${nome}`);
    }
    verificar(removeEmptyStrings(dados));
    return traduzirErros(verificar.errors ?? []);
  };
