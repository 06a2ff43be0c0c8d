import { _, type Ajv, type Code, stringify } from 'ajv';
import standalone from 'ajv/dist/standalone/index.js';
import type { SourceCode } from 'ajv/dist/types';

import { criarValidador } from './common/validador/validador';
import { schemas } from './common/schemas';
import { esquemasPorExercicio } from './exercicios';
import { modulos } from './modulos';

type Valores = { value?: { ref: never; code?: unknown } }[];

/** Writes into the generated code how a page makes the checks of our keywords. */
function ligarPalavras({ scopeValues }: SourceCode, vistos = new Set<unknown>()): void {
  const valores = (prefixo: string) =>
    ([...(scopeValues[prefixo] ?? [])] as Valores).map(({ value }) => value!).filter(({ ref }) => !vistos.has(ref));
  for (const valor of valores('keyword')) {
    const [nome, ...outros] = (valor.ref as { chamada: unknown[] }).chamada.map(stringify);
    valor.code = outros.reduce((chamada, outro) => _`${chamada}, ${outro}`, _`Vigilo.verificacao(${nome}`);
    valor.code = _`${valor.code as Code})`;
  }
  for (const { ref } of [...valores('validate'), ...valores('root'), ...valores('wrapper')]) {
    vistos.add(ref);
    const { source, validate } = ref as { source?: SourceCode; validate?: { source: SourceCode } };
    ligarPalavras((source ?? validate?.source)!, vistos);
  }
}

/**
 * The scripts of rules by name: that of each exercise, and `comuns` for the schemas without a year. Pages run them as they are: a
 * strict one makes no code out of text, and a phone would take a second over it.
 */
export const codigos = (): Record<string, string> => ({
  comuns: compilar(Object.keys(schemas)),
  ...Object.fromEntries(Object.entries(esquemasPorExercicio).map(([ano, nomes]) => [ano, compilar(nomes)])),
});

/** Gathers errors in place. The validator copies the whole list for each faulty record: a second for 10,000 of them. */
const juntar = 'function juntar(erros, outros) { outros.forEach((erro) => erros.push(erro)); return erros; }';

/** The rules of these schemas, and of all that they refer to, as a module that exports a check under each name. */
function compilar(nomes: string[]): string {
  const validador: Ajv = criarValidador(modulos, { code: { source: true }, passContext: true });
  nomes.forEach((nome) => ligarPalavras(validador.getSchema(nome)!.source!));
  const codigo = standalone(validador, Object.fromEntries(nomes.map((nome) => [nome, nome])));
  return codigo.replaceAll('vErrors.concat(', 'juntar(vErrors, ') + juntar;
}
