// Installs the packages of the lock file when some are missing or have another version. Uses nothing but Node.js itself.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

export const raiz = new URL('..', import.meta.url).pathname;

export function executar(comando, argumentos, opcoes = {}) {
  const { status, error } = spawnSync(comando, argumentos, { cwd: raiz, stdio: 'inherit', ...opcoes });
  return error ? 1 : status;
}

const pacotes = (arquivo) => JSON.parse(readFileSync(`${raiz}${arquivo}`, 'utf8')).packages;

/** By whatever command npm installed them: it notes in node_modules what is there. */
function instalados() {
  const notas = 'node_modules/.package-lock.json';
  if (!existsSync(`${raiz}${notas}`)) {
    return false;
  }
  const { '': _projeto, ...pedidos } = pacotes('package-lock.json');
  const presentes = pacotes(notas);
  return Object.entries(pedidos).every(([nome, { version, optional }]) =>
    presentes[nome] ? presentes[nome].version === version : optional,
  );
}

export function instalarPacotes() {
  if (instalados()) {
    return;
  }
  console.log('Installing packages…');
  if (executar('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) {
    process.exit(1);
  }
}
