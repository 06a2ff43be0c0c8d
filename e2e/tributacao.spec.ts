/*
 * Walks a taxpayer through the choice between simplified discount and legal deductions, once in
 * the side menu and once on a phone-sized screen. Both journeys enter through one helper, then use
 * locators that are looked up afresh at each use, so they follow the amounts as these change. In
 * the first, `falhar` makes one save fail and `segurar` holds the next until it is released.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { botao, continuarDeclaracao } from './exercicio';
import { entrar, ler } from './passos';
import { violacoes } from './violacoes';

async function abrirDeclaracao(page: Page, exercicio: number): Promise<void> {
  await entrar(page, '98765432100');
  await botao(page, `ZEFO ${exercicio}`).click();
  await continuarDeclaracao(page);
  await expect(page.getByText('100% campos obrigatórios')).toBeVisible();
}

test('the side menu shows both results after every save, and keeps the option that the back end has taken', async ({
  page,
  context,
  falhar,
  segurar,
}) => {
  // Anchored at both ends: the radio is found only while its name closes with a full amount, such
  // as "R$ 1.234,56".
  const simplificado = page.getByRole('radio', { name: /^Desconto Simplificado Imposto a pagar R\$ [\d.]+,\d\d$/ });
  const deducoes = page.getByRole('radio', { name: /^Deduções Legais Imposto a (pagar|restituir) R\$ [\d.]+,\d\d$/ });
  const situacao = page.getByRole('radiogroup', { name: 'Opção de tributação' }).getByRole('status');
  await page.goto('/');
  await abrirDeclaracao(page, 2022);
  await expect(deducoes).toBeChecked();
  expect(await violacoes(page)).toEqual([]);

  await falhar({ caminho: 'api/*/opcao-tributacao', status: 400, corpo: { message: 'Prazo encerrado' }, vezes: 1 });
  await simplificado.click();
  await expect(page.getByRole('alertdialog')).toContainText('Prazo encerrado');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(deducoes).toBeChecked();

  // Held back, the save stays pending long enough for its passing message to be seen; `soltar`
  // then lets it end.
  const soltar = await segurar('api/*/opcao-tributacao');
  await simplificado.click();
  await expect(situacao).toHaveText('Salvando a opção...');
  await soltar();
  await expect(situacao).toHaveText('Opção menos benéfica selecionada');
  // Back a page, and to no other option.
  await simplificado.press('Alt+ArrowLeft');

  // Taken before the dependant goes, since the last check waits until the text differs from this
  // one.
  const antes = await deducoes.textContent();
  await page.getByRole('navigation').getByRole('button', { name: 'Familiares' }).click();
  await page.getByRole('button', { name: /^Selecionar Filho/ }).click();
  await page.getByRole('button', { name: 'Excluir selecionados' }).click();
  await page.getByRole('button', { name: 'Sim' }).click();
  await expect(deducoes).not.toHaveText(antes!);

  // A new page loads the client anew, so the checked option cannot come from the first page's
  // memory.
  const depois = await context.newPage();
  await depois.goto('/');
  await abrirDeclaracao(depois, 2022);
  await expect(depois.getByRole('radio', { name: 'Desconto Simplificado' })).toBeChecked();
});

test('a phone opens the choice above its status bar until a page opens', async ({ page }) => {
  const abrir = page.getByRole('button', { name: 'Tributação' });
  const quadro = page.getByRole('tablist', { name: 'Opção de tributação' });
  const simplificado = quadro.getByRole('tab', { name: /^Desconto simplificado Imposto a pagar R\$ [\d.]+,\d\d Menos benéfica/ });
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/?simular=android');
  await abrirDeclaracao(page, 2021);
  await abrir.click();
  const { x, y, width, height } = (await quadro.boundingBox())!;
  await page.mouse.move(x + width * 0.25, y + height * 0.4);
  await page.mouse.down();
  // Ends 60 pixels above the box, half its width to the right; the steps between make it a drag.
  // It must select nothing, while Enter below does.
  await page.mouse.move(x + width * 0.75, y - 60, { steps: 8 });
  await page.mouse.up();
  await expect(simplificado).toHaveAttribute('aria-selected', 'false');
  await simplificado.press('Enter');
  await ler(page, 'Opção menos benéfica selecionada');
  await expect(simplificado).toHaveAttribute('aria-selected', 'true');
  expect(await violacoes(page)).toEqual([]);
  await page.getByRole('button', { name: 'Familiares' }).click();
  await expect(page.getByRole('heading', { name: 'Familiares' })).toBeVisible();
  await expect(quadro).toBeHidden();
});
