import { Ajv, type Options } from 'ajv';

import { loadFormatFromObject, loadKeyword, loadSchema } from '../load-functions';
import type { Esquemas, Formatos, Palavras } from '../tipos';
import { gerais } from './gerais';
import { definicaoSwitch } from './switch';
import { validatorOptions } from './validate';

/** What one folder of the bundle registers. */
export interface Modulo {
  formats: Formatos;
  schemas: Esquemas;
  keywords: Palavras;
}

/** The validator with everything that the modules bring. Nothing is compiled before its first use. */
export function criarValidador(modulos: Modulo[], opcoes: Options = {}): Ajv {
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
    ...opcoes,
  });
  // In our schemas `id` names the form's record; the validator takes it for a mistyped `$id`.
  validador.removeKeyword('id');
  validador.removeKeyword('uniqueItems');
  validador.addKeyword(definicaoSwitch);
  Object.entries(gerais).forEach(([nome, palavra]) => loadKeyword(validador, nome, palavra));
  for (const modulo of modulos) {
    loadFormatFromObject(modulo, validador);
    Object.entries(modulo.schemas).forEach(([nome, esquema]) => loadSchema(validador, nome, esquema));
    Object.entries(modulo.keywords).forEach(([nome, palavra]) => loadKeyword(validador, nome, palavra));
  }
  return validador;
}
