import type { ErrorObject } from 'ajv';

import type { ErroPalavra, ErroValidacao } from '../tipos';
import { caminhoDados } from './caminho';

/** The validator adds these around the errors of the schema that refused the data: they say nothing more and name no field. */
const envoltorios = new Set(['if', 'anyOf']);

/** A prohibited member's error names the record's schema and the field, like every error of a field. */
function caminhoEsquema({ keyword, schemaPath, params }: Pick<ErrorObject, 'keyword' | 'schemaPath' | 'params'>): string {
  return keyword === 'prohibited'
    ? `${schemaPath.split('/')[0]}/properties/${params['prohibitedProperty']}/prohibited`
    : schemaPath;
}

/** The validator's errors in the form that the client reads; nothing when none is left. */
export function traduzirErros(erros: readonly ErrorObject[]): ErroValidacao[] | undefined {
  const traduzidos = erros
    .filter(({ keyword }) => !envoltorios.has(keyword))
    .map(({ instancePath, ...erro }) => ({
      ...(erro as ErroPalavra),
      params: erro.params ?? {},
      dataPath: (erro as ErroPalavra).dataPath ?? caminhoDados(instancePath),
      schemaPath: caminhoEsquema(erro),
    }));
  return traduzidos.length > 0 ? traduzidos : undefined;
}
