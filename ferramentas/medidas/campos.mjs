/*
 * Measures in Chromium how fast a record form reacts to keys, to leaving a field and to being
 * opened, and how much memory opened records leave behind. It drives a page built for trying
 * fields, through the abrir and fechar functions that page puts on window. Times are taken inside
 * the page with a slowed processor; memory is read afterwards at full speed over the DevTools
 * session.
 */
import { chromium } from '@playwright/test';

import { construir } from '../constroi.mjs';
import { DESACELERACAO } from '../tela.mjs';
import { mediana, ms } from '../tempos.mjs';

const CAMPO = '[nomecampo=nome] input';

/** In the page: time from a key to the first frame that shows its effect, for each key. */
function vigiarTeclas() {
  window.teclas = [];
  // Listens in the capture phase, so a handler further down can't hide the key. The frame callback
  // runs before painting and the timer after it, so the time includes the work of that frame.
  addEventListener(
    'keydown',
    ({ timeStamp }) => requestAnimationFrame(() => setTimeout(() => window.teclas.push(performance.now() - timeStamp))),
    true,
  );
}

const teclas = async (page, acao) => {
  // Drops the times of earlier keys, so that the result holds those of this action alone.
  await page.evaluate(() => (window.teclas = []));
  await acao();
  // The last key's frame and timer may still be due when the action ends.
  await page.waitForTimeout(500);
  return page.evaluate(() => window.teclas);
};

/** Opens and closes the record that many times, and gives the memory in use afterwards. */
async function memoriaApos(page, cdp, vezes) {
  await page.evaluate(async (vezes) => {
    for (let vez = 0; vez < vezes; vez++) {
      await window.abrir();
      await window.fechar();
    }
  }, vezes);
  // Without a collection, garbage not yet cleared would count as memory kept.
  await cdp.send('HeapProfiler.collectGarbage');
  return (await cdp.send('Runtime.getHeapUsage')).usedSize / 2 ** 20;
}

/** What a record form feels like on a slow phone, within a declaration of 1,000 records. */
export default async function medir({ importar, raiz }) {
  await construir({ desenvolvimento: true, testes: true });
  const { servirCampos, ENDERECO_CAMPOS } = await importar('e2e/servir-campos.ts');
  const navegador = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const page = await navegador.newPage({ reducedMotion: 'reduce' });
  const cdp = await page.context().newCDPSession(page);
  await servirCampos(page, raiz);
  // Must come before the page is opened: init scripts run only in documents loaded later.
  await page.addInitScript(vigiarTeclas);
  await page.goto(`${ENDERECO_CAMPOS}#grande`);
  await page.waitForFunction(() => window.abrir);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: DESACELERACAO });

  const aberturas = [];
  for (let vez = 0; vez < 7; vez++) {
    const tempo = await page.evaluate(async () => {
      const inicio = performance.now();
      await window.abrir();
      // Resolves in the next frame's callback, so the time covers the opening and the wait for
      // that frame.
      return new Promise((resolve) => requestAnimationFrame(() => resolve(performance.now() - inicio)));
    });
    aberturas.push(tempo);
    await page.evaluate(() => window.fechar());
  }

  await page.evaluate(() => window.abrir());
  await page.click(CAMPO);
  const digitadas = await teclas(page, () => page.keyboard.type('ANTONIETA DOS SANTOS', { delay: 60 }));
  const saidas = [];
  for (let vez = 0; vez < 5; vez++) {
    // Clears the name in rounds 0, 2 and 4 and fills it in rounds 1 and 3, so that leaving the
    // field meets both cases.
    await page.fill(CAMPO, vez % 2 ? 'ANA' : '');
    saidas.push(...(await teclas(page, () => page.keyboard.press('Tab'))));
  }
  await page.evaluate(() => window.fechar());

  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  // The first 50 rounds fill caches and load what is loaded once; only growth over the next 100 is
  // reported.
  const antes = await memoriaApos(page, cdp, 50);
  const depois = await memoriaApos(page, cdp, 100);
  await navegador.close();

  return [
    { medida: 'a key until it shows, median', valor: ms(mediana(digitadas)), alvo: 'under 50 ms' },
    { medida: 'a key until it shows, slowest', valor: ms(Math.max(...digitadas)), alvo: 'under 50 ms' },
    { medida: 'leaving a field until its message shows', valor: ms(mediana(saidas)), alvo: '' },
    { medida: 'opening a record page', valor: ms(mediana(aberturas)), alvo: '' },
    { medida: 'memory kept by opening a record 100 times', valor: `${(depois - antes).toFixed(1)} MB`, alvo: 'none' },
  ];
}
