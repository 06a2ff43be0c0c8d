/*
 * Answers the browser's requests for the fields' test page from the build directory.
 */
import { existsSync, readFileSync } from 'node:fs';
import { extname } from 'node:path';

import type { Page } from '@playwright/test';

const TIPOS: Record<string, string> = { '.js': 'text/javascript', '.css': 'text/css', '.svg': 'image/svg+xml' };

export const ENDERECO_CAMPOS = 'http://campos.test/';

/** The test page of the fields needs no server: its files come from the build. */
export async function servirCampos(page: Page, raiz: string): Promise<void> {
  const pasta = `${raiz}dist/desenvolvimento/campos`;
  // Fails early and names the command to run, instead of leaving an empty page.
  if (!existsSync(`${pasta}/index.html`)) {
    throw new Error('node ferramentas/constroi.mjs --desenvolvimento --testes builds the page');
  }
  await page.route(`${ENDERECO_CAMPOS}**`, (rota) => {
    const arquivo = pasta + new URL(rota.request().url()).pathname;
    // Paths without a file or an extension, such as '/', get the start page.
    const caminho = existsSync(arquivo) && extname(arquivo) ? arquivo : `${pasta}/index.html`;
    return rota.fulfill({ body: readFileSync(caminho), contentType: TIPOS[extname(caminho)] ?? 'text/html' });
  });
}
