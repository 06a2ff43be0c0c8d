import { Recusa } from '../recusa';
import type { Esquema, Regras } from '../regras';
import type { Registro } from './declaracao';
import { PROFUNDIDADE } from './fichas';

/** What the back end computes, or keeps beside the records. */
const SEM_REGISTROS = /^(declaracao|resumo|indicadores)-/;

const tiposPorRegras = new WeakMap<Regras, Map<string, string | undefined>>();

/** Every member that a record can have, with its type. A name means the same in all of them. */
function tiposDosCampos(regras: Regras): Map<string, string | undefined> {
  let tipos = tiposPorRegras.get(regras);
  if (!tipos) {
    const { esquemas } = regras;
    const achados = new Map<string, string | undefined>();
    const juntar = ({ properties, patternProperties, items }: Esquema): void => {
      for (const [nome, esquema] of Object.entries({ ...properties, ...patternProperties })) {
        const campo = nome.replace(/^\^|\$$/g, '');
        achados.set(campo, esquema.type ?? esquemas[esquema.$ref ?? '']?.type ?? achados.get(campo));
        juntar(esquema);
      }
      if (items) {
        juntar(items);
      }
    };
    Object.entries(esquemas).forEach(([nome, esquema]) => !SEM_REGISTROS.test(nome) && juntar(esquema));
    tiposPorRegras.set(regras, (tipos = achados));
  }
  return tipos;
}

function tipoDe(valor: unknown): string {
  return Array.isArray(valor) ? 'array' : typeof valor === 'number' ? 'integer' : typeof valor;
}

/** A number where the client expects a text, or a text in place of a list, would keep the declaration from opening ever again. */
export function conferirTipos(regras: Regras, registro: unknown, niveis = PROFUNDIDADE): void {
  if (typeof registro !== 'object' || registro === null || niveis === 0) {
    return;
  }
  for (const [nome, valor] of Object.entries(registro)) {
    const esperado = tiposDosCampos(regras).get(nome);
    const tipo = tipoDe(valor);
    // Digits that were typed are still a text.
    const admitidos = esperado === 'integer' ? ['integer', 'string'] : [esperado ?? tipo];
    if (valor !== null && valor !== '' && !admitidos.includes(tipo)) {
      throw new Recusa(400, `O valor informado em "${nome}" não tem o formato esperado`);
    }
    [valor].flat().forEach((item) => conferirTipos(regras, item, niveis - 1));
  }
}

/** What another program keeps in a record for itself: no page has it to send it back. */
export const camposAlheios = (regras: Regras, registro: Registro = {}): Registro =>
  Object.fromEntries(Object.entries(registro).filter(([nome]) => !tiposDosCampos(regras).has(nome)));
