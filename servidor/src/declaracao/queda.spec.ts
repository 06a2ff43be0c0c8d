/*
 * Starts the built server as a process of its own, kills it while three loops post incomes, and
 * then reads its folder directly with `Armazem`. What was answered must be stored, and the summary
 * must agree with the records.
 */
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import { expect, it, onTestFinished, vi } from 'vitest';

import { servir } from '../../../ferramentas/servir.mjs';
import { CPF, tokenDeTeste } from '../../testes/servidor-de-teste';
import { Armazem } from '../armazem/armazem';

it('a kill during writes loses nothing that was answered and leaves nothing half done', async () => {
  const dados = mkdtempSync(`${tmpdir()}/queda-`);
  const fim = new AbortController();
  onTestFinished(() => {
    fim.abort();
    rmSync(dados, { recursive: true, maxRetries: 5 });
  });
  const { processo, endereco } = await servir(
    ['dist/desenvolvimento/servidor/principal.js'],
    { DADOS: dados, CHAVE_SESSAO: 'teste' },
    { signal: fim.signal, killSignal: 'SIGKILL' },
  );
  const authorization = `Bearer ${await tokenDeTeste(dados)}`;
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
  // The kill makes the pending requests fail; the catch turns that into a normal end, so that
  // `Promise.all` below can wait for the three loops.
  const escritores = [escrever(), escrever(), escrever()].map((escritor) => escritor.catch(() => undefined));
  await vi.waitUntil(() => confirmados.length >= 50, { interval: 5, timeout: 30_000 });
  processo.kill('SIGKILL');
  // The folder is read only after the exit, when the process can write no more.
  await Promise.all([once(processo, 'exit'), ...escritores]);

  const declaracao = (await new Armazem(dados).lerExercicio(CPF, 2023))!.emPreenchimento!;
  // A record may be stored whose answer the kill cut off, so there can be more records than
  // confirmed ids.
  expect(declaracao.rendimentos.map(({ id }) => id)).toEqual(expect.arrayContaining(confirmados));
  // With 1,00 in each record, 53 records must give "53,00": another total would mean that records
  // and summary were not saved together.
  expect(declaracao.resumo?.rendimentosTributaveis['totalRendimentosTributaveis']).toBe(`${declaracao.rendimentos.length},00`);
});
