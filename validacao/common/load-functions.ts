import type { Ajv } from 'ajv';

import type { Esquema, Formatos, Palavra } from './tipos';
import { caminhoDados } from './validador/caminho';

/** Registers every member of a formats table as a text format; a year's formats carry the year in their own names. */
export function loadFormatFromObject(modulo: { formats: Formatos }, validador: Ajv): void {
  Object.entries(modulo.formats).forEach(([nome, formato]) => validador.addFormat(nome, formato));
}

/** Registers a schema without compiling it. The form engine knows a form's record by the schema's `id`, which has no year. */
export function loadSchema(validador: Ajv, nome: string, esquema: Esquema): void {
  validador.addSchema({ id: nome.replace(/-\d{4}$/, ''), ...esquema }, nome);
  // Errors name the record's schema, whether the validator inlines a reference or not. Those of the declaration itself
  // begin with "#", which tells the client to take the record from the data path.
  if (!nome.startsWith('declaracao')) {
    validador.schemas[nome]!.schemaPath = nome;
  }
}

/** Registers a custom keyword whose compile step is the given function. */
export function loadKeyword(validador: Ajv, nome: string, palavra: Palavra): void {
  validador.addKeyword({
    keyword: nome,
    // After the standard keywords: by then the record's fields have the types that the schema asks for.
    post: true,
    compile(valor, esquemaPai) {
      const verificar = palavra(valor, esquemaPai);
      const executar: { (...argumentos: unknown[]): boolean; errors?: unknown } = (dado, local) => {
        // What is no value at all is for the type rule to judge.
        if (dado == null) {
          return true;
        }
        const { instancePath, parentData, parentDataProperty, rootData } = local as Record<string, never>;
        const resultado = verificar(dado, {
          rootObject: rootData,
          currentObject: parentData,
          propertyName: parentDataProperty,
          get dataPath() {
            return caminhoDados(instancePath);
          },
        });
        if (typeof resultado === 'boolean') {
          return resultado;
        }
        executar.errors = resultado;
        return resultado.length === 0;
      };
      return executar as never;
    },
  });
}
