/*
 * Makes the Android and iOS projects anew under dist/celular and fits the shell's templates to
 * this app. For each system the shell's tool adds the project first, since the adjustments edit
 * the files it creates. Rows are applied in order, each reading its file again, so two rows for
 * one file build on each other.
 */
import { copyFileSync, cpSync, existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

import plist from 'plist';

import { executar, raiz } from '../instala.mjs';
import { ajustesAndroid, ajustesIos } from './ajustes.mjs';

const aqui = { cwd: raiz, env: process.env };

/** Runs a command of the phone shell's own tool. */
export function casca(comando, processo = aqui) {
  if (executar(process.execPath, ['node_modules/@capacitor/cli/bin/capacitor', ...comando.split(' ')], processo) !== 0) {
    throw new Error(`"cap ${comando}" failed.`);
  }
}

/** Both projects, still without the client: `casca('sync')` puts it in. */
export function criarProjetos(processo = aqui) {
  const destino = `${processo.cwd}/dist/celular`;
  rmSync(destino, { recursive: true, force: true });
  const { version } = JSON.parse(readFileSync(`${raiz}package.json`, 'utf8'));
  // The stores want a number that grows: "9.0.1" is 90001.
  const versao = { nome: version, numero: version.split('.').reduce((numero, parte) => numero * 100 + Number(parte), 0) };
  for (const [sistema, ajustes] of Object.entries({ android: ajustesAndroid, ios: ajustesIos })) {
    casca(`add ${sistema}`, processo);
    // Rows whose setting is absent are falsy, as without HOST_LINKS, and drop out here.
    for (const [arquivo, ajuste] of ajustes({ ...processo.env, versao }).filter(Boolean)) {
      ajustar(`${destino}/${sistema}/${arquivo}`, ajuste);
    }
  }
  cpSync(fileURLToPath(new URL('android', import.meta.url)), `${destino}/android`, { recursive: true });
}

function ajustar(arquivo, ajuste) {
  if (typeof ajuste === 'string') {
    copyFileSync(ajuste, arquivo);
  } else if (Array.isArray(ajuste)) {
    writeFileSync(arquivo, ajuste.reduce(trocar, readFileSync(arquivo, 'utf8')));
  } else {
    // Merges at the top level only: an entry given here replaces the template's whole entry of
    // that name.
    const entradas = existsSync(arquivo) ? plist.parse(readFileSync(arquivo, 'utf8')) : {};
    writeFileSync(arquivo, plist.build({ ...entradas, ...ajuste }));
  }
}

/**
 * Stops when nothing matches, rather than leave a template unadjusted. The function around `novo`
 * keeps a "$" in it literal.
 */
function trocar(texto, [velho, novo]) {
  if (typeof velho === 'string' ? !texto.includes(velho) : texto.search(velho) < 0) {
    throw new Error(`The shell's template has changed: it no longer holds ${velho}`);
  }
  return texto.replaceAll(velho, typeof novo === 'string' ? () => novo : novo);
}
