/*
 * Tries the store on real files, in a new temporary folder for each test, so that a test can
 * damage or inspect them directly. Covered are changes that wait for each other, a change that
 * throws, files that hold no document, and names that would lead elsewhere.
 */
import { mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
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
        // The pause lies between reading and writing. Without the queue, several writers would
        // start from the same total and the sum would stay below 50.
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
  // Queued before the failure is awaited. It reads the file anew and so finds 1, not the 9 that
  // was only set in memory.
  const seguinte = armazem.alterarExercicio('12345678909', 2023, (documento) => documento.situacao);
  await expect(falha).rejects.toThrow('não');
  expect(await seguinte).toBe(1);
});

test('a damaged document is told, and never written over; what a kill has left is cleared away', async () => {
  const arquivo = `${pasta}/declaracoes/12345678909-2023.json`;
  await armazem.alterarExercicio('12345678909', 2023, () => undefined);
  // Each of these parses as JSON but has the wrong shape; the text cut off further down fails in
  // parsing already. Both count as damaged.
  for (const estranho of ['[]', '"x"', '{"entregas":[{}]}', '{"emPreenchimento":"x"}']) {
    await writeFile(arquivo, estranho);
    expect(await armazem.consultarExercicio('12345678909', 2023)).toMatchObject({ danificado: true });
  }
  await writeFile(arquivo, '{"cpf":"123');
  // Doesn't end in `.json`, which is how `removerSobras` tells a leftover from a document.
  await writeFile(`${arquivo}.copia`, '');
  await expect(armazem.alterarExercicio('12345678909', 2023, () => undefined)).rejects.toThrow('danificados');
  expect(await armazem.consultarExercicio('12345678909', 2023)).toMatchObject({ entregas: [], danificado: true });
  await armazem.removerSobras();
  expect(await readdir(`${pasta}/declaracoes`)).toEqual(['12345678909-2023.json']);
  expect(await readFile(arquivo, 'utf8')).toBe('{"cpf":"123');
});

test('no name leads out of the folder', async () => {
  for (const nome of ['../fora', 'a/b', '', '..', 'a.json']) {
    // The name is checked before a promise exists, so the error is thrown at once and `rejects`
    // would not catch it.
    expect(() => armazem.lerNomeado(nome)).toThrow(RangeError);
  }
});
