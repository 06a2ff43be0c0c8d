/*
 * Follows the payment slips of a declaration through their three ways out: barcode, QR code and
 * PDF. The tests reach the slips from the exercise page or from a portal, plant failures in the
 * server's answers, and read the clipboard or the dialogs to see what the taxpayer gets. The
 * server's date decides whether a slip can still be paid, so it is set before each test.
 */
import { devices, Page } from '@playwright/test';

import { expect, test } from './base';
import { abrirExercicio, botao, dialogo, responder, semViolacoes } from './exercicio';
import { ler } from './passos';
import { abrirPortal, esperarFechamento, lembrarFechamento } from './portal';

const [CARLA, LAURO] = ['11144477735', '20230340431'];

const darf = (page: Page, name: RegExp) => page.getByRole('region', { name });
const colado = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

test.use({ permissions: ['clipboard-read', 'clipboard-write'], contextOptions: { reducedMotion: 'reduce' } });

// 10 May lies before the due date of 31/05/2023, so the quota can be paid unless a test moves the
// date.
test.beforeEach(async ({ page, request }) => {
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-10' } });
  await lembrarFechamento(page);
});

test('a quota is paid with its barcode, its QR code or its PDF', async ({ page, baseURL }) => {
  const deFora: string[] = [];
  // Collects requests that leave the test server; addresses such as `data:` and `blob:` don't
  // count. The list must still be empty at the end, so neither the QR code nor the PDF may come
  // from an outside service.
  page.on('request', (pedido) => /^http/.test(pedido.url()) && !pedido.url().startsWith(baseURL!) && deFora.push(pedido.url()));
  await abrirExercicio(page, CARLA, 2023);
  await botao(page, 'Imprimir DARF').click();
  const quota = darf(page, /quota/);
  await expect(quota).toContainText('R$ 2.418,75');
  await expect(quota).toContainText('31/05/2023');
  await semViolacoes(page);

  await quota.getByRole('button', { name: 'Copiar código de barras' }).click();
  await responder(page, 'Código de barras copiado', 'OK');
  const linha = await colado(page);
  // Four blocks of eleven digits, a hyphen and one digit: 48 digits in all.
  expect(linha).toMatch(/^(\d{11}-\d ?){4}$/);
  // As in the frame of a portal that doesn't allow it by name.
  await page.evaluate(() => (navigator.clipboard.writeText = () => Promise.reject(new DOMException('', 'NotAllowedError'))));
  await botao(quota, 'Copiar QR code').click();
  await responder(page, 'QR code copiado para sua área de transferência!', 'OK');
  // The clipboard still held the line with its hyphens, so finding the bare 48 digits proves that
  // a second copy took place although `writeText` was refused.
  expect(await colado(page)).toBe(linha.replace(/\D/g, ''));
  const [arquivo] = await Promise.all([page.waitForEvent('download'), botao(quota, 'Baixar PDF').click()]);
  expect(arquivo.suggestedFilename()).toBe('DARF-COTA-2023.pdf');

  await botao(darf(page, /pessoa idosa/), 'Copiar QR code').click();
  await responder(page, 'QR code indisponível, utilize o código de barras', 'OK');
  expect(deFora).toEqual([]);
  await botao(page, 'Voltar').click();
  await expect(page.getByText('Serviços do Exercício')).toBeVisible();
});

test('what fails or is slow says so and leaves a way on', async ({ page, falhar, segurar, reparar }) => {
  await falhar({ caminho: 'salvar-recuperar/darfs/*', status: 500, vezes: 1 });
  await abrirExercicio(page, CARLA, 2023);
  await botao(page, 'Imprimir DARF').click();
  await responder(page, 'Não foi possível carregar os dados dos DARFs.', 'OK');
  await botao(page, 'ZEFO 2023').click();

  // With the answer held back, the loading text stays up long enough to be checked; `soltar` lets
  // it through.
  const soltar = await segurar('salvar-recuperar/darfs/*');
  // Without `vezes` this failure lasts until `reparar`, after which the same button has to work.
  // The two for the PDF serve one request each, in the order they are planted: first the refusal
  // with its own text, then a 200 whose content the page can't use.
  await falhar({ caminho: 'salvar-recuperar/codBarras/*', status: 500 });
  await falhar({ caminho: 'salvar-recuperar/pdf/*', status: 422, corpo: 'O DARF está sendo recalculado.', vezes: 1 });
  await falhar({ caminho: 'salvar-recuperar/pdf/*', status: 200, corpo: { pdf: 'AAAA', nomeArquivo: 'a.pdf' }, vezes: 1 });
  await botao(page, 'Imprimir DARF').click();
  await expect(page.getByText('Carregando...')).toBeVisible();
  await soltar();
  const quota = darf(page, /quota/);
  await botao(quota, 'Copiar código de barras').click();
  await responder(page, 'Erro ao copiar código de barras, tente novamente', 'OK');
  // The QR code is obtained through the PDF's address, which is why the failures planted there
  // show up on this button.
  await botao(quota, 'Copiar QR code').click();
  await ler(page, 'O DARF está sendo recalculado.');
  await botao(quota, 'Copiar QR code').click();
  await ler(page, 'Erro ao obter dados do DARF');
  await reparar();
  await botao(quota, 'Copiar código de barras').click();
  await responder(page, 'Código de barras copiado', 'OK');
});

test('a portal leads to the tax or to the fine, says what can be paid no more, and closes after them', async ({
  page,
  request,
  falhar,
}) => {
  // Replaces the date set before each test with one that is past the due date.
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-12-01' } });
  await abrirPortal(page, LAURO, 'darf');
  await expect(page.getByText('volte ao portal e abra os seus débitos')).toBeVisible();
  await expect(darf(page, /quota/)).toContainText('O prazo para pagar este DARF terminou em 31/05/2023.');
  await expect(darf(page, /Multa/)).toHaveCount(0);

  // The two entries exclude each other: `darf` shows the quota without the fine, `maed` the fine
  // without the quota.
  await abrirPortal(page, LAURO, 'maed');
  const multa = darf(page, /Multa/);
  await expect(multa).toContainText('5320');
  await expect(darf(page, /quota/)).toHaveCount(0);
  await botao(multa, 'Baixar PDF').click();
  await responder(page, 'O prazo desta guia terminou.', 'OK');
  await botao(page, 'Voltar').click();
  await esperarFechamento(page);

  // A successful answer that reports no slip gives a notice on the page, whereas the 404 below
  // gives a dialog, and the window closes after it.
  await falhar({ caminho: 'salvar-recuperar/darfs/*', status: 200, corpo: { possuiDarfZEFO: false }, vezes: 1 });
  await abrirPortal(page, CARLA, 'darf');
  await expect(page.getByText('Não há DARF a pagar nesta declaração.')).toBeVisible();
  await semViolacoes(page);
  await falhar({ caminho: 'salvar-recuperar/darfs/*', status: 404, corpo: 'Declaração não encontrada.', vezes: 1 });
  await abrirPortal(page, CARLA, 'darf');
  await responder(page, 'Declaração não encontrada.', 'OK');
  await esperarFechamento(page);
  await abrirPortal(page, CARLA, 'darf', 2023, 'bronze');
  await responder(page, 'Por isso não será possível acessar o DARF.', 'OK');
  await esperarFechamento(page);
});

test.describe('in the phone shell', () => {
  // Only these settings are taken over, because a device also brings `defaultBrowserType`, which
  // Playwright doesn't accept inside a `describe`.
  const { userAgent, viewport, isMobile, hasTouch } = devices['Pixel 7'];
  test.use({ userAgent, viewport, isMobile, hasTouch });

  test('a quota opens as a PDF, and its barcode is copied', async ({ page, context }) => {
    // An init script runs before the page's own scripts, so the client finds the key when it
    // starts.
    await page.addInitScript(() => sessionStorage.setItem('simular', 'android'));
    await abrirExercicio(page, CARLA, 2023);
    await botao(page, 'Imprimir DARF').click();
    const quota = darf(page, /quota/);
    await expect(quota).toBeVisible();
    await semViolacoes(page);
    const [documento] = await Promise.all([context.waitForEvent('page'), botao(quota, 'Abrir PDF').click()]);
    await documento.close();
    // The PDF's page took the focus, and a browser lets only a focused document write to the
    // clipboard.
    await page.bringToFront();
    await quota.getByRole('button', { name: 'Copiar código de barras' }).click();
    await expect(dialogo(page)).toContainText('Código de barras copiado');
  });
});
