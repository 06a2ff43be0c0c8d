import type { Palavra, Registro } from '../../tipos';

const presente = (valor: unknown) => valor !== undefined && valor !== '';

/** One error for each named member that is (or isn't) there, at the member's own path and under the schema's `id`. */
const porMembro =
  (keyword: string, falha: (valor: unknown) => boolean): Palavra =>
  (nomes: string[], { id }) =>
  (registro, contexto) =>
    nomes
      .filter((nome) => falha((registro as Registro)[nome]))
      .map((nome) => ({
        keyword,
        data: { customDataPath: `${contexto.dataPath}.${nome}`, ...(id && { schemaPath: `${id}/${nome}` }) },
      }));

/** Unlike the standard `required`, names the field itself; false and 0 count as filled. */
export const requerido = porMembro('requerido', (valor) => !presente(valor));
export const proibido = porMembro('proibido', presente);

/** The field stands only when these fields beside it are filled. */
export const requiredFields: Palavra =
  (nomes: string[]) =>
  (_dado, { currentObject }) =>
    nomes.every((nome) => currentObject[nome]);
