// `npm run bench`: runs every file of `medidas/` (or those named on the command line) and prints one table. Slowness never fails it.
import { mkdirSync, readdirSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

import { instalarPacotes, raiz } from './instala.mjs';
import { mediana } from './tempos.mjs';

/** Median time of a task in milliseconds, after a first run that doesn't count. */
async function cronometrar(tarefa, vezes = 15) {
  await tarefa();
  const tempos = [];
  for (let vez = 0; vez < vezes; vez++) {
    const inicio = performance.now();
    await tarefa();
    tempos.push(performance.now() - inicio);
  }
  return mediana(tempos);
}

/** Imports a TypeScript module of the project, with what it uses, as production code would run. */
async function importar(arquivo) {
  const { build } = await import('esbuild');
  const destino = `${raiz}dist/medidas/${arquivo.replace(/\W/g, '-')}.mjs`;
  mkdirSync(`${raiz}dist/medidas`, { recursive: true });
  await build({
    entryPoints: [raiz + arquivo],
    outfile: destino,
    bundle: true,
    minify: true,
    format: 'esm',
    platform: 'node',
    target: 'node20',
  });
  return import(pathToFileURL(destino).href);
}

instalarPacotes();
const pedidas = process.argv.slice(2);
const arquivos = readdirSync(new URL('medidas/', import.meta.url)).filter((nome) => nome.endsWith('.mjs'));
const linhas = [];
for (const arquivo of arquivos.filter((nome) => pedidas.length === 0 || pedidas.includes(nome.replace('.mjs', '')))) {
  // Each file's default export measures and gives rows: what, the figure, and what we aim at.
  const { default: medir } = await import(new URL(`medidas/${arquivo}`, import.meta.url).href);
  linhas.push(
    ...(await medir({ cronometrar, importar, raiz })).map((linha) => ({ area: arquivo.replace('.mjs', ''), ...linha })),
  );
}
console.table(linhas);
