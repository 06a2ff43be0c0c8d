import type { Page } from '@playwright/test';

import { expect } from './base';

/** What a portal opens: a session, and one thing to be done with it. */
export async function enderecoPortal(page: Page, cpf: string, acao: string, exercicio = 2023, nivel = 'ouro'): Promise<string> {
  const data = { cpf, nivel, modoAcesso: 'ivex' };
  const { tokenExtrato } = await (await page.request.post('/desenvolvimento/token-extrato', { data })).json();
  return `/?acao=${acao}&exercicio=${exercicio}&tokenExtrato=${tokenExtrato}`;
}

export async function abrirPortal(...pedido: Parameters<typeof enderecoPortal>): Promise<void> {
  await pedido[0].goto(`${await enderecoPortal(...pedido)}&simular=ivex`);
}

/** A portal opens the client in a window of its own. A test's can't close: it remembers that it was asked to. */
export const lembrarFechamento = (page: Page) =>
  page.addInitScript(() => (window.close = () => document.documentElement.toggleAttribute('data-fechada', true)));
export const esperarFechamento = (page: Page) => expect(page.locator('html[data-fechada]')).toBeAttached();
