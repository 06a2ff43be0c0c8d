/*
 * Measures how long a press on the save button takes to bring a download, and how long the page is
 * stuck meanwhile. `medir` builds the program, serves it over an empty temporary folder and has
 * `salvar` drive Chromium through it twice: with the sample declaration as served, then with the
 * answer enlarged by `aumentar`. `vigiar` runs inside the page and leaves its finding in
 * `window.parada`, which `salvar` clears before each press and reads after it. The medians of both
 * runs become the rows of the result.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import { chromium } from '@playwright/test';

import { construir } from '../constroi.mjs';
import { servir } from '../servir.mjs';
import { DESACELERACAO } from '../tela.mjs';
import { mediana, ms } from '../tempos.mjs';

const REGISTROS = 1000;
const VEZES = 5;

/** Repeats the records of a declaration until it holds that many. */
function aumentar(declaracao, quantos) {
  const listas = ['rendimentos', 'pagamentos', 'bens'];
  // One factor for the three lists keeps their proportions: 10, 6 and 4 records with 1000 wanted
  // give 50, and so 500, 300 and 200. Each list is rounded by itself, so the sum may miss the
  // wanted number slightly.
  const vezes = quantos / listas.reduce((soma, lista) => soma + declaracao[lista].length, 0);
  for (const lista of listas) {
    const modelos = declaracao[lista];
    // The models are repeated in turn, each copy with an id of its own, as copies would otherwise
    // share their model's.
    declaracao[lista] = Array.from({ length: Math.round(modelos.length * vezes) }, (_, n) => ({
      ...modelos[n % modelos.length],
      id: `${lista}${n}`,
    }));
  }
  return declaracao;
}

/** In the page: keeps the longest time in which it did nothing else. */
function vigiar() {
  let antes = performance.now();
  window.parada = 0;
  // A timer can't fire while the page's thread is busy, so the gap between two ticks shows the
  // stall: ticks at 100, 104 and 350 ms leave 246.
  setInterval(() => {
    const agora = performance.now();
    window.parada = Math.max(window.parada, agora - antes);
    antes = agora;
  });
}

/** Opens the review of the sample declaration that holds records of all kinds, and saves it a few times. */
async function salvar(navegador, endereco, registros) {
  const page = await navegador.newPage({ reducedMotion: 'reduce' });
  if (registros) {
    // The back end's answer is enlarged on its way to the page, which spares storing the records
    // first. Requests to the same address with other methods go on unchanged.
    await page.route(/\/declaracoes\/\d{4}$/, async (rota) =>
      rota.request().method() === 'GET'
        ? rota.fulfill({ json: aumentar(await (await rota.fetch()).json(), registros) })
        : rota.fallback(),
    );
  }
  await page.goto(endereco);
  await page.getByLabel('Informe o CPF').fill('98765432100');
  await page.getByText('Entrar (mock)').click();
  await page.getByText('ZEFO 2023').click();
  await page.getByText('Preencher declaração').click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.locator('.menu-entry', { hasText: 'Resumo' }).click();
  await page.locator('page-resumo ion-segment-button').last().click();
  const botao = page.getByRole('button', { name: 'Salvar esta tela' });
  // A trial checks that the button can be clicked without clicking it, so that the first time
  // measured doesn't include waiting for the page.
  await botao.click({ trial: true });

  const cdp = await page.context().newCDPSession(page);
  // Slowed only from here on: signing in and finding the way to the button aren't measured.
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: DESACELERACAO });
  await page.evaluate(vigiar);
  const tempos = [];
  const paradas = [];
  for (let vez = 0; vez < VEZES; vez++) {
    await page.evaluate(() => (window.parada = 0));
    // The wait begins before the press, or a quick download could be over before anyone listens.
    const pronto = page.waitForEvent('download');
    const inicio = performance.now();
    await botao.press('Enter');
    await pronto;
    tempos.push(performance.now() - inicio);
    // The stall is read once the waiting sign is gone, so it also covers what the page does after
    // the download, and the next press finds the page uncovered.
    await page.locator('.espera, ion-loading').first().waitFor({ state: 'detached' });
    paradas.push(await page.evaluate(() => window.parada));
  }
  await page.close();
  return { tempo: mediana(tempos), parada: mediana(paradas) };
}

/** What it takes to get the declaration on paper, and whether the page answers meanwhile. */
export default async function medir() {
  const dados = mkdtempSync(`${tmpdir()}/medida-`);
  const construcao = await construir({ desenvolvimento: true });
  const { endereco, parar } = await servir([`${construcao}/servidor/principal.js`], { DADOS: dados });
  const navegador = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const exemplo = await salvar(navegador, endereco);
  const grande = await salvar(navegador, endereco, REGISTROS);
  await navegador.close();
  parar();
  rmSync(dados, { recursive: true, force: true });

  return [
    { medida: 'from the press to the PDF, complete sample declaration', valor: ms(exemplo.tempo) },
    { medida: `from the press to the PDF, ${REGISTROS} records`, valor: ms(grande.tempo) },
    { medida: 'longest time without an answer meanwhile, sample', valor: ms(exemplo.parada), alvo: 'under 200 ms' },
    { medida: `longest time without an answer, ${REGISTROS} records`, valor: ms(grande.parada), alvo: 'under 200 ms' },
  ];
}
