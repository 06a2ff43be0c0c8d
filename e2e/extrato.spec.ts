/*
 * Follows a declaration on the page of its exercise: begun, continued, started over, cleared,
 * printed and amended, then the same from a portal and in a phone shell. Between steps the tests
 * come back to that page through fecharDeclaracao, because its text and buttons show the state
 * they check. Where the screen alone proves too little, lerDeclaracao asks the back end with the
 * token of the page's own session. Routes that fail, stall or lose an answer are set up before the
 * click that sends the request.
 */
import { devices, Page, Route } from '@playwright/test';

import { expect, test } from './base';
import { usarOutroDispositivo } from './declaracao-pronta';
import { abrirExercicio, botao, responder, semViolacoes } from './exercicio';
import { abrirFicha, darTempo, ler } from './passos';
import { abrirPortal, esperarFechamento, lembrarFechamento } from './portal';

/**
 * The tests rely on the state in which each cpf starts: the first has nothing begun, the second
 * has delivered 2023, the third has an amendment under way. Each test that begins a declaration
 * for ANA takes an exercise of its own, 2018, 2019, 2020, 2021 or 2023, so it does not depend on
 * what another has left.
 */
const [ANA, CARLA, ELISA, GISELE, JOAO] = ['12345678909', '11144477735', '33344455508', '55566677720', '88899900078'];

const naDeclaracao = (page: Page) => expect(page).toHaveURL(/#\/dashboard/);

/** As the back end has it. */
async function lerDeclaracao(page: Page, cpf: string, exercicio: number) {
  // The token lies in the session storage of that one page, so a page has to have a session for
  // this exercise before it can be asked about. Another page has its own.
  const authorization = await page.evaluate(() => sessionStorage.getItem('tokenSessaoCorrente') ?? '');
  const resposta = await page.request.get(`/zefoonline/api/contribuintes/${cpf}/declaracoes/${exercicio}`, {
    headers: { authorization },
  });
  return resposta.json();
}

async function fecharDeclaracao(page: Page): Promise<void> {
  // The dashboard has to be there first, as the tests call this straight after the click that
  // opens the declaration. Waiting for the address at the end makes sure that the next step finds
  // the page of the exercise.
  await naDeclaracao(page);
  await abrirFicha(page, 'Fechar');
  await expect(page).toHaveURL(/#\/informacoes-exercicio/);
}

// Two widths, and an exercise for each: the test expects "Não iniciada" at the start, which a
// shared year could not promise to both.
for (const [largura, altura, exercicio] of [
  [390, 844, 2021],
  [1280, 800, 2020],
]) {
  test.describe(`at ${largura} pixels`, () => {
    // Belongs to the group and not to the test, because the viewport has to be known before the
    // page is made.
    test.use({ viewport: { width: largura, height: altura } });

    test('a declaration is started, continued, started all over again and cleared', async ({ page }) => {
      await abrirExercicio(page, ANA, exercicio);
      await expect(page.getByText('Não iniciada')).toBeVisible();
      await semViolacoes(page);
      await botao(page, 'Preencher declaração').click();
      await expect(botao(page, 'Iniciar Pré-preenchida')).toBeVisible();
      await semViolacoes(page);
      await botao(page, 'Iniciar Pré-preenchida').click();
      await fecharDeclaracao(page);

      await botao(page, 'Preencher declaração').click();
      await responder(page, 'Quer continuar', 'Continuar');
      await fecharDeclaracao(page);

      await botao(page, 'Preencher declaração').click();
      await responder(page, 'Quer continuar', 'Reiniciar');
      await botao(page, 'Iniciar Em Branco').click();
      // Consent is asked for here but not at the first start, because now there is content to
      // lose.
      await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
      await naDeclaracao(page);
      // An empty list matches only an empty list, so this shows that the pre-filled content is
      // gone and not just hidden. The other fields of the answer are not compared.
      expect(await lerDeclaracao(page, ANA, exercicio)).toMatchObject({ rendimentos: [], pagamentos: [] });
      await fecharDeclaracao(page);

      await botao(page, 'Excluir o conteúdo da declaração').click();
      await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
      await expect(page.getByText('Não iniciada')).toBeVisible();
    });
  });
}

test('a delivered declaration is printed, kept and amended', async ({ page, context }) => {
  await abrirExercicio(page, CARLA, 2023);
  await expect(page.getByText('R$ 2.418,75')).toBeVisible();
  const [recibo] = await Promise.all([context.waitForEvent('page'), botao(page, 'Imprimir recibo').click()]);
  await recibo.close();
  const arquivos: string[] = [];
  // The listener comes before the click, or the first file could be missed.
  page.on('download', (arquivo) => arquivos.push(arquivo.suggestedFilename()));
  await botao(page, 'Compartilhar arquivos').click();
  await responder(page, 'Falta o do recibo', 'Salvar o recibo');
  // The second file comes only after an answer of its own, so the order is fixed: first DEC, then
  // REC. Downloads arrive in their own time, hence the poll, and only the last three letters of
  // the names are compared.
  await expect.poll(() => arquivos.map((nome) => nome.slice(-3))).toEqual(['DEC', 'REC']);
  await botao(page, 'Retificar declaração').click();
  await fecharDeclaracao(page);
  await expect(page.getByText('Retificadora em preenchimento')).toBeVisible();
});

test('who came with an access code amends with the file of the declaration', async ({ page }) => {
  await abrirExercicio(page, ELISA, 2023);
  // The first visit serves to get a real file; the second, with an access code, has to bring it
  // along.
  const [arquivo] = await Promise.all([page.waitForEvent('download'), botao(page, 'Compartilhar arquivos').click()]);
  const dec = { name: arquivo.suggestedFilename(), mimeType: '', buffer: await lerTudo(await arquivo.createReadStream()) };

  await abrirExercicio(page, ELISA, 2023, 'CÓDIGO ACESSO');
  await botao(page, 'Retificar declaração').click();
  await responder(page, 'Quer continuar', 'Reiniciar');
  const campo = page.locator('input[type=file]');
  // The same bytes under another name: replace changes the first 2023 only, which turns the
  // exercise into 2022. The refusal therefore rests on the name, and "Avançar" stays disabled
  // until the right file takes its place.
  await campo.setInputFiles({ ...dec, name: dec.name.replace('2023', '2022') });
  await expect(page.getByRole('alert')).toContainText(`Arquivo não é uma declaração de 2023 para o CPF ${ELISA}.`);
  await expect(botao(page, 'Avançar')).toBeDisabled();
  await campo.setInputFiles(dec);
  await semViolacoes(page);
  await botao(page, 'Avançar').click();
  await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
  await naDeclaracao(page);
});

/**
 * Joins the pieces as bytes and does not decode them, so the file goes back exactly as it came. An
 * empty stream gives an empty buffer.
 */
async function lerTudo(fluxo: AsyncIterable<Buffer>): Promise<Buffer> {
  const partes: Buffer[] = [];
  for await (const parte of fluxo) partes.push(parte);
  return Buffer.concat(partes);
}

test('what cannot be done is refused with its reason', async ({ page }) => {
  await abrirExercicio(page, GISELE, 2023);
  await botao(page, 'Retificar declaração').click();
  await responder(page, 'não pode ser retificada agora', 'OK');
  // This refusal comes on opening the exercise, while that of the declaration before it comes only
  // with the click to amend. Each abrirExercicio starts again from the first page with a new
  // sign-in.
  await abrirExercicio(page, JOAO, 2023);
  await responder(page, 'Mensagem não cadastrada para a situação do processamento da declacação: 5', 'OK');
  await abrirExercicio(page, CARLA, 2023, 'BRONZE');
  await responder(page, 'o comprovante da entrega não está neste aplicativo ou navegador', 'OK');
  await abrirExercicio(page, CARLA, 2022, 'CÓDIGO ACESSO');
  await botao(page, 'Extrato do processamento').click();
  await responder(page, 'use uma conta Selon de nível prata ou ouro', 'OK');
});

test('a statement that fails is asked for again, and one that is slow says so', async ({ page, falhar, segurar }) => {
  await falhar({ caminho: 'listar/*', status: 500, vezes: 1 });
  // Signs in by hand, because abrirExercicio would go on to click an exercise that is not listed
  // yet.
  await page.goto('/');
  await page.getByLabel('Informe o CPF').fill(ANA);
  await botao(page, 'Entrar (mock)').click();
  await responder(page, 'Não foi possível obter as declarações.', 'OK');
  await semViolacoes(page);
  // The answer is held back until soltar is called, so the loading text stands long enough to be
  // seen. It has to be in place before "Atualizar" sends the request.
  const soltar = await segurar('listar/*');
  await botao(page, 'Atualizar').click();
  await expect(page.getByText('Carregando...')).toBeVisible();
  await soltar();
  await expect(botao(page, 'ZEFO 2023')).toBeVisible();
  await expect(page.getByText('Carregando...')).toBeHidden();
  await semViolacoes(page);
});

test('what was begun or cleared without an answer is recognised', async ({ page }) => {
  // The back end does its work, but the page sees a broken connection. Requests with another
  // method are passed on; the route added last is asked first, so the one for DELETE hands a POST
  // on to the earlier one. The limit of 9 leaves room for a page that tries again.
  const perderResposta = (metodo: string) =>
    page.route(
      '**/declaracoes/2019',
      async (rota) => {
        if (rota.request().method() !== metodo) return rota.fallback();
        await rota.fetch();
        return rota.abort('connectionreset');
      },
      { times: 9 },
    );
  await abrirExercicio(page, ANA, 2019);
  await botao(page, 'Preencher declaração').click();
  await perderResposta('POST');
  await botao(page, 'Iniciar Em Branco').click();
  // Getting here without an error shows that the page recognised its own declaration although the
  // answer to the POST was lost.
  await fecharDeclaracao(page);
  await perderResposta('DELETE');
  await botao(page, 'Excluir o conteúdo da declaração').click();
  await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
  await ler(page, 'Declaração excluída com sucesso!');
  await expect(page.getByText('Não iniciada')).toBeVisible();
});

test('what another device has begun or deleted is noticed, and a restart that fails takes nothing away', async ({
  page,
  request,
}) => {
  await abrirExercicio(page, ANA, 2023);
  await botao(page, 'Preencher declaração').click();
  await expect(botao(page, 'Iniciar Pré-preenchida')).toBeVisible();
  // A page made by the browser gets a context of its own, with separate storage and session, and
  // so can act as another device. One made by the same context would share local storage with the
  // first. The baseURL makes "/" lead to the same server.
  const outro = await page
    .context()
    .browser()!
    .newPage({ baseURL: new URL(page.url()).origin });
  await abrirExercicio(outro, ANA, 2023);
  await botao(outro, 'Preencher declaração').click();
  await botao(outro, 'Iniciar Pré-preenchida').click();
  await naDeclaracao(outro);
  // The page still offers a start, although the other device has begun in the meantime. The click
  // must open what is there: the incomes checked below are the pre-filled ones, which a blank
  // start would have wiped out.
  await botao(page, 'Iniciar Em Branco').click();
  await ler(page, 'já tinha sido iniciada');
  await naDeclaracao(page);
  expect((await lerDeclaracao(page, ANA, 2023)).rendimentos).not.toEqual([]);
  await fecharDeclaracao(page);

  await botao(page, 'Preencher declaração').click();
  await responder(page, 'Quer continuar', 'Reiniciar');
  // Only the POST fails; reading and deleting still reach the back end. If the restart deleted the
  // old content before the new was made, the check after unroute would find it gone.
  await page.route('**/declaracoes/2023', (rota) =>
    rota.request().method() === 'POST' ? rota.fulfill({ status: 500 }) : rota.fallback(),
  );
  await botao(page, 'Iniciar Em Branco').click();
  await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
  await expect(page.getByText('Você concorda em excluir')).toHaveCount(0);
  await responder(page, 'Tente novamente mais tarde!', 'OK');
  await page.unroute('**/declaracoes/2023');
  expect((await lerDeclaracao(page, ANA, 2023)).rendimentos).not.toEqual([]);
  await botao(page, 'Iniciar Em Branco').click();
  await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
  await naDeclaracao(page);
  expect((await lerDeclaracao(page, ANA, 2023)).rendimentos).toEqual([]);
  await fecharDeclaracao(page);

  // The other page has stood in the declaration since it began it. It now deletes what this page
  // still shows as begun, so "Continuar" runs into the refusal.
  await fecharDeclaracao(outro);
  await botao(outro, 'Excluir o conteúdo da declaração').click();
  await responder(outro, 'Você concorda em excluir seu conteúdo?', 'Sim');
  await expect(outro.getByText('Não iniciada')).toBeVisible();
  await botao(page, 'Preencher declaração').click();
  await responder(page, 'Quer continuar', 'Continuar');
  await ler(page, 'não possui permissão para continuar');
  await expect(page.getByText('Não iniciada')).toBeVisible();

  await botao(outro, 'Preencher declaração').click();
  await botao(outro, 'Iniciar Em Branco').click();
  await naDeclaracao(outro);
  await outro.close();
  // Whoever comes back to a window sees what the other one has done.
  const voltarATela = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await voltarATela();
  await expect(page.getByText('Em preenchimento')).toBeVisible();

  // An answer that is overtaken has nothing to say any more.
  const antiga = new Promise<() => Promise<void>>((pronta) => {
    const atrasar = async (rota: Route) => {
      const response = await rota.fetch();
      pronta(() => rota.fulfill({ response }).catch(() => undefined));
    };
    // Not awaited, since the function given to a promise runs synchronously. The limit of one lets
    // the readings that follow through.
    void page.route('**/declaracoes/2023', atrasar, { times: 1 });
  });
  await voltarATela();
  // Waits until the old state has really been read, and only then deletes; otherwise the held
  // answer could already be the new one.
  const responderAntiga = await antiga;
  await botao(page, 'Excluir o conteúdo da declaração').click();
  await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
  await expect(page.getByText('Não iniciada')).toBeVisible();
  await responderAntiga();
  // The text is already right at this point, so a check made at once would pass before the late
  // answer could do harm. The page gets time to act on it first.
  await darTempo(page);
  await expect(page.getByText('Não iniciada')).toBeVisible();

  // The statement may have been read before another device went on.
  await botao(page, 'Voltar').click();
  await expect(botao(page, 'ZEFO 2023')).toBeVisible();
  // Begins the declaration once the list is on the screen, so that its entry is out of date when
  // it is clicked.
  await (await usarOutroDispositivo(request, ANA, 2023)).iniciar(1);
  await botao(page, 'ZEFO 2023').click();
  await expect(page.getByText('Em preenchimento')).toBeVisible();
});

test.describe('from a portal', () => {
  // Set up before a page is loaded, as esperarFechamento later relies on it.
  test.beforeEach(({ page }) => lembrarFechamento(page));

  test('each action leads into the declaration or to its document', async ({ page, context }) => {
    // Nobody has clicked here yet, whatever the test runner does to the page.
    await page.addInitScript(() => Object.defineProperty(navigator, 'userActivation', { value: { isActive: false } }));
    await abrirPortal(page, CARLA, 'imprimir-declaracao');
    // Without a user's click the page does not open the document by itself but offers "Abrir". The
    // wait for the new window starts before that click.
    const [documento] = await Promise.all([context.waitForEvent('page'), botao(page, 'Abrir').click()]);
    await expect(page.getByText('O documento abre em outra janela.')).toBeVisible();
    await documento.close();
    await esperarFechamento(page);
    // Nothing has been begun for 2018 yet, so "continuar" leads to the choice of a start. The same
    // link further down finds the declaration begun and offers to go on with it.
    await abrirPortal(page, ANA, 'continuar', 2018);
    await botao(page, 'Iniciar Em Branco').click();
    await naDeclaracao(page);
    await abrirPortal(page, ANA, 'continuar', 2018);
    await expect(botao(page, 'Continuar')).toBeVisible();
    await semViolacoes(page);
    await botao(page, 'Continuar').click();
    await naDeclaracao(page);
    await abrirPortal(page, ELISA, 'retificar');
    await expect(page.getByText('Identificamos uma declaração já iniciada.')).toBeVisible();
    // To begin the original would cost him the amending one.
    await abrirPortal(page, ELISA, 'iniciar');
    await expect(page.getByText('Identificamos uma declaração já iniciada.')).toBeVisible();
    await botao(page, 'Fechar').click();
    await esperarFechamento(page);
    // The window also has to close when the taxpayer just goes back, without having done anything.
    await abrirPortal(page, CARLA, 'retificar', 2023, 'codigo-acesso');
    await botao(page, 'Voltar').click();
    await esperarFechamento(page);
  });

  test('who could not begin to amend again tries once more', async ({ page, falhar }) => {
    await abrirPortal(page, ELISA, 'retificar');
    await botao(page, 'Reiniciar').click();
    // Set after the click on "Reiniciar", as the request goes out only with the consent below. It
    // ends after two requests, so no reparar is needed before the next attempt.
    await falhar({ caminho: '*/declaracoes/2023', metodo: 'POST', status: 500, vezes: 2 });
    await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
    await responder(page, 'Tente novamente', 'OK');
    await botao(page, 'Reiniciar').click();
    await responder(page, 'Você concorda em excluir seu conteúdo?', 'Sim');
    await expect(page).toHaveURL(/#\/dashboard/);
  });

  test('what leads nowhere is told, and then the window closes', async ({ page }) => {
    // Opened by its address, because this case needs a token that is refused. In each case here
    // the notice has to be answered before the window closes.
    await page.goto('/?simular=ivex&acao=iniciar&exercicio=2023&tokenExtrato=recusado');
    await responder(page, 'O acesso pelo portal expirou.', 'OK');
    await esperarFechamento(page);
    await abrirPortal(page, ANA, 'iniciar', 2031);
    await responder(page, 'Não foi possível acessar a declaração com esses parâmetros', 'OK');
    await esperarFechamento(page);
    await abrirPortal(page, GISELE, 'retificar');
    await responder(page, 'não pode ser retificada agora', 'OK');
    await esperarFechamento(page);
    await abrirPortal(page, CARLA, 'imprimir-declaracao', 2023, 'bronze');
    await responder(page, 'o comprovante da entrega não está neste aplicativo ou navegador', 'OK');
    await esperarFechamento(page);
  });
});

test.describe('in the phone shell', () => {
  // Only these four settings are taken from the device. Its description also names a browser, and
  // Playwright does not let a group of tests change that.
  const { userAgent, viewport, isMobile, hasTouch } = devices['Pixel 7'];
  test.use({ userAgent, viewport, isMobile, hasTouch });

  test('news mark the exercise and what they are about, until that is opened', async ({ page, context }) => {
    // Has to run before the application's own scripts, which is why it is set before the page is
    // opened.
    await page.addInitScript(() => sessionStorage.setItem('notificacoes', 'denied'));
    await page.goto('/?simular=android');
    await page.getByLabel('Informe o CPF').fill(CARLA);
    await botao(page, 'Entrar (mock)').click();
    await responder(page, 'O aplicativo está sem permissão para receber notificações', 'Não perguntar novamente');
    const exercicio = botao(page, 'ZEFO 2022');
    await expect(exercicio).toBeVisible();
    // Stands in for news that arrive from outside. The function runs in the browser and cannot see
    // the constants of this file, so the cpf is handed over as an argument.
    await page.evaluate(
      (cpf) => window.dispatchEvent(new CustomEvent('zefo-push', { detail: { cpf, exercicio: '2022', operacao: '00000508' } })),
      CARLA,
    );
    const novidade = page.locator('.badge-acompanhar-clear');
    await expect(novidade).toHaveText(/ZEFO 2022/);
    await semViolacoes(page);
    await exercicio.click();
    await expect(page.locator('.acao-badge')).toHaveText('Imprimir recibo');
    // The mark becomes part of the button's name, so the exact match needs "Novidade" here.
    // Opening the receipt is what clears it.
    const [recibo] = await Promise.all([context.waitForEvent('page'), botao(page, 'Imprimir recibo Novidade').click()]);
    await recibo.close();
    await page.bringToFront();
    await expect(page.locator('.acao-badge')).toHaveCount(0);
    // Stands in for the back key of the phone. Back in the list, the mark on the exercise must be
    // gone too, not only the one on the action.
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await expect(exercicio).toBeVisible();
    await expect(novidade).toHaveCount(0);
  });
});
