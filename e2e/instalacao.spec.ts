/*
 * Plays a taxpayer sent by a portal: one test takes a declaration inside a frame from the portal's
 * address to the receipt, the other loses the answer to the login. Both take their address from
 * enderecoPortal. The second calls lembrarFechamento before the page is opened, so that
 * esperarFechamento can tell at the end whether it closed.
 */
import type { Route } from '@playwright/test';

import { expect, test } from './base';
import { botao } from './exercicio';
import { abrirFicha, entrada } from './passos';
import { enderecoPortal, esperarFechamento, lembrarFechamento } from './portal';

// What taxpayers get, served as docs/instalacao.md tells.
test.use({ construcao: 'ensaio' });

test("a declaration goes from a portal's address to its receipt in a narrow frame", async ({ page, request }) => {
  // The back end is set to May 2023 while the browser keeps its own date. The check below that no
  // deadline has passed rests on this difference.
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-10' } });
  const endereco = await enderecoPortal(page, '12345678909', 'iniciar');
  const body = `<iframe name="cliente" src="${endereco}" style="width: 720px; height: 700px"></iframe>`;
  await page.route('**/portal', (rota) => rota.fulfill({ contentType: 'text/html', body }));
  await page.goto('/portal');
  // This Frame object outlives the reload further down, so the locators made from it go on
  // working.
  const cliente = page.frame('cliente')!;
  await expect(cliente.getByText('CPF 123.456.789-09, ZEFO 2023')).toBeVisible();
  await botao(cliente, 'Iniciar Pré-preenchida').click();
  await expect(botao(cliente, 'Menu')).toBeVisible();

  // The portal's address still says "iniciar".
  await cliente.evaluate(() => location.reload());
  await botao(cliente, 'Continuar').click();
  await abrirFicha(cliente, 'Entregar');
  await entrada(cliente, 'banco').click();
  await botao(cliente, /^001 - /).click();
  for (const [nome, valor] of Object.entries({ agencia: '3402', conta: '28415', dvConta: '7' })) {
    await entrada(cliente, nome).fill(valor);
  }
  await entrada(cliente, 'tipoConta').click();
  await botao(cliente, /^Conta Corrente/).click();
  await cliente.getByRole('checkbox', { name: 'Aceito os termos' }).click();
  // By this device's clock the last day was years ago.
  await expect(cliente.getByText('O prazo de entrega terminou')).toHaveCount(0);
  await botao(cliente, 'Entregar Declaração').click();
  const recibo = cliente.locator('ion-modal');
  await expect(recibo).toContainText(/Recibo: *\d{12}/);
  await expect(recibo).not.toContainText('multa');
  await botao(recibo, 'Ok').click();
  await expect(cliente.getByText('Esta janela já pode ser fechada.')).toBeVisible();
  // Runs inside the frame and reads its session storage, where null means that the key is gone.
  expect(await cliente.evaluate(() => sessionStorage.getItem('tokenSessaoCorrente'))).toBeNull();
});

test("a portal's login whose answer is lost says that it was the line, and leads back", async ({ page }) => {
  await lembrarFechamento(page);
  const perder = async (rota: Route) => {
    // The request reaches the server and is answered before the page sees it fail. An abort alone
    // would leave the server without the login.
    await rota.fetch();
    await rota.abort();
  };
  await page.route('**/autenticacao/token-extrato', perder, { times: 1 });
  await page.goto(await enderecoPortal(page, '12345678909', 'iniciar'));
  await expect(page.getByRole('alertdialog')).toContainText('A conexão falhou enquanto sua sessão era aberta');
  await botao(page, 'Voltar ao portal').click();
  await esperarFechamento(page);
});
