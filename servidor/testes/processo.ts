import { symlinkSync } from 'node:fs';
import { resolve } from 'node:path';

import { build } from 'esbuild';

import { servir } from '../../ferramentas/servir.mjs';

/** The back end as a process of its own, which a test may end at any moment. Its build lies where the packages are found. */
export async function iniciarProcesso(dados: string) {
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
  return servir([principal], { DADOS: dados, CHAVE_SESSAO: 'teste' });
}
