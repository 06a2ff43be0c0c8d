// Installs the packages of the lock file when they are missing or older than it. Uses nothing but Node.js itself.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

export const raiz = new URL('..', import.meta.url).pathname;

export function executar(comando, argumentos, opcoes = {}) {
  const { status, error } = spawnSync(comando, argumentos, { cwd: raiz, stdio: 'inherit', ...opcoes });
  return error ? 1 : status;
}

export function instalarPacotes() {
  const carimbo = `${raiz}node_modules/.instalado`;
  const atual = createHash('sha256')
    .update(readFileSync(`${raiz}package-lock.json`))
    .digest('hex');
  if (existsSync(carimbo) && readFileSync(carimbo, 'utf8') === atual) {
    return;
  }
  console.log('Installing packages…');
  if (executar('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) {
    process.exit(1);
  }
  writeFileSync(carimbo, atual);
}
