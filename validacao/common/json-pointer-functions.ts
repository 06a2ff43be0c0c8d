import { itensCom } from './listas';
import type { Contexto, Registro } from './tipos';

/** Stands in a schema for a datum of the declaration: `./banco` is read in the record, `/exercicio` in the declaration. */
export interface Referencia {
  $data: string;
}

/** Stands for a member of the items of a list that match a filter, whose members may be references. */
export interface ReferenciaLista {
  collection: Referencia;
  filter: Registro;
  field?: string;
}

type Resolucao<T = unknown> = { allResolved: false; result?: undefined } | { allResolved: true; result: T };

const naoResolvido = { allResolved: false } as const;
const trechos = new Map<string, string[]>();

function separar(ponteiro: string): string[] {
  let partes = trechos.get(ponteiro);
  if (!partes) {
    partes = ponteiro
      .split('/')
      .slice(1)
      .map((parte) => parte.replace(/~1/g, '/').replace(/~0/g, '~'));
    trechos.set(ponteiro, partes);
  }
  return partes;
}

/** The datum that a JSON Pointer reaches in the object; undefined when it reaches nothing or is no pointer. */
export function lerPonteiro(ponteiro: string | undefined, objeto: unknown): unknown {
  if (ponteiro === undefined || (ponteiro !== '' && !ponteiro.startsWith('/'))) {
    return undefined;
  }
  return separar(ponteiro).reduce<unknown>(
    (alvo, parte) =>
      alvo !== null && typeof alvo === 'object' && Object.hasOwn(alvo, parte) ? (alvo as Registro)[parte] : undefined,
    objeto,
  );
}

type Alcance = Pick<Contexto, 'rootObject' | 'currentObject'>;

/** As `lerPonteiro`, in the record for a text that begins with ".", else in the declaration. An empty text reads nothing. */
function lerMisto(ponteiro: string | undefined, { rootObject, currentObject }: Alcance) {
  if (!ponteiro) {
    return undefined;
  }
  return ponteiro.startsWith('.') ? lerPonteiro(ponteiro.slice(1), currentObject) : lerPonteiro(ponteiro, rootObject);
}

export function resolveDataPath(referencia: Partial<Referencia> | undefined, contexto: Alcance): Resolucao {
  const result = typeof referencia?.$data === 'string' ? lerMisto(referencia.$data, contexto) : undefined;
  return result === undefined ? naoResolvido : { allResolved: true, result };
}

const ehReferencia = (valor: unknown): valor is Referencia =>
  valor !== null && typeof valor === 'object' && typeof (valor as Referencia).$data === 'string';

/** A copy whose references are replaced by their data. One that reaches nothing stays: as a filter it matches no record. */
export function resolveAllDataPaths(objeto: Registro | undefined, contexto: Alcance): Resolucao<Registro> {
  if (!objeto) {
    return naoResolvido;
  }
  const copiar = (valor: unknown) => (valor !== null && typeof valor === 'object' ? structuredClone(valor) : valor);
  const resolver = (valor: unknown) => (ehReferencia(valor) ? (resolveDataPath(valor, contexto).result ?? valor) : valor);
  return {
    allResolved: true,
    result: Object.fromEntries(Object.entries(objeto).map(([membro, valor]) => [membro, copiar(resolver(valor))])),
  };
}

const corresponde = (dado: unknown, esperado: unknown): boolean =>
  esperado !== null && typeof esperado === 'object'
    ? dado !== null &&
      typeof dado === 'object' &&
      Object.entries(esperado).every(([membro, valor]) => corresponde((dado as Registro)[membro], valor))
    : dado === esperado;

/** The records of a list whose members equal those of the filter. */
export function filtrar(lista: readonly Registro[], filtro: Registro): readonly Registro[] {
  const simples = Object.entries(filtro).find(([, valor]) => valor === null || typeof valor !== 'object');
  return (simples ? itensCom(lista, ...simples) : lista).filter((item) => corresponde(item, filtro));
}

/** The named member of the records that match: the value when one does, the list of values when several do. */
export function resolveDataRef({ collection, filter, field }: ReferenciaLista, contexto: Alcance): Resolucao {
  const lista = resolveDataPath(collection, contexto);
  const filtro = resolveAllDataPaths(filter, contexto);
  if (!Array.isArray(lista.result) || !filtro.allResolved) {
    return naoResolvido;
  }
  const valores = filtrar(lista.result, filtro.result).map((item) =>
    field ? field.split('.').reduce<unknown>((alvo, membro) => (alvo as Registro | undefined)?.[membro], item) : item,
  );
  return valores.length === 0 ? naoResolvido : { allResolved: true, result: valores.length === 1 ? valores[0] : valores };
}
