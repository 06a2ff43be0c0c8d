import { type ChildProcess, spawn } from 'node:child_process';
import { symlinkSync } from 'node:fs';
import { resolve } from 'node:path';

import { build } from 'esbuild';

/** The back end as a process of its own, which a test may end at any moment. Its build lies where the packages are found. */
export async function iniciarProcesso(dados: string): Promise<{ processo: ChildProcess; endereco: string }> {
  const principal = `dist/processo-${process.pid}/servidor/principal.js`;
  await build({
    entryPoints: ['servidor/src/principal.ts'],
    outfile: principal,
    bundle: true,
    packages: 'external',
    platform: 'node',
    format: 'esm',
  });
  symlinkSync(resolve('dist/desenvolvimento/validacao'), `dist/processo-${process.pid}/validacao`);
  const processo = spawn(process.execPath, [principal], {
    env: { ...process.env, PORT: '0', DADOS: dados, CHAVE_SESSAO: 'teste' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const endereco = await new Promise<string>((resolve, reject) => {
    processo.on('exit', () => reject(new Error('The back end did not start')));
    processo.stdout.on('data', (texto) => {
      const achado = /http:\/\/localhost:\d+/.exec(String(texto));
      if (achado) {
        resolve(achado[0]);
      }
    });
  });
  return { processo, endereco };
}
