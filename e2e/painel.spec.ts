/*
 * Exercises an open declaration: its menu, settings, unsaved input, changes from another device,
 * closing under a portal, and a tiny window. Three tests run on a desktop and on a phone, in the
 * years that telas gives them; the others run once. Most come in through abrirDeclaracao, which
 * ends on the start page of the dashboard, while the portal test uses abrirPortal. In the test
 * about the way out, each step goes on from the page and the saved state that the step before has
 * left.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { usarOutroDispositivo } from './declaracao-pronta';
import { botao, continuarDeclaracao, responder, semViolacoes } from './exercicio';
import { abrirFicha, CELULAR, darTempo, entrar } from './passos';
import { abrirPortal, esperarFechamento, lembrarFechamento } from './portal';

const titulo = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 });
/**
 * The pattern fits "Nenhuma pendência" as well, so the button is found with or without something
 * pending. Its text can be a bare number, as in the check for "1" below.
 */
const pendencias = (page: Page) => page.getByRole('button', { name: /pendências?$/ }).filter({ visible: true });
/**
 * The filter passes over a field of the same name on a page that is still in the document but
 * hidden.
 */
const campo = (page: Page, nome: string) => page.locator(`[nomecampo=${nome}]`).filter({ visible: true });

async function abrirDeclaracao(page: Page, endereco: string, exercicio: number): Promise<void> {
  await page.goto(endereco);
  await entrar(page, '98765432100');
  await botao(page, `ZEFO ${exercicio}`).click();
  await continuarDeclaracao(page);
  // Waiting for the content first matters to callers that read the menu at once, without a wait of
  // their own.
  await expect(page.getByText('% campos obrigatórios')).toBeVisible();
  await expect(page).toHaveURL(/#\/dashboard\.page\/inicio\.page$/);
}

/**
 * The first year of each pair serves the menu test and the test about the way out, the second the
 * settings.
 */
const telas = [
  { nome: 'on a desktop', endereco: '/', tela: { viewport: { width: 1280, height: 800 } }, exercicios: [2023, 2020] },
  {
    nome: 'on a phone',
    endereco: '/?simular=android',
    tela: CELULAR,
    exercicios: [2021, 2019],
  },
];

for (const { nome, endereco, tela, exercicios } of telas) {
  // Compares the object itself, so the table has to hold CELULAR and not a copy of it, or the
  // phone would be treated as a desktop.
  const celular = tela === CELULAR;
  test.describe(nome, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test('every entry of the menu opens its page, under its name', async ({ page }) => {
      test.slow();
      await abrirDeclaracao(page, endereco, exercicios[0]);
      // The names are read once, before the loop moves through the pages. They are trimmed because
      // titulo compares exactly. "Termos" is left out as it opens a window, and "Fechar" as it
      // leaves the declaration.
      const entradas = await page.locator('.menu-entry').allTextContents();
      for (const entrada of entradas.map((texto) => texto.trim()).filter((texto) => !/^(Termos|Fechar)/.test(texto))) {
        await test.step(entrada, async () => {
          await abrirFicha(page, entrada);
          await expect(titulo(page, entrada)).toBeVisible();
          await expect(page.locator('.menu-entry.active')).toHaveText(entrada);
          await semViolacoes(page);
        });
      }
      // Waiting begins before the press, or a window that opens quickly would be missed.
      const janela = page.waitForEvent('popup');
      await abrirFicha(page, 'Termos e Condições');
      await expect(await janela).toHaveURL(/termos/);

      await abrirFicha(page, 'Familiares');
      await botao(page, 'Ajuda').click();
      await responder(page, 'cônjuge', 'Ok');
      const pessoa = page.locator('zefo-list-item').first();
      for (const [texto, comCpf] of [
        ['Resumido', false],
        ['Completo', true],
      ] as const) {
        await botao(page, 'Opções da lista').click();
        await page.getByRole('radio', { name: texto }).click();
        // The pattern finds the end of a CPF in front of a name: of "987.654.321-00 - " it meets
        // "321-00 - ". The short form must show none, the full form one.
        await expect(pessoa.getByText(/\d{3}-\d\d - /)).toHaveCount(comCpf ? 1 : 0);
      }
    });

    test('settings need an answer, say when they were not saved, and are kept', async ({ page, falhar }) => {
      await abrirDeclaracao(page, endereco, exercicios[1]);
      await abrirFicha(page, 'Configurações');
      const opcao = (texto: string) => page.locator('page-configuracao-form').getByRole('radio', { name: texto });
      for (const [configuracao, escolha] of [
        ['Tamanho dos Textos', celular ? 'Completo' : 'Resumido'],
        ['Natureza da Ocupação', 'Sim'],
        ['Interesse no Exterior', 'Não'],
      ]) {
        await test.step(configuracao, async () => {
          await botao(page, configuracao).click();
          await expect(titulo(page, configuracao)).toBeVisible();
          // The text size is not put through the check that an empty answer is refused; the other
          // two settings are.
          if (configuracao !== 'Tamanho dos Textos') {
            await botao(page, 'Salvar').click();
            await expect(page.locator('zefo-field-error')).toBeVisible();
          }
          await opcao(escolha).click();
          // The first save is refused with this message. That "Voltar" then asks about unsaved
          // changes shows that the refusal did not count as a save, and the second save gets
          // through.
          await falhar({ caminho: '*/configuracao', status: 400, corpo: { message: 'Prazo encerrado' }, vezes: 1 });
          await botao(page, 'Salvar').click();
          await responder(page, 'Prazo encerrado', 'OK');
          await botao(page, 'Voltar').click();
          await responder(page, 'Existem alterações não salvas', 'Não');
          await botao(page, 'Salvar').click();
          await responder(page, 'Atualização realizada com sucesso!', 'OK');
          // Opening the setting again shows the kept answer, not just the one still marked on the
          // page.
          await botao(page, configuracao).click();
          await expect(opcao(escolha)).toBeChecked();
          await botao(page, 'Voltar').click();
        });
      }
    });

    test('nothing typed is lost on the way out, not even without a connection', async ({ page, context, falhar }) => {
      await abrirDeclaracao(page, endereco, exercicios[0]);
      await test.step('a record of a list asks, also below a list of choices', async () => {
        await abrirFicha(page, 'Familiares');
        await page.locator('zefo-list-item', { hasText: 'TOMAS' }).locator('.abrir').click();
        await campo(page, 'nitPisPasep').locator('input').fill('120.48375.61-0');
        // dispatchEvent gives false when a listener has cancelled the event, which is how a page
        // makes the browser ask before it is left.
        expect(await page.evaluate(() => dispatchEvent(new Event('beforeunload', { cancelable: true })))).toBe(false);
        await campo(page, 'codigo').locator('input').click();
        await expect(titulo(page, 'Selecione')).toBeVisible();
        // On the phone the first "Voltar" closes the list of choices and the second tries to leave
        // the record. On the desktop the menu is pressed with the list still open.
        if (celular) {
          await botao(page, 'Voltar').click();
          await botao(page, 'Voltar').click();
        } else {
          await abrirFicha(page, 'Fechar');
        }
        await responder(page, 'Existem alterações não salvas', 'Não');
        // After the "Não" the desktop still shows the list of choices, so one more step back is
        // needed to reach the field. The phone has already left it.
        if (!celular) {
          await botao(page, 'Voltar').click();
        }
        await expect(campo(page, 'nitPisPasep').locator('input')).toHaveValue('120.48375.61-0');
        await botao(page, 'Voltar').click();
        await responder(page, 'Existem alterações não salvas', 'Sim');
        await expect(titulo(page, 'Familiares')).toBeVisible();
      });

      await test.step('the identification is saved before the declaration closes', async () => {
        await abrirFicha(page, 'Identificação');
        await expect(botao(page, 'Nenhuma pendência')).toBeVisible();
        await campo(page, 'ocupacaoPrincipal').getByTitle('Limpar Seleção').click();
        await expect(pendencias(page)).toHaveText('1');
        // Limited to two failures, so that saving works again by the second "Fechar", which must
        // get through to the page of the year.
        await falhar({ caminho: '*/conteudo/identificacao', status: 500, vezes: 2 });
        await abrirFicha(page, 'Fechar');
        // Answering "Não" keeps the declaration open: the same page is still there after the
        // connection has been lost and found.
        await responder(page, 'Não foi possível salvar', 'Não');

        await context.setOffline(true);
        await expect(page.getByText('Desconectado')).toBeVisible();
        await context.setOffline(false);
        await page.getByRole('button', { name: 'Retornar para a aplicação' }).click();
        await expect(titulo(page, 'Identificação')).toBeVisible();
        await abrirFicha(page, 'Fechar');
        await expect(page).toHaveURL(/#\/informacoes-exercicio/);
      });

      await test.step('its pendência leads to the field', async () => {
        await continuarDeclaracao(page);
        // The emptied occupation was saved on closing, so it is pending again after the
        // declaration is reopened, and choosing it must lead to the field.
        await pendencias(page).click();
        await botao(page, 'Escolha sua ocupação principal.').click();
        await expect(campo(page, 'ocupacaoPrincipal')).toHaveClass(/focused/);
        await expect(page.locator('.menu-entry.active')).toHaveText('Identificação');
        await campo(page, 'ocupacaoPrincipal').locator('input, textarea').click();
        await botao(page, /^225 - /).click();
        await campo(page, 'registroProfissional').locator('input').fill('CRM/SP 104872');
        // Leaves the field, so that the number counts before the pending items are checked.
        await page.keyboard.press('Tab');
        await expect(botao(page, 'Nenhuma pendência')).toBeVisible();
        await abrirFicha(page, 'Início');
        await expect(page.getByText('100% campos obrigatórios')).toBeVisible();
        await expect(page.getByText('Salvo há')).toBeVisible();
      });
    });
  });
}

test('what another device changes shows to who comes back, and leaves his page as he uses it', async ({ page, request }) => {
  await abrirDeclaracao(page, '/', 2023);
  const outro = await usarOutroDispositivo(request, '98765432100', 2023);
  await outro.continuar();
  // Imitates the return to the window: the page hears the same event without the browser losing
  // the focus.
  const voltar = () => page.evaluate(() => dispatchEvent(new Event('focus')));

  await abrirFicha(page, 'Renda Variável');
  await botao(page, 'Alterar declarante').click();
  await botao(page, 'TOMAS DUARTE FALCAO').click();
  const declarante = page.locator('page-renda-variavel zefo-declarante');
  await expect(declarante).toContainText('TOMAS');
  // No field or button of the page has the keyboard.
  await titulo(page, 'Renda Variável').click();
  await outro.acrescentar('pagamentos', { tipo: 'Doacao', codigo: '80', nome: 'CAUSA BOA', valorPago: '1.234,56' });
  // Set up before voltar, so that a quick answer is not missed.
  const atualizada = page.waitForResponse(/declaracoes\/2023/);
  await voltar();
  await atualizada;
  // TOMAS stood there before the answer came. Without this pause the check could pass before the
  // page has taken in the new data.
  await darTempo(page);
  await expect(declarante).toContainText('TOMAS');

  await abrirFicha(page, 'Pagamentos');
  await expect(page.getByText('1.234,56')).toBeVisible();
});

test('a portal asks before the declaration closes, which goes on after a no', async ({ page }) => {
  // Comes before the portal is opened, as esperarFechamento at the end relies on it.
  await lembrarFechamento(page);
  await abrirPortal(page, '98765432100', 'continuar', 2022);
  await botao(page, 'Continuar').click();
  await expect(titulo(page, 'Início')).toBeVisible();
  await abrirFicha(page, 'Fechar');
  // After this "Não" the declaration has to stay usable, which opening another page proves before
  // the second attempt.
  await responder(page, 'o rascunho da sua declaração foi salvo', 'Não');
  await abrirFicha(page, 'Familiares');
  await expect(titulo(page, 'Familiares')).toBeVisible();
  await abrirFicha(page, 'Fechar');
  await responder(page, 'Deseja sair?', 'Sim');
  await esperarFechamento(page);
});

// Half a pixel may be missing at the edge.
test('a laptop at 400 % has its whole window for what is read, and keeps in sight what has the keyboard', async ({ page }) => {
  // A zoom of 400 % leaves a quarter of the pixels each way, so this stands for a window of 1364
  // by 648.
  await page.setViewportSize({ width: 341, height: 162 });
  await abrirDeclaracao(page, '/', 2023);
  await abrirFicha(page, 'Rendimentos');
  const titular = page.getByText('TECELAGEM SERRA AZUL').first();
  // The wheel scrolls what lies under the mouse, so the pointer must be over the content first.
  // The 900 back exceed the 100 down and end at the top.
  await titular.hover();
  await page.mouse.wheel(0, 100);
  await expect(titulo(page, 'Rendimentos')).not.toBeInViewport();
  await page.mouse.wheel(0, -900);
  await expect(titulo(page, 'Rendimentos')).toBeInViewport({ ratio: 0.99 });

  await titular.click();
  // When a focused button lies inside a field both parts match, and the last in document order is
  // the inner one. The locator is looked up anew at each check, so it follows the keyboard.
  const comTeclado = page.locator('[nomecampo]:focus-within, ion-button:focus').last();
  const salvar = botao(page, 'Salvar');
  // The page that has come takes the keyboard to its title first.
  await expect(page.locator('ion-title:focus, h1:focus')).toHaveCount(1);
  // Done after the title has had the keyboard, which could otherwise take it away again.
  await campo(page, 'cpfCnpjFontePagadora').locator('input').focus();
  for (const tecla of ['Tab', 'Shift+Tab']) {
    // Sight is checked before each press. Six tabs lead from this field to "Salvar", whose own
    // place is checked as the way back begins; a field added between them changes the count.
    for (let vez = 0; vez < 6; vez++) {
      await expect(comTeclado).toBeInViewport({ ratio: 0.99 });
      await page.keyboard.press(tecla);
    }
    if (tecla === 'Tab') {
      await expect(salvar).toBeFocused();
    }
  }
});
