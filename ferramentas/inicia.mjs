// `npm start`: installs and builds what is missing, then serves client, bundle and back end on one port.
import { spawn } from 'node:child_process';

import { construir } from './constroi.mjs';
import { instalarPacotes, raiz } from './instala.mjs';

instalarPacotes();
const destino = await construir({ desenvolvimento: true });
const servidor = spawn(process.execPath, [`${destino}/servidor/principal.js`, ...process.argv.slice(2)], {
  cwd: raiz,
  stdio: 'inherit',
});
for (const sinal of ['SIGINT', 'SIGTERM']) {
  process.on(sinal, () => servidor.kill(sinal));
}
servidor.on('exit', (codigo) => process.exit(codigo ?? 0));
