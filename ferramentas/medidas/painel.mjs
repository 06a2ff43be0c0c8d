/*
 * Measures work on a declaration in Chromium: opening it, going round the menu, and showing lists
 * of 1,000 and 10,000 records. A back end with its own temporary data serves the development
 * build, and a route on the page enlarges the declaration it answers with. Steps that are timed
 * run on a slowed processor, while the steps between them, the memory rounds and the longest list
 * run at full speed. One page is used throughout, so each step relies on the state the one before
 * has left.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';

import { chromium } from '@playwright/test';

import { construir } from '../constroi.mjs';
import { servir } from '../servir.mjs';
import { cronometrarTela, DESACELERACAO, LEITURA } from '../tela.mjs';
import { mediana, ms } from '../tempos.mjs';

const REGISTROS = 1000;
const MUITOS = 10 * REGISTROS;
const VEZES = 5;

/** Lists of the menu, the type of their records, where one stands for all, and what makes a thousand out of a model. */
const LISTAS = {
  Familiares: { lista: 'terceiros', tipo: 'Dependente', mudar: (n, { cpf }) => ({ cpf: cpf(n), nitPisPasep: '' }) },
  Rendimentos: { lista: 'rendimentos', mudar: () => ({}) },
  'Bens e Dívidas': { lista: 'bens', tipo: 'BemDireito', mudar: (n) => ({ chaveBem: `${n}`.padStart(5, '0') }) },
};

/** The back end's declaration with that many records in the list, from now on answered at once. */
async function aumentar(page, quantos, { lista, tipo, mudar }, exemplos) {
  // Kept for each call of this function: the first request builds the long declaration and later
  // ones get the same text, without asking the back end again.
  let corpo;
  await page.route(/api\/contribuintes\/\d+\/declaracoes\/\d{4}$/, async (rota) => {
    // Other methods, such as saving, go on to the routes set before and then to the back end. The
    // newest route is asked first, so a later call takes over from an earlier one.
    if (rota.request().method() !== 'GET') return rota.fallback();
    if (!corpo) {
      const declaracao = await (await rota.fetch()).json();
      const modelos = declaracao[lista].filter((registro) => !tipo || registro.tipo === tipo);
      // Goes round the models: with three of them, record 4 copies model 1. The id and the changes
      // come last to replace the model's own values, so asset 7 gets id "7" and chaveBem "00007".
      declaracao[lista] = Array.from({ length: quantos }, (_, n) => ({
        ...modelos[n % modelos.length],
        id: `${n}`,
        ...mudar(n, exemplos),
      }));
      corpo = JSON.stringify(declaracao);
    }
    return rota.fulfill({ contentType: 'application/json', body: corpo });
  });
}

const MENU = '.menu-entry';
/**
 * Done once the pressed entry itself is marked active.
 */
const abrirEntrada = (page, nome) => cronometrarTela(page, [MENU, nome], [`${MENU}.active`, nome]);

async function memoria(cdp) {
  await cdp.send('HeapProfiler.collectGarbage');
  return (await cdp.send('Runtime.getHeapUsage')).usedSize / 2 ** 20;
}

/** How long something keeps the processor busy, also after it can be seen. */
async function trabalho(page, cdp, acao) {
  // Thread ticks count the time the thread really runs, so the pause below adds nothing by itself.
  await cdp.send('Performance.enable', { timeDomain: 'threadTicks' });
  const ocupado = async () => {
    const { metrics } = await cdp.send('Performance.getMetrics');
    // A running total in seconds, made milliseconds; only the difference between two readings
    // means anything.
    return 1000 * metrics.find(({ name }) => name === 'TaskDuration').value;
  };
  const antes = await ocupado();
  await acao();
  // Lets work that goes on after the list can be seen still count.
  await page.waitForTimeout(LEITURA);
  return (await ocupado()) - antes;
}

/** Work on a declaration on a slow computer: opening it, going round its records, a very long list. */
export default async function medir({ importar }) {
  const exemplos = await importar('validacao/exemplos/declaracao-com.ts');
  const dados = mkdtempSync(`${tmpdir()}/medida-`);
  const construcao = await construir({ desenvolvimento: true });
  const { endereco, parar } = await servir([`${construcao}/servidor/principal.js`], { DADOS: dados });
  const navegador = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const page = await navegador.newPage({ reducedMotion: 'reduce' });
  const cdp = await page.context().newCDPSession(page);
  const desacelerar = (rate) => cdp.send('Emulation.setCPUThrottlingRate', { rate });
  await page.goto(endereco);
  await page.getByLabel('Informe o CPF').fill('98765432100');
  await page.getByText('Entrar (mock)').click();
  await page.getByText('ZEFO 2023').click();

  const abrirDeclaracao = async () => {
    // The dialog is brought up at full speed, so that only the step from "Continuar" to the start
    // page is slowed and timed.
    await page.getByText('Preencher declaração').click();
    await page.getByRole('button', { name: 'Continuar' }).waitFor();
    await desacelerar(DESACELERACAO);
    const tempo = await cronometrarTela(page, ['.alert-button', 'Continuar'], ['page-inicio .card', 'Identificação']);
    await desacelerar(1);
    return tempo;
  };
  const fechar = async () => {
    await page.locator(MENU, { hasText: 'Fechar' }).click();
    // The next opening looks for a button outside the declaration, so the old page has to be gone
    // first.
    await page.locator('page-dashboard').waitFor({ state: 'detached' });
  };
  await desacelerar(DESACELERACAO);
  await page.waitForTimeout(LEITURA);
  // Kept apart from the later ones, which may find code and data already loaded.
  const primeira = await abrirDeclaracao();
  const outras = [];
  for (let vez = 0; vez < VEZES; vez++) {
    await fechar();
    outras.push(await abrirDeclaracao());
  }

  // Names are trimmed because the pattern looks at their start. "Fechar" has to stay out: pressing
  // it would leave the declaration in the middle of a round.
  const entradas = (await page.locator(MENU).allTextContents())
    .map((nome) => nome.trim())
    .filter((nome) => !/^(Termos|Fechar)/.test(nome));
  const visitar = async (vezes) => {
    for (let vez = 0; vez < vezes; vez++) {
      for (const entrada of entradas) await abrirEntrada(page, entrada);
    }
    return memoria(cdp);
  };
  // The first ten rounds load what each page needs once. Only what the next ten add is reported as
  // kept.
  const antes = await visitar(10);
  const depois = await visitar(10);

  const listas = [];
  for (const [entrada, lista] of Object.entries(LISTAS)) {
    await fechar();
    // Set between closing and opening, so that the declaration is already long when the page asks
    // for it.
    await aumentar(page, REGISTROS, lista, exemplos);
    await abrirDeclaracao();
    await desacelerar(DESACELERACAO);
    const tempos = [];
    for (let vez = 0; vez < VEZES; vez++) {
      tempos.push(await abrirEntrada(page, entrada));
      // Leaves the list again, so that the next round really opens it; this time isn't kept.
      await abrirEntrada(page, 'Configurações');
    }
    await desacelerar(1);
    listas.push({ medida: `opening ${REGISTROS} records of "${entrada}"`, valor: ms(mediana(tempos)), alvo: 'under 300 ms' });
  }

  await fechar();
  await aumentar(page, MUITOS, LISTAS['Familiares'], exemplos);
  await abrirDeclaracao();
  // Opened once, with the processor back at full speed since the declaration opened. The figure is
  // processor time, not the wait until the list shows.
  const muitos = await trabalho(page, cdp, () => abrirEntrada(page, 'Familiares'));
  await navegador.close();
  parar();
  rmSync(dados, { recursive: true, force: true });

  return [
    { medida: 'opening a declaration for the first time', valor: ms(primeira) },
    { medida: 'opening a declaration again', valor: ms(mediana(outras)) },
    ...listas,
    { medida: `work for a list of ${MUITOS} records`, valor: ms(muitos), alvo: 'under 1,000 ms' },
    { medida: 'memory kept by 10 visits to every entry', valor: `${(depois - antes).toFixed(1)} MB`, alvo: 'none' },
  ];
}
