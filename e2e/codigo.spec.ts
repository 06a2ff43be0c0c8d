/*
 * Checks how the client starts when its own files arrive badly. The first test lets each built
 * script, style sheet and JSON file fail once and still expects to reach a record; the second
 * serves HTML in the place of scripts and expects a notice with a way to try again.
 */
import { readdirSync } from 'node:fs';

import { expect, test } from './base';
import { botao } from './exercicio';
import { abrirFicha, campo } from './passos';
import { enderecoPortal } from './portal';

test.use({ construcao: 'ensaio' });

test('each file of the client may be lost once, at the start, in a portal and on a record page', async ({
  page,
  request,
  falhar,
}) => {
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-10' } });
  const listar = (pasta: string, prefixo: string) =>
    readdirSync(new URL(`../dist/ensaio/${pasta}`, import.meta.url)).map((nome) => prefixo + nome);
  // The names are read from the build's output folder, because they differ between builds; that
  // folder must exist before the test runs.
  const arquivos = [...listar('cliente', '/'), ...listar('validacao', 'validacao/bundle/')];
  for (const caminho of arquivos.filter((nome) => /\.(js|css|json)$/.test(nome))) {
    await falhar({ caminho, status: 503, vezes: 1 });
  }
  let cargas = 0;
  page.on('domcontentloaded', () => cargas++);

  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Sua declaração do ZEFO' })).toBeVisible();

  await page.goto(await enderecoPortal(page, '12345678909', 'iniciar'));
  await botao(page, 'Iniciar Em Branco').click();
  await abrirFicha(page, 'Pagamentos');
  await botao(page, 'Dentista').click();
  await expect(campo(page, 'codigo')).toBeVisible();
  // Two calls of `goto` make two loads. A third would mean that a lost file was recovered by
  // reloading the page, which could cost the taxpayer what was typed.
  expect(cargas).toBe(2);
  // Most of them belong to pages that nobody has opened.
  await request.delete('/desenvolvimento/falhas');
});

test('where pages come in the place of code, the taxpayer reads what to do', async ({ page, falhar, reparar }) => {
  const aviso = page.getByRole('heading', { name: 'O Quadrante não pôde ser aberto' });
  await falhar({ caminho: '/*.js', status: 200, corpo: '<p>Bloqueado</p>' });
  await page.goto('/');
  // It would wait for a script that is only late.
  await page.evaluate(() => document.getAnimations().forEach((espera) => espera.finish()));
  await expect(aviso).toBeVisible();

  await reparar();
  // Now only the main script is replaced, and the other scripts arrive as they should.
  await falhar({ caminho: '/main-*.js', status: 200, corpo: '<p>Bloqueado</p>' });
  await page.reload();
  await expect(aviso).toBeVisible();
  await reparar();
  await botao(page, 'Tentar novamente').click();
  await expect(page.getByRole('heading', { name: 'Sua declaração do ZEFO' })).toBeVisible();
});
