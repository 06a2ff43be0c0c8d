import type { Ajv } from 'ajv';
import type { DataValidateFunction, DataValidationCxt } from 'ajv/dist/types';

import type { Contexto, Esquema, Formatos, Palavra, Registro } from './tipos';
import { caminhoDados } from './validador/caminho';

/** Registers every member of a formats table as a text format; a year's formats carry the year in their own names. */
export function loadFormatFromObject(modulo: { formats: Formatos }, validador: Ajv): void {
  Object.entries(modulo.formats).forEach(([nome, formato]) => validador.addFormat(nome, formato));
}

/** The form engine knows a form's record by the schema's `id`, which has no year. */
export const comId = (nome: string, esquema: Esquema): Esquema => ({ id: nome.replace(/-\d{4}$/, ''), ...esquema });

/** Registers a schema without compiling it. */
export function loadSchema(validador: Ajv, nome: string, esquema: Esquema): void {
  validador.addSchema(comId(nome, esquema), nome);
  // Errors name the record's schema, whether the validator inlines a reference or not. Those of the declaration itself
  // begin with "#", which tells the client to take the record from the data path.
  if (!nome.startsWith('declaracao')) {
    validador.schemas[nome]!.schemaPath = nome;
  }
}

/** A class for its getter: most checks never ask for the path, and there are many checks. */
class Local implements Contexto {
  readonly rootObject: Registro;
  readonly currentObject: Registro;
  readonly propertyName: string | number;
  private readonly ponteiro: string;

  constructor({ rootData, parentData, parentDataProperty, instancePath }: DataValidationCxt) {
    this.rootObject = rootData as Registro;
    // A part of a record that is checked alone stands in none.
    this.currentObject = parentData ?? {};
    this.propertyName = parentDataProperty;
    this.ponteiro = instancePath;
  }

  get dataPath(): string {
    return caminhoDados(this.ponteiro);
  }
}

/** The check of one value of a keyword, as the validator calls it. */
export function criarVerificacao(palavra: Palavra, valor: unknown, id?: string): DataValidateFunction {
  const verificar = palavra(valor, { id });
  const executar: DataValidateFunction = (dado, local) => {
    // What is no value at all is for the type rule to judge.
    const resultado = dado == null || verificar(dado, new Local(local!));
    if (typeof resultado === 'boolean') {
      return resultado;
    }
    executar.errors = resultado;
    return resultado.length === 0;
  };
  return executar;
}

/** Registers a custom keyword. */
export function loadKeyword(validador: Ajv, nome: string, palavra: Palavra): void {
  validador.addKeyword({
    keyword: nome,
    // After the standard keywords: by then the record's fields have the types that the schema asks for.
    post: true,
    // The build writes down from `chamada` how a page makes the same check.
    compile: (valor, { id }) =>
      Object.assign(criarVerificacao(palavra, valor, id), { chamada: [nome, valor, ...(id ? [id] : [])] }),
  });
}
