import type { Frame, Locator, Page } from '@playwright/test';

import { expect } from './base';
import { abrirFicha, entrar } from './passos';
import { violacoes } from './violacoes';

export const botao = (em: Page | Frame | Locator, name: string | RegExp) => em.getByRole('button', { name, exact: true });
export const dialogo = (page: Page) => page.getByRole('alertdialog');

export async function abrirExercicio(page: Page, cpf: string, exercicio: number, nivel = 'OURO'): Promise<void> {
  await page.goto('/');
  await page.getByText(nivel, { exact: true }).click();
  await entrar(page, cpf);
  await botao(page, `ZEFO ${exercicio}`).click();
}

/** From the page of its exercise into a declaration that has been begun, and to a page of it. */
export async function continuarDeclaracao(page: Page, ficha?: string): Promise<void> {
  await botao(page, 'Preencher declaração').click();
  await botao(page, 'Continuar').click();
  if (ficha) {
    await abrirFicha(page, ficha);
  }
}

/** The page as it stands once nothing is on its way any more, the page before it included. */
export async function semViolacoes(page: Page): Promise<void> {
  await expect(page.locator('.espera, ion-loading')).toHaveCount(0);
  await expect.poll(() => violacoes(page)).toEqual([]);
}

/** Answers the question on the screen. */
export async function responder(page: Page, pergunta: string | RegExp, resposta: string): Promise<void> {
  // The one before may still be on its way out.
  const aberto = dialogo(page).filter({ hasText: pergunta });
  await expect(aberto).toContainText(pergunta);
  await botao(aberto, resposta).click();
}
