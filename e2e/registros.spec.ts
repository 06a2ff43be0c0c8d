/*
 * Drives a list of records on the page that servirCampos sets up, at a phone's size and with
 * touch. The page is loaded anew before each test and has to show four records, so the counts that
 * follow start from there. Besides pressing what is on the page, the tests call its global
 * functions salvar and pendencias, and read the outcome from the rows, the focus and the framed
 * field.
 */
import { fileURLToPath } from 'node:url';

import type { Page } from '@playwright/test';

import { expect, testSemServidor as test } from './base';
import { CELULAR } from './passos';
import { ENDERECO_CAMPOS, servirCampos } from './servir-campos';
import { violacoes } from './violacoes';

const raiz = fileURLToPath(new URL('..', import.meta.url));

const linhas = (page: Page) => page.locator('zefo-list-item');
const entrada = (page: Page, nome: string) => page.locator(`[nomecampo=${nome}] input`);
/**
 * The void drops whatever the function returns, so evaluate doesn't wait for work it has begun.
 * Callers have to wait for the outcome on the page.
 */
const chamar = (page: Page, acao: 'salvar' | 'pendencias') =>
  page.evaluate((nome) => void (window as unknown as Record<string, () => void>)[nome](), acao);

test.describe('records of a list', () => {
  test.use(CELULAR);

  test.beforeEach(async ({ page }) => {
    await servirCampos(page, raiz);
    await page.goto(`${ENDERECO_CAMPOS}#registros`);
    await expect(linhas(page)).toHaveCount(4);
  });

  test('are deleted one by one by sliding, several after a long press', async ({ page }) => {
    expect(await violacoes(page)).toEqual([]);
    const primeira = linhas(page).first();
    // The first answer keeps the record, so the same row can be slid again. Only the second one
    // deletes it, and 4 rows become 3.
    for (const resposta of ['Não', 'Sim']) {
      // The row must have slid back before it is slid again, or the second pass would start from
      // the place where the first one ended.
      await expect.poll(() => primeira.evaluate((linha) => linha.scrollLeft)).toBe(0);
      await primeira.evaluate((linha) => linha.scrollTo(linha.scrollWidth, 0));
      await primeira.getByText('Excluir').click();
      await page.getByRole('button', { name: resposta }).click();
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
    }
    await expect(linhas(page)).toHaveCount(3);

    await linhas(page).nth(1).getByText('Conjuge').hover();
    // The button is held until a box is ticked, so no length of press is assumed. After that a
    // plain click is enough to tick another row.
    await page.mouse.down();
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1);
    await page.mouse.up();
    await linhas(page).nth(2).getByText('Alimentando').click();
    expect(await violacoes(page)).toEqual([]);
    await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
    await page.getByRole('button', { name: 'Excluir selecionados' }).click();
    await page.getByRole('button', { name: 'Sim' }).click();
    // Two of the three rows were ticked, so one is left.
    await expect(linhas(page)).toHaveCount(1);
    await expect(page.getByRole('button', { name: 'Adicionar' })).toBeVisible();
  });

  test('grow by one that starts from its type, is asked about before it is lost, and stands first once saved', async ({
    page,
  }) => {
    await page.getByRole('button', { name: 'Adicionar' }).click();
    await expect(page.getByText('Qual tipo de familiar você deseja adicionar?')).toBeVisible();
    await expect(linhas(page).first()).toBeHidden();
    expect(await violacoes(page)).toEqual([]);
    await page.getByRole('button', { name: 'Dependente' }).click();
    await entrada(page, 'nome').fill('Caio Duarte');
    await chamar(page, 'salvar');
    // Saving without a codigo puts the cursor there and stores nothing yet.
    await expect(entrada(page, 'codigo')).toBeFocused();

    await chamar(page, 'pendencias');
    // Refusing to leave keeps what was typed: nome isn't filled in again, yet the saved row shows
    // it.
    await page.getByRole('button', { name: 'Não' }).click();
    await entrada(page, 'codigo').fill('21');
    await entrada(page, 'cpf').fill('15350946056');
    await entrada(page, 'dataNascimento').fill('01022012');
    await chamar(page, 'salvar');
    await expect(linhas(page)).toHaveCount(5);
    await expect(linhas(page).first()).toContainText('Caio Duarte');
  });

  test('are reached from their pendências, with the field framed until the user goes on', async ({ page }) => {
    await chamar(page, 'pendencias');
    await expect(page.getByRole('heading', { name: 'Dependentes' })).toBeVisible();
    expect(await violacoes(page)).toEqual([]);
    await page.getByRole('button', { name: 'Preencha este campo.' }).click();
    const nome = page.locator('[nomecampo=nome]');
    await expect(nome).toHaveClass(/focused/);
    await expect(nome).toBeInViewport();
    await page.locator('[nomecampo=cpf]').click();
    await expect(nome).not.toHaveClass(/focused/);
  });
});
