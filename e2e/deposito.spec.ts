/*
 * Checks that what the taxpayer types is neither lost nor called saved too early. The tests
 * refuse, delay or drop the server's answers, end the client in the middle of typing, and let two
 * windows work on one declaration. Most of them edit a family member, then look at the list, the
 * reopened form and the dashboard's note on the last save. Held answers and awaited requests fix
 * the order of events, so that each conflict really happens.
 */
import type { Page } from '@playwright/test';

import { Apoio, expect, test } from './base';
import { abrirExercicio, botao, continuarDeclaracao, responder } from './exercicio';
import { abrirFicha, campo, darTempo, entrada, entrar, ler } from './passos';

/**
 * Saving an existing record calls an address that goes on after `terceiros`, so the pattern has to
 * end in a star.
 */
const TERCEIROS = '*/conteudo/terceiros*';

const linhas = (page: Page) => page.locator('zefo-list-item');
const salvar = (page: Page) => botao(page, 'Salvar').click();
/** What the bar of the dashboard says of the last save. */
const salvo = (page: Page) => page.getByText('Salvo há');

async function abrirFamilia(page: Page, exercicio: number): Promise<void> {
  await abrirExercicio(page, '98765432100', exercicio);
  await continuarDeclaracao(page, 'Familiares');
}

/**
 * Pairs an answer to the save with the text it must lead to. The server's message is shown for a
 * 400, with the status added, and for a 409 as it stands; the body of the 500 is not shown. A 200
 * that carries HTML counts as a failure too, as when a network's login page answers in the
 * server's place.
 */
const RECUSAS: [resposta: Parameters<Apoio['falhar']>[0], aviso: string][] = [
  [{ caminho: TERCEIROS, status: 400, corpo: { message: 'O valor não é válido' } }, 'O valor não é válido. Erro: 400'],
  [{ caminho: TERCEIROS, status: 409, corpo: { message: 'Alterada em outro aparelho.' } }, 'Alterada em outro aparelho.'],
  [{ caminho: TERCEIROS, status: 412 }, 'O registro não foi salvo'],
  [{ caminho: TERCEIROS, status: 500, corpo: 'Erro interno' }, 'Não foi possível salvar'],
  [{ caminho: TERCEIROS, status: 503, corpo: '<html>nginx</html>' }, 'Serviço indisponível'],
  [{ caminho: TERCEIROS, status: 200, corpo: '<html>Wi-Fi</html>' }, 'Serviço indisponível'],
  [{ caminho: TERCEIROS, status: 0 }, 'Serviço indisponível'],
];

test('a record is called saved only once it is, and stays on the screen until then', async ({ page, falhar, reparar }) => {
  test.slow();
  await page.clock.install();
  await abrirFamilia(page, 2022);
  await linhas(page).filter({ hasText: 'TOMAS' }).locator('.abrir').click();
  await entrada(page, 'email').fill('novo@exemplo.com');
  // The form is opened once, before the loop, so each refusal must leave it open and ready for the
  // next attempt.
  for (const [falha, aviso] of RECUSAS) {
    await falhar(falha);
    await salvar(page);
    await ler(page, aviso);
    await reparar();
    // What fails within a second is told once.
    await page.clock.fastForward(1000);
  }
  // A handler that does nothing leaves the request hanging, neither answered nor failed. It serves
  // one request, so the save after the timeout reaches the server.
  await page.route('**/conteudo/terceiros/*', () => undefined, { times: 1 });
  await salvar(page);
  await expect(page.getByText('Carregando...')).toBeVisible();
  await page.clock.runFor('01:01');
  await ler(page, 'excedeu o tempo esperado');
  await expect(entrada(page, 'email')).toHaveValue('novo@exemplo.com');
  // Seven refusals and one timeout have passed, and none of them may have counted as a save.
  await expect(salvo(page)).toHaveCount(0);
  await salvar(page);
  await expect(salvo(page)).toBeVisible();
  await linhas(page).filter({ hasText: 'TOMAS' }).locator('.abrir').click();
  await expect(entrada(page, 'email')).toHaveValue('novo@exemplo.com');
});

test('a new record whose answer got lost is there once, however often it is saved', async ({ page }) => {
  await abrirFamilia(page, 2023);
  await expect(linhas(page)).toHaveCount(4);
  await botao(page, 'Adicionar').click();
  await botao(page, 'Filho(a) até 21 anos').click();
  await entrada(page, 'cpf').fill('30340450509');
  await entrada(page, 'dataNascimento').fill('14062012');
  await campo(page, 'inEnderecoTitular').getByText('Sim').click();
  // `fetch` carries the request to the server, and `abort` then keeps the answer from the page,
  // which sees a failure although the record was received. The handler stays in place, so a second
  // request to the same address would lose its answer too.
  await page.route('**/conteudo/terceiros', async (rota) => {
    await rota.fetch();
    await rota.abort();
  });
  await salvar(page);
  await ler(page, 'Serviço indisponível');
  await salvar(page);
  // Four records and the new one; a sixth would mean that the repeated save made a duplicate.
  await expect(linhas(page)).toHaveCount(5);
});

test('what is still being looked up is saved with its record', async ({ page, segurar }) => {
  await abrirFamilia(page, 2023);
  await botao(page, 'Adicionar').click();
  await botao(page, 'Filho(a) até 21 anos').click();
  await campo(page, 'inEnderecoTitular').getByText('Sim').click();
  await entrada(page, 'dataNascimento').fill('28022004');
  await entrada(page, 'cpf').fill('40450560686');
  const soltarCpf = await segurar('api/cpfs/*');
  // Saves while the lookup of the CPF is still open. Its answer contradicts the date typed,
  // 28/02/2004, so the form has to stay open with the message.
  await salvar(page);
  await soltarCpf();
  await expect(campo(page, 'dataNascimento')).toContainText('não é a que consta no cadastro');
  await entrada(page, 'dataNascimento').fill('29022004');
  await salvar(page);
  // The test never typed this name: it came from the lookup and was saved with the record.
  await linhas(page).filter({ hasText: 'OTTO MOURA TAVARES' }).waitFor();

  await abrirFicha(page, 'Identificação');
  await page.locator('ion-segment-button').filter({ hasText: 'Contato' }).click();
  await campo(page, 'mudouEndereco').getByText('Sim').click();
  const soltarCep = await segurar('sistema/endereco/ceps/*');
  await entrada(page, 'cep').fill('01310100');
  // Leaves the page while the lookup of the CEP is open; the street it brings must be there on
  // return, though nobody typed it.
  await abrirFicha(page, 'Familiares');
  await soltarCep();
  await linhas(page).first().waitFor();
  await abrirFicha(page, 'Identificação');
  await expect(entrada(page, 'logradouro')).toHaveValue('DAS ACACIAS');
});

const pergunta = 'O que você digitou em Dependente ainda não foi salvo';

test('a browser that crashes takes nothing along that was typed', async ({ page }) => {
  await abrirFamilia(page, 2023);
  await linhas(page).filter({ hasText: 'TOMAS' }).locator('.abrir').click();
  await entrada(page, 'email').fill('novo@exemplo.com');
  // Polls because the typed text may reach the storage a moment after the field; closing the tab
  // earlier would test nothing.
  await expect.poll(() => page.evaluate(() => JSON.stringify(sessionStorage))).toContain('novo@exemplo.com');
  // It has all that the tab kept, and the tab is gone without a word.
  const [deNovo] = await Promise.all([page.waitForEvent('popup'), page.evaluate(() => void window.open('about:blank'))]);
  // By default Playwright closes a page without running its `beforeunload` handlers, so the client
  // gets no chance to react.
  await page.close();
  await abrirExercicio(deNovo, '98765432100', 2023);
  await continuarDeclaracao(deNovo);
  await responder(deNovo, pergunta, 'Continuar');
  await expect(entrada(deNovo, 'email')).toHaveValue('novo@exemplo.com');
  await salvar(deNovo);
  await expect(salvo(deNovo)).toBeVisible();
  // Once the record is saved, the kept text must be gone, or the question would come up again.
  expect(await deNovo.evaluate(() => JSON.stringify(sessionStorage))).not.toContain('novo@exemplo.com');
});

test('what was being typed when the client ended waits for its taxpayer, and for nobody else', async ({ page }) => {
  const BRUNO = '98765432100';
  // The browser asks before it lets go of the page.
  page.on('dialog', (aviso) => aviso.accept());
  const recomecar = async (cpf = BRUNO) => {
    await page.reload();
    await entrar(page, cpf);
    await botao(page, 'ZEFO 2023').click();
  };
  const abrirDeNovo = async () => {
    await recomecar();
    await continuarDeclaracao(page);
    // Waits for the declaration to be on the screen, so that what is checked next doesn't run
    // ahead of it.
    await expect(page.getByText('100% campos obrigatórios')).toBeVisible();
  };
  await abrirFamilia(page, 2023);
  const tomas = linhas(page).filter({ hasText: 'TOMAS' }).locator('.abrir');
  await tomas.click();
  await entrada(page, 'email').fill('novo@exemplo.com');
  await abrirDeNovo();
  await responder(page, pergunta, 'Continuar');
  await expect(entrada(page, 'email')).toHaveValue('novo@exemplo.com');
  await salvar(page);
  await expect(salvo(page)).toBeVisible();
  // Still four: the restored text went into the existing record and didn't create another.
  await expect(linhas(page)).toHaveCount(4);

  await tomas.click();
  await expect(entrada(page, 'email')).toHaveValue('novo@exemplo.com');
  await entrada(page, 'email').fill('outro@exemplo.com');
  // Another taxpayer logs in within the same tab. After that the unsaved text must be gone even
  // for the first one, who is not asked about it on coming back.
  await recomecar('12345678909');
  await abrirDeNovo();
  // A count of zero would pass at once, before a late question had time to appear.
  await darTempo(page);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a record deleted elsewhere leaves the list, and is not called saved', async ({ page, context }) => {
  await abrirFamilia(page, 2021);
  const outra = await context.newPage();
  await abrirFamilia(outra, 2021);
  // The record has to be open here before the other window deletes it, so that the save below is
  // for something that no longer exists.
  await linhas(page).filter({ hasText: 'ANTONIO' }).locator('.abrir').click();
  await botao(outra, /^Selecionar Pais/).click();
  await botao(outra, 'Excluir selecionados').click();
  await botao(outra, 'Sim').click();
  await expect(linhas(outra)).toHaveCount(3);

  await salvar(page);
  await ler(page, 'não existe mais');
  // The refused save also brings this window's list up to date, from four records to three.
  await expect(linhas(page)).toHaveCount(3);
  await expect(salvo(page)).toHaveCount(0);
});

test('two windows change one identification, and neither undoes what the other did', async ({ page, context }) => {
  const aba = (janela: Page, nome: string) => janela.locator('ion-segment-button').filter({ hasText: nome });
  const abrir = async (janela: Page) => {
    await abrirExercicio(janela, '98765432100', 2023);
    await continuarDeclaracao(janela, 'Identificação');
  };
  await abrir(page);
  const outra = await context.newPage();
  // Both windows load the identification before either changes it, so the first one later saves
  // from a copy without the new number.
  await abrir(outra);
  await aba(outra, 'Contato').click();
  await campo(outra, 'mudouEndereco').getByText('Sim').click();
  await entrada(outra, 'numero').fill('4321');
  // Nobody presses a save button here: going to another page is what saves the identification.
  await abrirFicha(outra, 'Familiares');
  await expect(salvo(outra)).toBeVisible();

  // Browsers are slow with a window that nobody sees.
  await page.bringToFront();
  await campo(page, 'portadorDoencaGrave').getByText('Sim').click();
  await abrirFicha(page, 'Familiares');
  await expect(salvo(page)).toBeVisible();
  await abrirFicha(page, 'Identificação');
  await expect(campo(page, 'portadorDoencaGrave').getByRole('radio', { name: 'Sim' })).toBeChecked();
  await aba(page, 'Contato').click();
  // Had the first window sent back its whole old copy, the number would have been overwritten.
  await expect(entrada(page, 'numero')).toHaveValue('4321');
});

test('a save that is held up undoes nothing that another window saves meanwhile', async ({ page, context, segurar }) => {
  const outra = await context.newPage();
  // The window named `page` comes last, so it is in front when the typing starts.
  for (const janela of [outra, page]) {
    await janela.bringToFront();
    await abrirFamilia(janela, 2022);
    await linhas(janela).filter({ hasText: 'TOMAS' }).locator('.abrir').click();
  }
  await entrada(page, 'email').fill('novo@exemplo.com');
  const soltar = await segurar(TERCEIROS);
  // The wait is set up before the click so that the request can't be missed. Awaiting it makes
  // sure that the first save is under way before the other window starts its own.
  const enviado = page.waitForRequest('**/conteudo/terceiros/*');
  await salvar(page);
  await enviado;
  await outra.bringToFront();
  await entrada(outra, 'celular').fill('11987654321');
  await salvar(outra);
  await expect(salvo(outra)).toBeVisible();

  await page.bringToFront();
  await soltar();
  await linhas(page).filter({ hasText: 'TOMAS' }).locator('.abrir').click();
  await expect(entrada(page, 'email')).toHaveValue('novo@exemplo.com');
  // The first save was sent before the phone number existed and is answered after it was stored;
  // both changes must survive. The form shows `11987654321` with its mask.
  await expect(entrada(page, 'celular')).toHaveValue('(11) 98765-4321');
});
