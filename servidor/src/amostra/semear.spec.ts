/*
 * Seeds a store in a temporary folder once, then checks that the sample declarations could be
 * delivered and that a second seeding leaves changes alone. The last test empties and refills the
 * shared store, so it stands after the checks that read it.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import { afterAll, beforeAll, expect, it } from 'vitest';

import { validate } from '../../../validacao/validate';
import { Armazem } from '../armazem/armazem';
import { impedimento } from '../sistema/mensagens/impede-entrega';
import { contribuintes } from './contribuintes';
import { semear } from './semear';

const pasta = mkdtempSync(`${tmpdir()}/amostra-`);
const armazem = new Armazem(pasta);

beforeAll(() => semear(armazem));
afterAll(() => rmSync(pasta, { recursive: true }));

it.each(contribuintes)('$nome has nothing that would stop a delivery', async ({ cpf, exercicios }) => {
  for (const ano of Object.keys(exercicios)) {
    const { exercicio, emPreenchimento, entregas } = (await armazem.lerExercicio(cpf, ano))!;
    for (const declaracao of [emPreenchimento, ...entregas.map((entrega) => entrega.declaracao)].filter((uma) => !!uma)) {
      const { dadosAnteriores: _, ...conferida } = declaracao;
      const erros = validate(`declaracao-${exercicio}`, conferida) ?? [];
      // Other errors may remain; only those that `impedimento` picks out for this exercise count.
      expect(erros.filter((erro) => impedimento(erro, exercicio))).toEqual([]);
    }
  }
});

it('leaves what was changed since alone, until everything is put back to the start', async () => {
  const [{ cpf }] = contribuintes;
  // A second seeding that ignored its mark would put the delivery back, and the count below would
  // be 1 instead of 0.
  await armazem.alterarExercicio(cpf, 2022, (documento) => void (documento.entregas = []));
  await semear(armazem);
  expect((await armazem.lerExercicio(cpf, 2022))?.entregas).toHaveLength(0);
  await armazem.esvaziar();
  await semear(armazem);
  expect((await armazem.lerExercicio(cpf, 2022))?.entregas).toHaveLength(1);
});
