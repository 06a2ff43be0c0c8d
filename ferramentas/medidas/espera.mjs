import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import { chromium } from '@playwright/test';

import { construir } from '../constroi.mjs';
import { servir } from '../servir.mjs';
import { cronometrarTela, DESACELERACAO, LEITURA, TELEFONE } from '../tela.mjs';
import { ms } from '../tempos.mjs';

const VEZES = 5;

/** What is pressed, and what was pressed for. */
const PASSOS = [
  { medida: 'login to statement', alvo: ['ion-button', 'Entrar (mock)'], pronto: ['page-extrato ion-button', 'ZEFO 2023'] },
  {
    medida: 'statement to exercise',
    alvo: ['page-extrato ion-button', 'ZEFO 2023'],
    pronto: ['page-informacoes-exercicio ion-button', 'Preencher declaração'],
  },
  {
    medida: '"Continuar" to declaration',
    antes: 'Preencher declaração',
    alvo: ['.alert-button', 'Continuar'],
    pronto: ['page-inicio .card', 'Identificação'],
    alvoTempo: 'under 2,500 ms',
  },
  {
    medida: 'start page to "Rendimentos"',
    alvo: ['page-inicio .card', 'Rendimentos'],
    pronto: ['page-rendimentos zefo-list-item'],
  },
];

/** From the login to a page of the declaration, each page read for a while. */
async function percorrer(endereco) {
  const navegador = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const page = await navegador.newPage({ viewport: { width: 390, height: 844 }, reducedMotion: 'reduce' });
  const cdp = await page.context().newCDPSession(page);
  await cdp.send('Network.emulateNetworkConditions', TELEFONE);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: DESACELERACAO });
  await page.goto(endereco);
  await page.getByLabel('Informe o CPF').fill('98765432100');
  const tempos = [];
  for (const { antes, alvo, pronto } of PASSOS) {
    await page.waitForTimeout(LEITURA);
    if (antes) {
      await page.getByText(antes).click();
      await page.locator(alvo[0], { hasText: alvo[1] }).waitFor();
    }
    tempos.push(await cronometrarTela(page, alvo, pronto));
  }
  await navegador.close();
  return tempos;
}

/** What a taxpayer waits for on a phone. Other work on the machine only adds to it: the best of some tries counts. */
export default async function medir() {
  const dados = mkdtempSync(`${tmpdir()}/medida-`);
  // As taxpayers get it, but for the way in: there is no provider here.
  const construcao = await construir({ ensaio: true, ambiente: 'development' });
  const { endereco, parar } = await servir([`${construcao}/servidor/principal.js`], { DADOS: dados });
  const vezes = [];
  for (let vez = 0; vez < VEZES; vez++) {
    vezes.push(await percorrer(endereco));
  }
  parar();
  rmSync(dados, { recursive: true, force: true });
  return PASSOS.map(({ medida, alvoTempo = 'under 1,500 ms' }, passo) => ({
    medida: `${medida}, on a phone`,
    valor: ms(Math.min(...vezes.map((tempos) => tempos[passo]))),
    alvo: alvoTempo,
  }));
}
