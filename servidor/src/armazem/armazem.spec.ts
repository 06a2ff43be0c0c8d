import { mkdtemp, readdir, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';

import { afterEach, beforeEach, expect, test } from 'vitest';

import { Armazem } from './armazem';

let pasta: string;
let armazem: Armazem;

beforeEach(async () => {
  pasta = await mkdtemp(`${tmpdir()}/armazem-`);
  armazem = new Armazem(pasta);
});
afterEach(() => rm(pasta, { recursive: true }));

test('fifty writers at once lose nothing, and leave no other file behind', async () => {
  await Promise.all(
    Array.from({ length: 50 }, () =>
      armazem.alterarNomeado('contagem', { total: 0 }, async (documento) => {
        const { total } = documento;
        await new Promise((resolve) => setTimeout(resolve, 1));
        documento.total = total + 1;
      }),
    ),
  );
  expect(await new Armazem(pasta).lerNomeado('contagem')).toEqual({ total: 50 });
  expect(await readdir(`${pasta}/nomeados`)).toEqual(['contagem.json']);
});

test('a change that fails writes nothing and holds up nobody', async () => {
  await armazem.alterarExercicio('12345678909', 2023, (documento) => void (documento.situacao = 1));
  const falha = armazem.alterarExercicio('12345678909', 2023, (documento) => {
    documento.situacao = 9;
    throw new Error('não');
  });
  const seguinte = armazem.alterarExercicio('12345678909', 2023, (documento) => documento.situacao);
  await expect(falha).rejects.toThrow('não');
  expect(await seguinte).toBe(1);
});

test('lists the exercises of one taxpayer, newest first', async () => {
  for (const [cpf, exercicio] of [
    ['12345678909', 2021],
    ['12345678909', 2023],
    ['98765432100', 2022],
  ] as const) {
    await armazem.alterarExercicio(cpf, exercicio, () => undefined);
  }
  expect((await armazem.listarExercicios('12345678909')).map(({ exercicio }) => exercicio)).toEqual([2023, 2021]);
});

test('no name leads out of the folder', async () => {
  for (const nome of ['../fora', 'a/b', '', '..', 'a.json']) {
    expect(() => armazem.lerNomeado(nome)).toThrow(RangeError);
  }
});
