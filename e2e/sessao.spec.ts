/*
 * Follows a session from login to its end and checks what remains on the screen, in the browser
 * and at the back end. `falhar` makes requests fail with 401 as if the session had run out, and
 * `reparar` ends that. Typed but unsaved changes must survive for their owner and stay hidden from
 * others. The tests from `in the app` on start the page with `simular`, where login goes through a
 * popup of the identity provider, and also cover acting for another taxpayer and the assistant's
 * picture test.
 */
import { devices, Locator, Page } from '@playwright/test';

import { Apoio, expect, test } from './base';
import { abrirExercicio, botao, continuarDeclaracao, responder } from './exercicio';
import { abrirFicha, campo, darTempo, entrar, ler } from './passos';

const token = (page: Page) => page.evaluate(() => sessionStorage.getItem('tokenSessaoCorrente'));
/**
 * Removes the prefix before adding it, so that it appears once whether or not the stored token has
 * it. There must be a session: without a token the replacement throws.
 */
const autorizacao = async (page: Page) => `Bearer ${(await token(page))!.replace('Bearer ', '')}`;

/** From the statement into the declaration, and there to a field of the identification. */
async function abrirIdentificacao(page: Page): Promise<Locator> {
  await botao(page, 'ZEFO 2023').click();
  await continuarDeclaracao(page);
  // The declaration has to be loaded before the form is opened.
  await expect(page.getByText('100% campos obrigatórios')).toBeVisible();
  await abrirFicha(page, 'Identificação');
  return page.getByLabel('Registro Profissional');
}

/** Changes the declaration and goes on to another record, just when the session has ended. */
async function perderSessao(page: Page, registro: string, falhar: Apoio['falhar'], corpo?: unknown): Promise<void> {
  await entrar(page, '98765432100');
  await (await abrirIdentificacao(page)).fill(registro);
  // Comes after login and typing, which need working answers. From here on each request gets 401,
  // so the change cannot be saved when the page moves on.
  await falhar({ caminho: '*', status: 401, corpo });
  await abrirFicha(page, 'Familiares');
  await expect(page.getByRole('alertdialog')).toContainText('Sua sessão expirou!');
  // Several requests may fail together. The pause gives later ones the chance to open a second
  // dialog, which must not happen.
  await darTempo(page);
  await expect(page.getByRole('alertdialog')).toHaveCount(1);
}

test('a session that ends during work asks once for a new login, which leads back to what was typed', async ({
  page,
  falhar,
  reparar,
}) => {
  await page.goto('/');
  // Gateways have a form of their own for it.
  await perderSessao(page, 'CRM 1', falhar, { status: 401, error: 'Unauthorized' });
  await botao(page, 'Cancelar').click();
  // Refusing to drop the changes keeps the form open, with its text.
  await responder(page, 'alterações não salvas', 'Não');
  await expect(page.getByLabel('Registro Profissional')).toHaveValue('CRM 1');
  // Another attempt to leave brings the session dialog back, this time to accept the login.
  await abrirFicha(page, 'Familiares');
  await page.getByRole('button', { name: 'Logar' }).click();
  await expect(page).toHaveURL(/#\/login\.page$/);
  await expect.poll(() => token(page)).toBeNull();
  // The token is gone by now, so from here on the answers are real again.
  await reparar();

  // Neither the browser nor somebody else gets at it.
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // The browser's way back would lead to the form without a session; the question about unsaved
  // changes holds it up.
  await page.goBack();
  await responder(page, 'alterações não salvas', 'Não');
  await entrar(page, '12345678909');
  // Someone else is warned and declines, which must end that login too and leave the first
  // person's changes in place.
  await responder(page, 'Outra pessoa deixou alterações não salvas', 'Não');
  await expect.poll(() => token(page)).toBeNull();

  await entrar(page, '98765432100');
  await expect(page.getByLabel('Registro Profissional')).toHaveValue('CRM 1');
  // Leaving the form now works without a dialog, and the value is still there on the return.
  await abrirFicha(page, 'Familiares');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  await abrirFicha(page, 'Identificação');
  await expect(page.getByLabel('Registro Profissional')).toHaveValue('CRM 1');
});

test('an open record goes from the screen once its session has ended elsewhere', async ({ page, falhar }) => {
  await page.goto('/');
  await entrar(page, '98765432100');
  await abrirIdentificacao(page);
  await abrirFicha(page, 'Familiares');
  await page.getByText('Dependente').first().click();
  await expect(botao(page, 'Salvar')).toBeVisible();
  // The page has not asked anything yet and does not know that its session is over. The event
  // below makes it find out.
  await falhar({ caminho: '*', status: 401 });
  // The next person at the computer presses the tab.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByRole('alertdialog')).toContainText('Sua sessão expirou!');
  // A fully opaque backdrop hides the open record while the dialog waits for an answer.
  await expect(page.locator('ion-alert ion-backdrop')).toHaveCSS('opacity', '1');
  await botao(page, 'Cancelar').click();
  await expect(botao(page, 'Entrar (mock)')).toBeVisible();
});

test('a question goes with the session in which it was asked', async ({ page, falhar }) => {
  await page.goto('/');
  await entrar(page, '98765432100');
  await abrirIdentificacao(page);
  await abrirFicha(page, 'Familiares');
  await page.locator('zefo-list-item').first().getByRole('button', { name: 'Selecionar' }).click();
  await botao(page, 'Excluir selecionados').click();
  // The question must be open before the session ends, since the point is what becomes of it.
  await expect(page.getByRole('alertdialog')).toContainText('excluir');
  await falhar({ caminho: '*', status: 401 });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  // Two dialogs may be open at this moment, so the right one is picked by its name.
  await page.getByRole('alertdialog', { name: 'Sua sessão expirou!' }).getByRole('button', { name: 'Cancelar' }).click();
  await expect(botao(page, 'Entrar (mock)')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('who prints and then reloads the page leaves nothing to the next person at the computer', async ({ page, context }) => {
  const CARLA = '11144477735';
  await abrirExercicio(page, CARLA, 2023);
  // The wait for the new tab starts together with the press, so the tab cannot open unnoticed.
  const [papel] = await Promise.all([context.waitForEvent('page'), botao(page, 'Imprimir declaração').click()]);
  await expect.poll(() => papel.url()).toMatch(/^blob:/);
  // Kept aside while the page still has its token, to ask the back end later whether that token is
  // valid.
  const headers = { authorization: await autorizacao(page) };
  // Goes past the page straight to the back end: 200 while the session lives, 401 once it has
  // ended there as well.
  const extrato = async () =>
    (await page.request.get(`/zefoonline/listar/contribuintes/${CARLA}/declaracoes`, { headers })).status();
  expect(await extrato()).toBe(200);
  // Its tab has no copy of the session, and goes with it.
  expect(await papel.evaluate(() => sessionStorage.length)).toBe(0);
  const fechada = papel.waitForEvent('close');
  // The second address differs from the first only after the '#', which loads nothing by itself;
  // the reload makes the app start again.
  for (const endereco of ['/', '/#/declaracao.page']) {
    await page.goto(endereco);
    await page.reload();
    await expect(botao(page, 'Entrar (mock)')).toBeVisible();
    await expect.poll(() => token(page)).toBeNull();
    // Clearing the browser would not be enough: the old token must be refused too.
    await expect.poll(extrato).toBe(401);
  }
  await fechada;
});

test.describe('in the app', () => {
  // Taken out one by one, because the device also names a default browser, which Playwright does
  // not let a `describe` group set.
  const { userAgent, viewport, isMobile, hasTouch } = devices['Pixel 7'];
  test.use({ userAgent, viewport, isMobile, hasTouch });

  /** Starts the app, goes to the identity provider and comes back with what it says. */
  async function visitarProvedor(page: Page, sistema: string, escolha: string): Promise<void> {
    await page.goto(`/?simular=${sistema}`);
    // The popup is awaited from before the press that opens it.
    const provedor = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Entrar com Selon' }).click();
    await (await provedor).getByRole('link', { name: escolha }).first().click();
  }

  for (const sistema of ['android', 'ios']) {
    test(`on ${sistema} the identity provider lets in, refuses and lets out`, async ({ page, falhar, reparar }) => {
      const dialogo = page.getByRole('alertdialog');
      // Three visits: an account unknown to the register, a token request that fails, and one that
      // succeeds.
      await visitarProvedor(page, sistema, 'Conta com CPF fora do cadastro');
      await expect(dialogo).toContainText('CPF não encontrado no cadastro');
      // No number of times is given, so the fault lasts until `reparar`.
      await falhar({ caminho: 'autenticacao/token', status: 503 });
      await visitarProvedor(page, sistema, 'ouro');
      await expect(dialogo).toContainText('Serviço indisponível');
      // A failed login must not leave half a session behind.
      expect(await token(page)).toBeNull();
      await reparar();
      await visitarProvedor(page, sistema, 'ouro');
      await page.getByRole('button', { name: 'Minha conta' }).click();
      await page.getByRole('button', { name: 'Sair com segurança' }).click();
      await expect(page.getByRole('button', { name: 'Entrar com Selon' })).toBeVisible();
      await expect.poll(() => token(page)).toBeNull();
    });
  }

  test('what was typed when the session ended is still there after the new login', async ({ page, falhar, reparar }) => {
    await page.goto('/?simular=android');
    await perderSessao(page, 'CRM 2', falhar);
    await reparar();
    // So far only the answers were faked, and the back end still knew the session. This ends it
    // there too, with the token the page still holds, so that the new login has to bring another
    // one.
    await page.request.get('/zefoonline/autenticacao/logout', { headers: { authorization: await autorizacao(page) } });
    const provedor = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Logar' }).click();
    const login = (await provedor).getByRole('listitem').filter({ hasText: 'Bruno' }).getByRole('link', { name: 'ouro' });
    // The provider's page covers the app, which the phone tells it.
    for (const hidden of [true, false]) {
      await page.evaluate((value) => {
        // `hidden` is read-only and is therefore covered by a property of the document itself.
        // `configurable` allows the second round to define it again.
        Object.defineProperty(document, 'hidden', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, hidden);
      await darTempo(page);
    }
    await login.click();
    await expect(page.getByLabel('Registro Profissional')).toHaveValue('CRM 2');
    // Leaves time for a late dialog to appear before its absence is checked.
    await darTempo(page);
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  });

  test('a taxpayer acts for who has authorised him, also after his session has ended, and returns to his own declarations', async ({
    page,
    falhar,
    segurar,
    reparar,
  }) => {
    await page.goto('/?simular=android');
    await entrar(page, '12345678909');
    const detail = { cpf: '12345678909', exercicio: '2022' };
    // Imitates the message a phone delivers, here about one of the taxpayer's own declarations.
    await page.evaluate((push) => window.dispatchEvent(new CustomEvent('zefo-push', { detail: push })), detail);
    await expect(page.getByText('Novidade')).toBeVisible();
    const conta = page.getByRole('button', { name: 'Minha conta' });
    await conta.click();
    const cpf = page.getByLabel('CPF', { exact: true });
    // Typed key by key, as the page answers once the CPF is complete. The three numbers stand for
    // the three cases: his own, one that has not authorised him, and one that has.
    await cpf.pressSequentially('12345678909');
    await expect(page.getByText('Informe o CPF de outra pessoa.')).toBeVisible();
    await cpf.fill('');
    await cpf.pressSequentially('11144477735');
    await expect(page.getByRole('alertdialog')).toContainText('não autorizou você');
    await page.getByRole('button', { name: 'Ok' }).click();
    await cpf.fill('');
    await cpf.pressSequentially('88899900078');
    await expect(page.getByRole('status')).toContainText('JOÃO PEDRO ALVES REIS');

    // Going back before the answer would leave the one's statement on the screen and the other's session behind it.
    const soltar = await segurar('autenticacao/tokenAutorizacao*');
    await page.getByRole('button', { name: 'Confirmar' }).click();
    await expect(page.getByText('Carregando...').last()).toBeVisible();
    // The phone's back button is pressed while the answer is still held, and must not interrupt
    // the change of person.
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await soltar();
    await expect(page.getByText('JOÃO REIS')).toBeVisible();
    // The notice belonged to the taxpayer's own account and must not show in the other's.
    await expect(page.getByText('Novidade')).toHaveCount(0);

    for (const passo of ['ZEFO 2022', 'Preencher declaração', 'Iniciar Em Branco']) {
      await botao(page, passo).click();
    }
    await abrirFicha(page, 'Identificação');
    await campo(page, 'possuiConjuge').getByText('Não').click();
    await falhar({ caminho: '*', status: 401 });
    await abrirFicha(page, 'Familiares');
    await botao(page, 'Logar').waitFor();
    await reparar();
    const provedor = page.waitForEvent('popup');
    await botao(page, 'Logar').click();
    // He logs in as himself, yet must come back to the declaration of the other person, with the
    // choice he had made there.
    await (await provedor).getByRole('listitem').filter({ hasText: 'Ana Beatriz' }).getByRole('link', { name: 'ouro' }).click();
    await expect(campo(page, 'possuiConjuge').getByRole('radio', { name: 'Não' })).toBeChecked();
    await abrirFicha(page, 'Fechar');
    await botao(page, 'Voltar').click();

    await conta.click();
    await page.getByRole('button', { name: 'Retornar perfil' }).click();
    await expect(page.getByText('ANA MOURA')).toBeVisible();
  });

  test('the assistant opens to who copies the picture, by touch or by typing; a mistake brings a new one', async ({
    page,
    request,
  }) => {
    /** What the next picture shows. */
    const proximaImagem = async () => {
      // Called before the step that loads a picture, since it only sees responses that come
      // afterwards. The token in the response then fetches the solution from the development
      // server.
      const { token } = await (await page.waitForResponse(/captcha\?ts/)).json();
      const { resposta } = await (await request.get(`/desenvolvimento/captcha/${token}`)).json();
      return resposta.toLowerCase() as string;
    };
    await page.goto('/?simular=android');
    const primeira = proximaImagem();
    await page.getByRole('button', { name: 'Assistente virtual' }).click();
    // The right characters in the wrong order: every key exists, but the answer is wrong.
    const letras = [...(await primeira)].reverse();
    // Listens already now, because the last wrong key brings the next picture.
    const segunda = proximaImagem();
    for (const letra of letras) {
      await page.getByRole('button', { name: letra, exact: true }).click();
    }
    await ler(page, 'Os caracteres não conferem com a imagem.');
    const certa = await segunda;
    // Typing waits for the keys of the new picture; earlier strokes could be lost.
    await expect(page.getByRole('button', { name: certa[0], exact: true })).toBeEnabled();
    await page.keyboard.type(certa);
    await page.getByLabel('Digite sua mensagem').fill('Qual é o prazo?');
    await page.getByRole('button', { name: 'Enviar' }).click();
    await expect(page.getByRole('log')).toContainText('Até quando posso entregar a declaração?');
  });
});
