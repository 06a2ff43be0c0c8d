import type { Esquema } from '../tipos';
import { somente } from './campos';

type Campos = Record<string, Esquema>;

/** The fields with others put after the named one: their order is the order in which pendências are listed. */
export function inserir(campos: Campos, depoisDe: string, novos: Campos): Campos {
  const entradas = Object.entries(campos);
  const lugar = entradas.findIndex(([nome]) => nome === depoisDe) + 1;
  return Object.fromEntries([...entradas.slice(0, lugar), ...Object.entries(novos), ...entradas.slice(lugar)]);
}

export const omitir = (campos: Campos, ...nomes: string[]): Campos =>
  Object.fromEntries(Object.entries(campos).filter(([nome]) => !nomes.includes(nome)));

/** The names of a record's members, for the schema that lists them; those that only the client keeps are not among them. */
export const propriedades = (campos: Campos, ...fora: string[]): Esquema =>
  somente(...Object.keys(omitir(campos, 'campoEscondido', 'dataAtualizacao', ...fora)));
