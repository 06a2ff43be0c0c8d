import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { setTimeout as esperar } from 'node:timers/promises';

import { expect, it } from 'vitest';

import { iniciarProcesso } from '../../testes/processo';
import { CPF, tokenDeTeste } from '../../testes/servidor-de-teste';
import { Armazem } from '../armazem/armazem';

it('a kill during writes loses nothing that was answered and leaves nothing half done', { timeout: 30_000 }, async () => {
  const pasta = mkdtempSync(`${tmpdir()}/queda-`);
  const { processo, endereco } = await iniciarProcesso(pasta);
  const authorization = `Bearer ${await tokenDeTeste(pasta)}`;
  const enviar = (caminho: string, corpo: object) =>
    fetch(`${endereco}/zefoonline/api/contribuintes/${CPF}/declaracoes/2023${caminho}`, {
      method: 'POST',
      headers: { authorization, 'content-type': 'application/json' },
      body: JSON.stringify(corpo),
    }).then((resposta) => resposta.json());
  await enviar('', { operacao: 1 });

  const confirmados: string[] = [];
  const salario = { tipo: 'RendimentoPJ', rendimentoDe: 'T', rendimentoRecebidoPJ: '1,00' };
  const escrever = async (): Promise<void> => {
    for (;;) {
      confirmados.push((await enviar('/conteudo/rendimentos', salario)).id);
    }
  };
  const escritores = [escrever(), escrever(), escrever()].map((escritor) => escritor.catch(() => undefined));
  while (confirmados.length < 50) {
    await esperar(5);
  }
  processo.kill('SIGKILL');
  await Promise.all([once(processo, 'exit'), ...escritores]);

  const declaracao = (await new Armazem(pasta).lerExercicio(CPF, 2023))!.emPreenchimento!;
  expect(declaracao.rendimentos.map(({ id }) => id)).toEqual(expect.arrayContaining(confirmados));
  expect(declaracao.resumo?.rendimentosTributaveis['totalRendimentosTributaveis']).toBe(`${declaracao.rendimentos.length},00`);
  rmSync(pasta, { recursive: true });
  rmSync(`dist/processo-${process.pid}`, { recursive: true });
});
