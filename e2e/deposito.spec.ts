import { fileURLToPath } from 'node:url';

import type { APIRequestContext, Page } from '@playwright/test';
import { build } from 'esbuild';

import { expect, test } from './base';
import type {} from './deposito/main';

const DECLARACAO = 'api/contribuintes/10120230364/declaracoes/2023';
const BENS = `${DECLARACAO}/conteudo/bens`;

let pagina: string;

test.beforeAll(async () => {
  const { outputFiles } = await build({
    entryPoints: [fileURLToPath(new URL('deposito/main.ts', import.meta.url))],
    bundle: true,
    write: false,
    charset: 'utf8',
    define: {
      AMBIENTE: '"development"',
      URL_BASE: '"/zefoonline"',
      CHAVE_PUBLICA_BUNDLE: '""',
      ID_VERSAO_FRONTEND: '""',
      HOSTS: '{}',
    },
  });
  pagina = `<!doctype html><meta charset="utf-8"><body><script>${outputFiles[0].text.replaceAll('</script', '<\\/script')}</script>`;
});

test.beforeEach(async ({ page, request }) => {
  await desligarFalhas(request);
  await page.route('/bancada', (rota) => rota.fulfill({ contentType: 'text/html', body: pagina }));
  await page.goto('/bancada');
  await page.waitForFunction(() => window.bancada);
  await page.evaluate(async () => {
    await window.bancada.entrar();
    await window.bancada.iniciar(2023);
    await window.bancada.carregar();
    await window.bancada.salvar('11');
  });
});

/** Makes requests to that address fail, or their answers come late. */
const falhar = (request: APIRequestContext, caminho: string, falha: object) =>
  request.post('/desenvolvimento/falhas', { data: { caminho, ...falha } });
const desligarFalhas = (request: APIRequestContext) => request.delete('/desenvolvimento/falhas');

/** Screen, memory and back end agree on the assets, and the taxpayer has read exactly this. */
async function conferir(page: Page, bens: string[], avisos: (string | RegExp)[]): Promise<void> {
  const ler = () =>
    page.evaluate(async () => [window.bancada.naTela(), window.bancada.naMemoria(), await window.bancada.noServidor()]);
  await expect.poll(ler).toEqual([bens, bens, bens]);
  const lidos = await page.evaluate(() => window.bancada.avisos());
  expect(lidos).toHaveLength(avisos.length);
  avisos.forEach((aviso, indice) => expect(lidos[indice]).toMatch(aviso));
}

test('of two loads that cross, the one asked for last stays, and saves go to it', async ({ page, request }) => {
  await page.evaluate(() => window.bancada.iniciar(2022));
  await falhar(request, DECLARACAO.replace('2023', '2022'), { metodo: 'GET', atraso: 400 });
  const cargas = await page.evaluate(async () => {
    const tardia = window.bancada.carregar();
    await window.bancada.continuar(2023);
    return Promise.all([window.bancada.carregar(), tardia]);
  });
  expect(cargas).toEqual([2023, 2022]);
  expect(await page.evaluate(() => window.bancada.aberta())).toBe(2023);
  await page.evaluate(() => window.bancada.salvar('21'));
  await conferir(page, ['11', '21'], []);
});

test('an answer that comes after the logout brings nothing back', async ({ page, request }) => {
  await falhar(request, DECLARACAO, { metodo: 'GET', atraso: 400 });
  await page.evaluate(async () => {
    const tardia = window.bancada.carregar();
    await window.bancada.sair();
    await tardia;
  });
  expect(await page.evaluate(() => [window.bancada.aberta(), window.bancada.temSessao()])).toEqual([null, false]);
});

for (const [resposta, falha, aviso] of [
  ['400', { status: 400, corpo: { message: 'O valor não é válido' } }, 'O valor não é válido. Erro: 400'],
  ['404', { status: 404, corpo: { message: 'Endereço não encontrado.' } }, /^Não foi possível salvar/],
  [
    '409',
    { status: 409, corpo: { message: 'A declaração foi alterada em outro aparelho.' } },
    'A declaração foi alterada em outro aparelho.',
  ],
  ['500', { status: 500, corpo: 'Erro interno' }, /^Não foi possível salvar/],
  ['503 from a page of the server', { status: 503, corpo: '<html>' }, 'Serviço indisponível'],
  ['not at all', { status: 0 }, 'Serviço indisponível'],
] as const) {
  test(`a new record answered ${resposta} is nowhere, and the taxpayer told once`, async ({ page, request }) => {
    await falhar(request, BENS, { metodo: 'POST', ...falha });
    expect(await page.evaluate(() => window.bancada.salvar('21'))).toBe(false);
    await conferir(page, ['11'], [aviso]);
    await desligarFalhas(request);
    expect(await page.evaluate(() => window.bancada.salvar('21'))).toBe(true);
    await conferir(page, ['11', '21'], []);
  });
}

test('a record that was saved although the answer got lost shows up by itself', async ({ page }) => {
  await page.route(`**/${BENS}`, async (rota) => {
    await rota.fetch();
    await rota.abort();
  });
  expect(await page.evaluate(() => window.bancada.salvar('21'))).toBe(false);
  await conferir(page, ['11', '21'], ['Serviço indisponível']);
});

test('a record deleted elsewhere leaves the list when it is saved again', async ({ page }) => {
  await page.evaluate(() => window.bancada.salvar('21'));
  await page.evaluate(() => window.bancada.excluirEmOutroLugar('21'));
  await page.evaluate(() => window.bancada.alterar('21', '31'));
  await conferir(page, ['11'], [/não existe mais/]);
});
