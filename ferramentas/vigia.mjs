// `npm run vigiar`: serves the client with readable code and source maps, and builds anew what changes in it: reload the page.
import { spawn } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';

import { construirServidor, construirValidacao, definicoes } from './constroi.mjs';
import { instalarPacotes, raiz } from './instala.mjs';

instalarPacotes();
const destino = `${raiz}dist/vigia`;
// A page of the last time would pass for the new one, and lose its script with it.
rmSync(`${destino}/cliente`, { recursive: true, force: true });
const { build } = await import('esbuild');
const ng = `${raiz}node_modules/@angular/cli/bin/ng.js`;
const angular = spawn(process.execPath, [ng, 'build', '--watch', '--configuration', 'vigia', ...definicoes(true).opcoes], {
  cwd: raiz,
  stdio: 'inherit',
});
await Promise.all([construirValidacao(destino), construirServidor(destino)]);
while (!existsSync(`${destino}/cliente/index.html`)) await new Promise((resolve) => setTimeout(resolve, 200));
// In the place of the page's own script, which brings the joined pieces of other builds.
await build({
  stdin: {
    contents: `import { buscarCodigo } from './cliente/src/pagina/buscar-codigo';
      Object.assign(window, { buscarCodigo });
      document.getElementById('sem-script')?.remove();`,
    resolveDir: raiz,
  },
  bundle: true,
  outfile: `${destino}/cliente/pagina.js`,
});
const servidor = spawn(process.execPath, [`${destino}/servidor/principal.js`, ...process.argv.slice(2)], {
  cwd: raiz,
  stdio: 'inherit',
});
const parar = () => [angular, servidor].forEach((processo) => processo.kill());
['SIGINT', 'SIGTERM'].forEach((sinal) => process.on(sinal, parar));
servidor.on('exit', parar);
