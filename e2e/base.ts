import { ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { fileURLToPath } from 'node:url';

import { expect, test as base } from '@playwright/test';

const raiz = fileURLToPath(new URL('..', import.meta.url));

/** Starts the whole system on a free port, with data of its own. */
async function iniciar(dados: string): Promise<{ processo: ChildProcess; endereco: string }> {
  const processo = spawn(process.execPath, [`${raiz}dist/desenvolvimento/servidor/principal.js`], {
    cwd: raiz,
    env: { ...process.env, PORT: '0', DADOS: dados },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const endereco = await new Promise<string>((resolve, reject) => {
    processo.on('exit', (codigo) => reject(new Error(`the back end ended with ${codigo}`)));
    let saida = '';
    processo.stdout.on('data', (texto) => {
      saida += texto;
      const achado = /http:\/\/localhost:\d+/.exec(saida);
      if (achado) resolve(achado[0]);
    });
  });
  return { processo, endereco };
}

/** A failure or delay of the back end, as docs/servidor.md describes it. */
interface Falha {
  caminho: string;
  metodo?: string;
  status?: number;
  corpo?: unknown;
  atraso?: number;
  vezes?: number;
}

export interface Apoio {
  baseURL: string;
  /** Makes requests below /zefoonline fail until `reparar`, or the end of the test. */
  falhar: (falha: Falha) => Promise<unknown>;
  reparar: () => Promise<unknown>;
}

/** `test` for journeys: each worker has a back end of its own, so journeys never meet. */
export const test = base.extend<Apoio, { endereco: string }>({
  endereco: [
    async ({}, usar) => {
      const dados = mkdtempSync(`${tmpdir()}/quadrante-`);
      const { processo, endereco } = await iniciar(dados);
      await usar(endereco);
      processo.kill();
      rmSync(dados, { recursive: true, force: true });
    },
    { scope: 'worker' },
  ],
  baseURL: ({ endereco }, usar) => usar(endereco),
  falhar: ({ request }, usar) => usar((data) => request.post('/desenvolvimento/falhas', { data })),
  /** No page of the client may do what its strict policy forbids. */
  context: async ({ context }, usar) => {
    const faltas: string[] = [];
    context.on('console', (mensagem) => {
      if (/content security policy/i.test(mensagem.text())) faltas.push(mensagem.text());
    });
    await usar(context);
    expect(faltas).toEqual([]);
  },
  reparar: [
    async ({ request }, usar) => {
      const reparar = () => request.delete('/desenvolvimento/falhas');
      await usar(reparar);
      await reparar();
      await request.post('/desenvolvimento/relogio', { data: {} });
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
