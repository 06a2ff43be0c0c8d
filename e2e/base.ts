import { ChildProcess, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { fileURLToPath } from 'node:url';

import { test as base } from '@playwright/test';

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

/** `test` for journeys: each worker has a back end of its own, so journeys never meet. */
export const test = base.extend<{ baseURL: string }, { endereco: string }>({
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
});

export { expect } from '@playwright/test';
