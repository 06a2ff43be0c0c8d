/*
 * Checks that the built rule scripts find the same errors as their sources. For each exercise it
 * spoils the sample declaration, validates it with the imported `validate`, then runs the scripts
 * from the development build, which must exist by then, in a context of their own and compares.
 */
import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import { expect, it } from 'vitest';

import type { Registro } from '../validacao/common/tipos';
import { exemplo, exercicios } from '../validacao/exemplos';
import { validate } from '../validacao/validate';

const pasta = new URL('../dist/desenvolvimento/validacao/', import.meta.url);

/** Shortens every text of the declaration, so that most rules have something to say. */
const estragar = (valor: unknown): unknown =>
  JSON.parse(JSON.stringify(valor), (nome, membro) =>
    typeof membro === 'string' && !['tipo', 'exercicio', 'codigo', 'id'].includes(nome) ? membro.slice(1) : membro,
  );

it.each(exercicios)('finds in %i with the built scripts what the rules find', (exercicio) => {
  // A new context has only the language's own globals, so `structuredClone` has to be handed in.
  const pagina = createContext({ structuredClone }) as Registro;
  ['index', exercicio].forEach((script) => runInContext(readFileSync(new URL(`${script}.js`, pasta), 'utf8'), pagina));
  const declaracao = estragar(exemplo(exercicio)) as object;
  const erros = validate(`declaracao-${exercicio}`, declaracao);
  // Two empty lists would agree too, and prove nothing.
  expect(erros!.length).toBeGreaterThan(50);
  // The round trip makes a copy that later calls can't alter, and turns both contexts' errors into
  // plain data that can be compared.
  const esperados = JSON.parse(JSON.stringify(erros));
  const achados = () => JSON.parse(JSON.stringify(pagina.validate(`declaracao-${exercicio}`, declaracao)));
  // Again: errors are gathered in lists that the rules keep.
  expect([achados(), achados()]).toEqual([esperados, esperados]);
});
