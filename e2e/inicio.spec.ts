/*
 * Checks how the client starts, and what it tells the user when something stands in the way:
 * failing requests, a lost connection, a browser that lacks something, a portal's token that is
 * unreadable or used up. The tests about failures bring the trouble about themselves, wait for the
 * page that reports it, and in many cases remove it and expect the login button again. Routes,
 * injected failures and init scripts are set up before the navigation they are meant for, as they
 * act only on what is loaded afterwards. Other tests follow the back button, frames and the back
 * end's date.
 */
import { devices, Locator, Request } from '@playwright/test';

import { expect, test } from './base';
import { continuarDeclaracao, responder } from './exercicio';
import { campo, darTempo, entrar } from './passos';

/**
 * Options for getByRole. The button they find is the sign, used throughout, that the client has
 * started and shows its login.
 */
const entrada = { name: /Entrar/ };

/** A start that fails again puts a new error page over the old one, which stays in the document until the change is over. */
const naFrente = (achados: Locator) => achados.last();

for (const [largura, altura] of [
  [390, 844],
  [1280, 800],
]) {
  test.describe(`at ${largura} pixels`, () => {
    // A laptop's browser, which must let in: its screen may be touched, too.
    test.use({ viewport: { width: largura, height: altura }, hasTouch: true });

    // Either request is needed for the start. With the two screen sizes around it this makes four
    // tests.
    for (const [caso, caminho] of [
      ['the texts', 'sistema/processamento/mensagens'],
      ['the validation bundle', 'validacao/bundle/*'],
    ]) {
      test(`a start without ${caso} ends on the error page, and goes on once that is repaired`, async ({
        page,
        falhar,
        reparar,
      }) => {
        await falhar({ caminho, status: 500 });
        await page.goto('/');
        // A locator is resolved anew at each use, so repetir means the button of the newest error
        // page, also after the failed repetition.
        const repetir = naFrente(page.getByRole('button', { name: 'Tentar novamente' }));
        await expect(page.getByRole('heading', { name: 'ERRO!' })).toBeVisible();
        // Listening begins before the click; a quick answer could otherwise pass unnoticed and
        // leave the test waiting. Awaiting it proves that the repetition really asked again, since
        // the error page looks the same before and after.
        const recusada = page.waitForResponse((resposta) => resposta.status() === 500);
        await repetir.click();
        await recusada;
        await expect(repetir).toBeEnabled();
        await expect(page.getByRole('button', entrada)).toBeHidden();
        // The failure was set without a number of times, so it lasts until it is lifted here.
        await reparar();
        await repetir.click();
        await expect(page.getByRole('button', entrada)).toBeVisible();
        await expect(page).toHaveURL(/#\/login\.page$/);
      });
    }

    test('a lost connection is told, and the way back leads to where it was lost', async ({ page, context }) => {
      await page.goto('/');
      await expect(page.getByRole('button', entrada)).toBeVisible();
      await context.setOffline(true);
      await expect(page.getByRole('heading', { name: 'Desconectado' })).toBeVisible();
      // The connection alone does not close the notice: the button has to be pressed, and it leads
      // back to the login.
      await context.setOffline(false);
      await page.getByRole('button', { name: 'Retornar para a aplicação' }).click();
      await expect(page.getByRole('button', entrada)).toBeVisible();
    });
  });
}

test('a browser that keeps nothing says what to do about it', async ({ page }) => {
  // Runs before the page's own scripts, in frames as well. The getter throws as browsers do when
  // they deny storage, so even reading window.sessionStorage fails.
  await page.addInitScript(() =>
    Object.defineProperty(window, 'sessionStorage', {
      get: () => {
        throw new DOMException('', 'SecurityError');
      },
    }),
  );
  await page.goto('/');
  await expect(page.getByText('Permita os cookies e os dados de sites')).toBeVisible();
  // At the top level a window of its own would change nothing, so no link is offered. Inside a
  // frame, further down, it is.
  await expect(page.getByRole('link')).toHaveCount(0);
  // Some do so in frames only.
  await page.route('**/portal', (rota) =>
    rota.fulfill({ contentType: 'text/html', body: '<iframe src="/?acao=darf"></iframe>' }),
  );
  await page.goto('/portal');
  const janela = page.frameLocator('iframe').getByRole('link', { name: 'Abrir em uma janela própria' });
  // The link has to keep the query, so that the new window goes on with the action that the portal
  // asked for.
  await expect(janela).toHaveAttribute('href', /\?acao=darf$/);
});

test('a browser that is too old for the client says so', async ({ page }) => {
  // Takes away one newer array method, which is enough to make a current browser look like an old
  // one.
  await page.addInitScript(() => Reflect.deleteProperty(Array.prototype, 'toSorted'));
  await page.goto('/');
  await expect(page.getByText('O navegador deste aparelho é antigo demais.')).toBeVisible();
  await expect(page.locator('zefo-app')).toHaveCount(0);
});

test('a portal address that cannot be read is told, and starts nothing over again', async ({ page }) => {
  // The token ends in an incomplete percent escape: "%A" lacks its second digit, so decoding it as
  // a URI component throws.
  await page.goto('/?simular=ivex&acao=darf&exercicio=2023&tokenExtrato=%E0%A4%A');
  await expect(page.getByRole('alertdialog')).toContainText('Refaça o login no Portal QAB');
  await page.getByRole('button', { name: 'OK' }).click();
  // The message must not return once it is confirmed, as it would if the start ran again with the
  // same address.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a portal hands its session over, and is told what cannot be done', async ({ page, request }) => {
  // No other journey begins anything for this taxpayer.
  const { tokenExtrato } = await (await request.post('/desenvolvimento/token-extrato', { data: { cpf: '70717273768' } })).json();
  const endereco = `/?simular=ivex&acao=retificar&exercicio=2023&tokenExtrato=${tokenExtrato}`;
  await page.goto(endereco);
  await expect(page.getByRole('alertdialog')).toContainText('Não foi possível retificar a declaração.');
  // The session now lies in the tab's storage. It is what lets the reload below repeat the same
  // answer although the token has been used.
  expect(await page.evaluate(() => sessionStorage.getItem('tokenSessaoCorrente'))).toBeTruthy();
  // The portal's token is good once: what follows goes on with the session.
  await page.reload();
  await expect(page.getByRole('alertdialog')).toContainText('Não foi possível retificar a declaração.');
  // The browser had put the tab away.
  await page.addInitScript(() => Object.defineProperty(document, 'wasDiscarded', { value: window.name === 'guardada' }));
  await page.evaluate(() => (window.name = 'guardada'));
  await page.goto(endereco);
  await expect(page.getByRole('alertdialog')).toContainText('Não foi possível retificar a declaração.');
  // Turns the switch off, so that the next visit to the same address counts as an ordinary one and
  // is refused as expired.
  await page.evaluate(() => (window.name = ''));
  // From the browser's history, with the session still there.
  await page.goto(endereco);
  await expect(page.getByRole('alertdialog')).toContainText('O acesso pelo portal expirou.');
  await page.reload();
  await expect(page.getByRole('alertdialog')).toContainText('O acesso pelo portal expirou.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Esta janela já pode ser fechada.')).toBeVisible();
  await page.reload();
  await expect(page.getByRole('alertdialog').filter({ hasText: 'Refaça o login no Portal QAB' })).toBeVisible();
  // After the refusal was confirmed and the page loaded again, the used token must be gone from
  // the address too.
  expect(page.url()).not.toContain('tokenExtrato');
});

test('only the page that holds the client in a frame makes it start again', async ({ page }) => {
  // The client and its neighbour sit side by side in a page that the route below serves. The
  // neighbour can reach the client's window but is not its parent.
  const body = '<iframe name="cliente" src="/"></iframe><iframe srcdoc="" name="vizinho"></iframe>';
  await page.route('**/portal', (rota) => rota.fulfill({ contentType: 'text/html', body }));
  await page.goto('/portal');
  const login = page.frameLocator('[name=cliente]').getByRole('button', entrada);
  await expect(login).toBeVisible();
  const cliente = page.frame('cliente')!;
  // The changed title is the marker: a fresh start sets it back, so "o mesmo" proves that the
  // client was not loaded again. The first message comes from the client's own window.
  await cliente.evaluate(() => {
    document.title = 'o mesmo';
    postMessage('recarregar');
  });
  // Called from within the neighbour, so that the neighbour is the message's source, although the
  // text is the right one.
  await page.frame('vizinho')!.evaluate(() => (parent.frames[0] as Window).postMessage('recarregar', '*'));
  // Sends from the holding page. The capital letter in the next call makes the text a wrong one,
  // so the sender alone must not suffice either.
  const pedir = (texto: string) => page.evaluate((dados) => frames[0].postMessage(dados, '*'), texto);
  await pedir('Recarregar');
  await darTempo(page);
  expect(await cliente.title()).toBe('o mesmo');
  await pedir('recarregar');
  // The restart takes a moment, so the title is asked for repeatedly until the marker is gone.
  await expect.poll(() => cliente.title()).toBe('Quadrante');
  await expect(login).toBeVisible();
});

test("the browser's back button stays in the client while there is a page to go back to", async ({ page, context }) => {
  await page.goto('/');
  await expect(page.getByRole('button', entrada)).toBeVisible();
  await context.setOffline(true);
  await expect(page.getByRole('heading', { name: 'Desconectado' })).toBeVisible();
  // The notice may be visible before its history entry is written. Going back before that could
  // lead out of the client instead of to its login.
  await page.waitForFunction(() => history.state.cliente === 1);
  await page.evaluate(() => history.back());
  await expect(page.getByRole('button', entrada)).toBeVisible();
  await expect(page).toHaveURL(/#\/login\.page$/);
});

test("the browser's back button closes what lies above the page, then goes back page by page out of a declaration", async ({
  page,
}) => {
  await page.goto('/');
  await page.getByLabel('Informe o CPF').fill('98765432100');
  await page.getByRole('button', { name: 'Entrar (mock)' }).click();
  await page.getByRole('button', { name: 'ZEFO 2023' }).click();
  const preencher = page.getByRole('button', { name: 'Preencher declaração' });
  await preencher.click();
  const pergunta = page.getByRole('alertdialog');
  await expect(pergunta).toBeVisible();
  // The first step back takes away only the question. The button under it can be pressed again,
  // which shows that the page itself was not left.
  await page.goBack();
  await expect(pergunta).toHaveCount(0);
  await preencher.click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole('button', { name: 'Familiares', exact: true }).click();
  const titulo = (nome: string) => page.getByRole('heading', { level: 1, name: nome });
  await expect(titulo('Familiares')).toBeVisible();
  // From here each step back leaves exactly one page: "Familiares", then "Início", then out of the
  // declaration to the page of the year.
  await page.goBack();
  await expect(titulo('Início')).toBeVisible();
  await page.goBack();
  await expect(preencher).toBeVisible();
  await expect(page).toHaveURL(/#\/informacoes-exercicio\.page$/);
});

test("the developers' page holds a navigation while it is blocked, and goes back to where it was opened", async ({ page }) => {
  await page.goto('/#/test');
  const titulo = page.locator('page-test').getByRole('heading', { level: 1 });
  const apertar = (nome: string) => page.getByRole('button', { name: nome, exact: true }).click();
  await apertar('Página 1');
  await expect(titulo).toHaveText('Página 1');
  await apertar('Definir Bloqueio Navegação');
  // The navigation is held and not dropped: its target is displayed while the title stays at
  // "Página 1". Unblocking below completes it without a second press.
  await apertar('Página 2');
  await expect(page.getByText('"nome": "Pagina2Page"')).toBeVisible();
  await expect(titulo).toHaveText('Página 1');
  await apertar('Desbloquear Navegação');
  await expect(titulo).toHaveText('Página 2');
  // A single step back leads to the login and not to "Página 1". The pause that follows gives the
  // test page time to reappear, which it must not.
  await page.goBack();
  await expect(page.getByRole('button', entrada)).toBeVisible();
  await darTempo(page);
  await expect(page.locator('page-test')).toHaveCount(0);
});

test("deadlines are held against the back end's day", async ({ page, request }) => {
  await request.post('/desenvolvimento/relogio', { data: { data: '2021-05-10' } });
  await page.goto('/');
  // The optional steps give undefined while the client has not set up its date yet, and the poll
  // simply asks again.
  const hoje = () => page.evaluate(() => (globalThis as { Vigilo?: { hoje?: () => Date } }).Vigilo?.hoje?.().toISOString());
  await expect.poll(hoje).toContain('2021-05-10');
});

test('a start without any network waits for it', async ({ page, context }) => {
  // The page itself still loads; the connection breaks at the first request of the start that this
  // pattern matches.
  await page.route('**/zefoonline/sistema/**', async (rota) => {
    await context.setOffline(true);
    await rota.abort('internetdisconnected');
  });
  await page.goto('/');
  // Either heading will do, since the failed request and the lost connection compete for the
  // screen and both pages may be in the document.
  await expect(naFrente(page.getByRole('heading', { name: /ERRO!|Desconectado/ }))).toBeVisible();
  // Has to come before the connection returns: a handler still running could otherwise switch it
  // off once more.
  await page.unrouteAll({ behavior: 'wait' });
  await context.setOffline(false);
  await naFrente(page.getByRole('button', { name: /Tentar novamente|Retornar para a aplicação/ })).click();
  await expect(page.getByRole('button', entrada)).toBeVisible();
});

test('a connection that is lost just before the first page comes is told', async ({ page, context }) => {
  const desconectado = page.getByRole('heading', { name: 'Desconectado' });
  await page.route('**/sistema/processamento/mensagens', async (rota) => {
    // Fetched while the connection still stands and handed over only after "Desconectado" is
    // shown. The start thus receives good texts at a moment when the notice is already up.
    const response = await rota.fetch();
    await page.waitForFunction(() => 'schemaValidator' in window);
    await context.setOffline(true);
    await desconectado.waitFor();
    await rota.fulfill({ response });
  });
  // The wait is set up together with the navigation, because the answer comes while the page is
  // loading.
  await Promise.all([page.waitForResponse('**/sistema/processamento/mensagens'), page.goto('/')]);
  // The start has gone on by then.
  await darTempo(page);
  // The start, now able to continue, must not put the login over the notice.
  await expect(desconectado).toBeVisible();
  await page.unrouteAll({ behavior: 'wait' });
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Retornar para a aplicação' }).click();
  await expect(page.getByRole('button', entrada)).toBeVisible();
});

test('a connection that was lost for a moment while a declaration opened leaves it open', async ({ page, context, segurar }) => {
  await page.goto('/');
  await entrar(page, '98765432100');
  await page.getByRole('button', { name: 'ZEFO 2023' }).click();
  await page.getByRole('button', { name: 'Preencher declaração' }).click();
  // Keeps the opening of the declaration pending for as long as the connection goes and comes
  // back.
  const soltar = await segurar('api/contribuintes/*');
  await Promise.all([page.waitForRequest('**/api/contribuintes/**'), page.getByRole('button', { name: 'Continuar' }).click()]);
  // The client's HEAD requests show what it knows of the connection: a failed one means that the
  // loss was noticed, an answered one that the return was. Waiting for both keeps the outage from
  // passing unseen.
  const procura = (pedido: Request) => pedido.method() === 'HEAD';
  await Promise.all([page.waitForEvent('requestfailed', procura), context.setOffline(true)]);
  await Promise.all([page.waitForResponse((resposta) => procura(resposta.request())), context.setOffline(false)]);
  await soltar();
  await expect(page.getByRole('heading', { level: 1, name: 'Início' })).toBeVisible();
  await darTempo(page);
  await expect(page.locator('page-error')).toHaveCount(0);
});

test('an app without a connection asks before it ends with what was typed', async ({ page, context }) => {
  // The second press counts while the notice stands.
  await page.addInitScript(() =>
    addEventListener('ionToastWillPresent', ({ target }) => Object.assign(target as HTMLIonToastElement, { duration: 0 })),
  );
  await page.goto('/?simular=android');
  await entrar(page, '98765432100');
  await page.getByRole('button', { name: 'ZEFO 2023' }).click();
  await continuarDeclaracao(page, 'Pagamentos');
  await page.getByRole('button', { name: 'Adicionar' }).click();
  await page.getByText('Dentista', { exact: true }).click();
  const valor = campo(page, 'valorPago').locator('input');
  await valor.fill('1234');
  await context.setOffline(true);
  await expect(page.getByRole('heading', { name: 'Desconectado' })).toBeFocused();
  // Sends the event by which the app hears of the phone's back button. The void keeps the result
  // of dispatchEvent from being returned.
  const voltar = () => page.evaluate(() => void document.dispatchEvent(new Event('backbutton')));
  await voltar();
  await expect(page.getByText('Pressione mais uma vez para finalizar')).toBeVisible();
  await voltar();
  // The second press would end the app, but the unsaved payment brings up a question first. "Não"
  // keeps the app and the amount: 1234 was typed, and 1.234,00 is found again.
  await responder(page, 'Existem alterações não salvas', 'Não');
  await context.setOffline(false);
  await page.getByRole('button', { name: 'Retornar para a aplicação' }).click();
  await expect(valor).toHaveValue('1.234,00');
});

test.describe("in a phone's browser", () => {
  // Only these four settings are taken from the device. Its description also names a default
  // browser, which Playwright does not let a describe group change.
  const { userAgent, viewport, isMobile, hasTouch } = devices['Pixel 7'];
  test.use({ userAgent, viewport, isMobile, hasTouch });

  test('there is only the way to the stores', async ({ page }) => {
    await page.goto('/');
    await expect(page.getByText('utilize o app Quadrante')).toBeVisible();
    for (const loja of ['Android', 'iOS']) {
      await expect(page.getByRole('link', { name: loja })).toHaveAttribute('href', /^https:/);
    }
  });

  test('an app that is no longer accepted asks for its update and can only be left', async ({ page, falhar }) => {
    // The request succeeds with status 200; it is the content of the answer that turns the app
    // away.
    await falhar({ caminho: 'sistema/versao/v2', status: 200, corpo: { atualizada: false } });
    // The second press counts while the notice stands, which would be two seconds.
    await page.addInitScript(() =>
      addEventListener('ionToastWillPresent', ({ target }) => Object.assign(target as HTMLIonToastElement, { duration: 0 })),
    );
    // The address makes the client behave as the app, although the group's settings are those of a
    // phone's browser.
    await page.goto('/?simular=android');
    await expect(page.getByText('Nova versão')).toBeVisible();
    await expect(page.getByRole('heading', { level: 2 })).toContainText('vers');
    const voltar = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await voltar();
    await expect(page.getByText('Pressione mais uma vez para finalizar')).toBeVisible();
    await voltar();
    // With nothing typed there is no question this time: the second press ends the simulated app,
    // which leaves an empty page.
    await expect(page).toHaveURL('about:blank');
  });
});
