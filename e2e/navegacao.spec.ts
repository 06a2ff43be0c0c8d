/*
 * Tests moves from page to page whose outcome hangs on timing: a second press that lands on what
 * the first has brought, a declaration closed while a request is held back, and portal entries
 * whose requests are aborted. The first test is registered for mouse and for touch, and the same
 * hand steers both usarFichas and apertarDuasVezes. The other two hold back or abort requests
 * before they take the step that sends them.
 */
import type { Locator, Page } from '@playwright/test';

import { expect, test } from './base';
import { botao, dialogo } from './exercicio';
import { usarFichas } from './fichas';
import { abrirFicha, campo, CELULAR, darTempo, entrada, mouse, toque } from './passos';
import { enderecoPortal } from './portal';

const BRUNO = '98765432100';
const titulo = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 }).filter({ visible: true });

/** Presses twice at one place, as people do who are used to it: the second press meets what the first one has brought. */
async function apertarDuasVezes(page: Page, alvo: Locator, porToque: boolean): Promise<void> {
  // A trial click scrolls the target into view and waits until it can be pressed, but presses
  // nothing, so the box measured next is where it stays.
  await alvo.click({ trial: true });
  const { x, y, width, height } = (await alvo.boundingBox())!;
  const [meio, centro] = [x + width / 2, y + height / 2];
  // Coordinates are pressed, not the locator, because the target is hidden by the second round and
  // a locator would wait for it. The flag is true for that second press alone.
  for (const clickCount of [1, 2]) {
    await page.evaluate((depressa) => (window.jornada.depressa = depressa), clickCount === 2);
    await (porToque ? page.touchscreen.tap(meio, centro) : page.mouse.click(meio, centro, { clickCount }));
    await expect(alvo).toBeHidden();
  }
  await page.evaluate(() => (window.jornada.depressa = false));
}

for (const [modo, mao, tela] of [
  ['with a mouse', mouse, { viewport: { width: 1280, height: 800 } }],
  ['by touch', toque, CELULAR],
] as const) {
  test.describe(modo, () => {
    test.use(tela);

    test('a double press answers, chooses and ticks nothing that comes after it', async ({ page }) => {
      const { abrir, pressionar } = usarFichas(page, mao);
      const duasVezes = (alvo: Locator) => apertarDuasVezes(page, alvo, mao === toque);
      await abrir(BRUNO, 2023, 'Pagamentos');
      await pressionar(botao(page, 'Excluir vários'));
      for (const indice of [0, 1]) {
        await pressionar(page.getByRole('checkbox').nth(indice));
      }
      await pressionar(botao(page, 'Excluir selecionados'));
      await expect(dialogo(page)).toContainText('Você escolheu 2 registros');
      await duasVezes(botao(dialogo(page), 'Não'));
      await expect(dialogo(page)).toHaveCount(0);
      // A second press that reached the list under the dialog could have changed a tick, so both
      // must still be there.
      await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
      await page.keyboard.press('Escape');

      await pressionar(botao(page, 'Adicionar'));
      await duasVezes(botao(page, 'Pagamentos Efetuados'));
      await duasVezes(botao(page, /^10 - /));
      await expect(entrada(page, 'codigo')).toHaveValue(/^10 - /);
      await expect(campo(page, 'despesaRealizadaCom').getByRole('radio', { checked: true })).toHaveAccessibleName('Titular');
    });
  });
}

test('a declaration closes while its list is still being compared with the back end', async ({ page, segurar }) => {
  await usarFichas(page, mouse).abrirPagina(BRUNO, 2023, 'Resumo');
  const caminho = `api/contribuintes/${BRUNO}/declaracoes/2023`;
  const soltar = await segurar(caminho);
  // Waiting starts before the request can fail, so the event is not missed. The request is
  // expected to end as failed once it is let go.
  const comparada = page.waitForEvent('requestfailed', (pedido) => pedido.url().endsWith(caminho));
  await abrirFicha(page, 'Pagamentos');
  await page.locator('zefo-list-item').first().waitFor();
  await abrirFicha(page, 'Fechar');
  await expect(botao(page, 'Preencher declaração')).toBeVisible();
  await soltar();
  await comparada;
  await darTempo(page);
  // A count of zero passes at once, so without the pause above a late dialog would go unnoticed.
  await expect(dialogo(page)).toHaveCount(0);
});

test("a portal's entry goes on after one lost answer, and offers another try after two", async ({ page }) => {
  const perder = (vezes: number) =>
    page.route(/listar\/contribuintes\/\d+\/declaracoes\/2023/, (rota) => rota.abort(), { times: vezes });
  const aberta = titulo(page, 'Identificamos uma declaração já iniciada.');
  const entrar = async () => page.goto(`${await enderecoPortal(page, BRUNO, 'continuar')}&simular=ivex`);
  // One abort is spent on the first request and the next gets through. With two, the dialog comes,
  // and the request after "Tentar novamente" is the first to pass.
  await perder(1);
  await entrar();
  await expect(aberta).toBeVisible();
  await perder(2);
  await entrar();
  await botao(dialogo(page), 'Tentar novamente').click();
  await expect(aberta).toBeVisible();
});
