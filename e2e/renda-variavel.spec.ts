/*
 * Enters gains and losses month by month and checks the tax that follows from them. The first test
 * runs once by mouse and once by touch: it stores months for a dependant and for the taxpayer, out
 * of order, and then reads the annual summary of each. The second makes requests wait, fail or
 * meet an expired session, and checks what was sent and stored. Amounts are typed as bare digits
 * that end in centavos, so 10000 is 100,00.
 */
import type { Page, Response } from '@playwright/test';

import { expect, test } from './base';
import { abrirExercicio, botao, continuarDeclaracao, responder, semViolacoes } from './exercicio';
import { usarFichas } from './fichas';
import { abrirFicha, CELULAR, entrada, entrar, Mao, mouse, toque } from './passos';

/**
 * The month has to begin the name and be followed by a space, as in "JAN / 2022", so the same
 * letters within another button's name don't match.
 */
const botaoMes = (page: Page, mes: string) => page.getByRole('button', { name: new RegExp(`^${mes} `) });
/** The lines of the month that is open. */
const linha = (page: Page, rotulo: string) => page.locator('app-expandable.expanded').getByRole('button', { name: rotulo });

/**
 * Each way has a CPF of its own: the two tests may run at the same time, and would otherwise write
 * into one declaration.
 */
const modos: [string, (page: Page) => Mao, object, string][] = [
  ['on a desktop', mouse, { viewport: { width: 1280, height: 800 } }, '80818283890'],
  ['on a phone', toque, { ...CELULAR, viewport: { width: 360, height: 740 } }, '90919293913'],
];

for (const [modo, mao, tela, cpf] of modos) {
  test.describe(modo, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test('a year of gains and losses carries the losses on, for each person apart', async ({ page }) => {
      // Triples the 120 seconds of the configuration, to six minutes.
      test.slow();
      const { abrirPagina, preencher, pressionar, digitar } = usarFichas(page, mao);
      const celular = modo === 'on a phone';
      // A phone keeps these actions behind a button, which has to be pressed anew for each of
      // them.
      const acao = async (nome: string) => {
        if (celular) {
          await pressionar(botao(page, 'Mais opções'));
        }
        await pressionar(page.getByRole('button', { name: nome }).filter({ visible: true }));
      };
      // Leaves the form open and unsaved, so that a test can look at it or change it before
      // salvar. Without values it only opens the form.
      const informar = async (mes: string, rotulo: string, valores: Record<string, string>) => {
        await pressionar(botaoMes(page, mes));
        await pressionar(linha(page, rotulo));
        for (const [nome, valor] of Object.entries(valores)) {
          await digitar(entrada(page, nome), valor);
        }
      };
      const salvar = async () => {
        await pressionar(botao(page, 'Salvar'));
        await expect(page.getByText('Informe ou consulte')).toBeVisible();
      };
      /** What the year says of a month. */
      const conferir = async (mes: string, tipo: string, valores: Record<string, string>) => {
        for (const name of [mes, tipo]) {
          await pressionar(page.locator('ion-segment-button').filter({ has: page.getByRole('tab', { name }) }));
        }
        // A key names a table and a row in it: "Consolidações: Imposto a pagar" is split at the
        // colon into the two texts to look for. Only the active slide is read.
        for (const [rotulo, valor] of Object.entries(valores)) {
          const [tabela, nome] = rotulo.split(': ');
          const figuras = page.locator('zefo-slides > .ativo table').filter({ hasText: tabela });
          await expect(figuras.getByRole('row').filter({ hasText: nome })).toContainText(valor);
        }
      };

      // The dependant must exist before a month can be entered for her. A phone adds her in the
      // list of the family and then has to go to the other page and choose her there.
      await abrirPagina(cpf, 2023, celular ? 'Familiares' : 'Renda Variável', 'Iniciar Em Branco');
      await pressionar(botao(page, celular ? 'Dependente' : 'Novo Dependente'));
      await preencher({ codigo: /^21 - /, cpf: '30340450509', dataNascimento: '14062012', inEnderecoTitular: 'Sim' });
      await pressionar(botao(page, 'Salvar'));
      if (celular) {
        await expect(page.locator('zefo-list-item')).toHaveCount(1);
        await abrirFicha(page, 'Renda Variável', pressionar);
        await acao('Alterar Declarante');
        await pressionar(botao(page, 'LIA MOURA TAVARES'));
      }
      await expect(page.getByRole('heading', { name: 'LIA MOURA TAVARES' })).toBeVisible();
      // Her only month. It must turn up later in her own summary and nowhere in the taxpayer's.
      await informar('ABR', 'Ações Comuns', { ganhoPerdaComumAcoes: '10000' });
      await salvar();

      await acao(celular ? 'Alterar Declarante' : 'Alterar declarante');
      await pressionar(botao(page.locator('dependentes-renda-variavel'), 'Voltar'));
      // The chooser has to be gone before it is asked for again. Going back from it must leave the
      // dependant chosen.
      await expect(page.locator('dependentes-renda-variavel')).toHaveCount(0);
      await acao(celular ? 'Alterar Declarante' : 'Alterar declarante');
      await expect(page.locator('zefo-declarante')).toContainText('LIA MOURA TAVARES');
      await pressionar(page.locator('dependentes-renda-variavel .row').filter({ hasNotText: 'LIA' }));
      await expect(page.getByRole('heading', { name: 'LIA MOURA TAVARES' })).toHaveCount(0);
      // March is stored before January and February, so the losses of an earlier month must still
      // reach a later one that is already there.
      await informar('MAR', 'Ações Comuns', {
        ganhoPerdaComumAcoes: '800000',
        ganhoPerdaDayTradeAcoes: '100000',
        impostoRetidoLeiMes: '200',
        impostoRetidoDayTradeMes: '1000',
      });
      // Here the earlier loss can't be typed, while January, below, takes one of 1.000,00 from the
      // taxpayer.
      await expect(entrada(page, 'resultadoNegativoMesAnteriorComum')).toBeDisabled();
      await salvar();
      await informar('JAN', 'Day-Trade', {
        ganhoPerdaComumAcoes: '-500000',
        ganhoPerdaDayTradeAcoes: '20000',
        resultadoNegativoMesAnteriorComum: '100000',
        impostoRetidoLeiMes: '150',
      });
      // Tab has to lead from one amount to the next.
      await entrada(page, 'ganhoPerdaComumAcoes').press('Tab');
      await expect(entrada(page, 'ganhoPerdaDayTradeAcoes')).toBeFocused();
      await pressionar(botao(page, 'Trocar o sinal de Day-Trade'));
      await expect(entrada(page, 'ganhoPerdaDayTradeAcoes')).toHaveValue('-200,00');
      await salvar();
      await informar('FEV', 'Fundos', {});
      // Nothing has been typed yet. The button must put the cursor into the field and keep the
      // minus, because the keys that follow go to whatever has the focus: 40000 becomes −400,00.
      await pressionar(page.getByRole('button', { name: 'Trocar o sinal' }));
      await page.keyboard.type('40000');
      await salvar();
      await informar('MAI', 'Fundos', { ganhoPerdaImobiliario: '100000', impostoRetidoImobiliarioMes: '30' });
      // February's loss has come through March and April, which hold nothing for funds.
      await expect(entrada(page, 'resultadoNegativoMesAnteriorImobiliario')).toHaveValue('400,00');
      await expect(page.locator('manter-renda-variavel')).toContainText('MAI / 2022');
      await salvar();

      await pressionar(botaoMes(page, 'JAN'));
      await expect(linha(page, 'Ações Comuns')).toContainText('R$ -5.000,00');
      await expect(linha(page, 'Day-Trade')).toContainText('R$ -200,00');
      // A list of texts must match in number and order, so the dependant's April would show up
      // here as a fifth month.
      await expect(page.getByRole('button', { name: ', com dados' })).toHaveText(
        ['JAN', 'FEV', 'MAR', 'MAI'].map((mes) => `${mes} / 2022`),
      );
      await semViolacoes(page);

      await acao('Resumo Anual');
      // The 1.000,00 brought into the year and January's loss of 5.000,00 make 6.000,00 to carry
      // on, and no tax.
      await conferir('Janeiro', 'Ações à vista', {
        'Operações comuns: Prejuizo a compensar': '6.000,00',
        'Consolidações: Imposto a pagar': '0,00',
      });
      // 8.000 − (1.000 + 5.000) = 2.000, × 15 % = 300; 1.000 − 200 = 800, × 20 % = 160; 460 − 10 − (1,50 + 2) = 446,50.
      await conferir('Março', 'Ações à vista', {
        'Operações comuns: Prejuízos anteriores': '6.000,00',
        'Operações comuns: IMPOSTO DEVIDO': '300,00',
        'Operações day-trade: Base de cálculo': '800,00',
        'Operações day-trade: IMPOSTO DEVIDO': '160,00',
        'Consolidações: Total do imposto devido': '460,00',
        'Consolidações: Imposto a pagar': '446,50',
      });
      // 1.000 − 400 = 600, × 20 % = 120, − 0,30 = 119,70.
      await conferir('Maio', 'Fundos Imobiliários', {
        'Consolidações: Prejuízos anteriores': '400,00',
        'Consolidações: IMPOSTO DEVIDO': '120,00',
        'Consolidações: Imposto a pagar': '119,70',
      });
      await semViolacoes(page);

      await pressionar(botao(page, 'Voltar'));
      await acao(celular ? 'Alterar Declarante' : 'Alterar declarante');
      await pressionar(botao(page, 'LIA MOURA TAVARES'));
      await acao('Resumo Anual');
      // No month has been chosen yet: the summary has to open where her figures are, in April.
      await expect(page.getByRole('row', { name: 'Resultado líquido 100,00' })).toBeInViewport();
      // Her gain bears none of the taxpayer's losses: 100 × 15 % = 15,00.
      await conferir('Abril', 'Ações à vista', {
        'Operações comuns: Base de cálculo': '100,00',
        'Consolidações: Imposto a pagar': '15,00',
      });
      // The taxpayer's 8.000,00 of the same month must not appear for her.
      await conferir('Março', 'Ações à vista', { 'Operações comuns: Resultado líquido': '0,00' });
    });
  });
}

test('a month is stored once, whatever becomes of the answers', async ({ page, falhar, segurar, reparar }) => {
  test.slow();
  const gravacoes: string[] = [];
  // Listens from before the declaration is opened and notes every method sent to this address, so
  // one request too many would lengthen the list checked below.
  page.on('request', (pedido) => pedido.url().endsWith('/conteudo/rendaVariavel') && gravacoes.push(pedido.method()));
  const lista = page.getByText('Informe ou consulte');
  const continuar = async () => {
    await continuarDeclaracao(page, 'Renda Variável');
    await expect(lista).toBeVisible();
  };
  const abrirMes = async (mes: string) => {
    await botaoMes(page, mes).click();
    await linha(page, 'Fundos').click();
    // Until the page has come to the front, Enter saves nothing.
    await botao(page, 'Salvar').waitFor();
  };
  await abrirExercicio(page, '98765432100', 2022);
  await continuar();

  await test.step('Enter is pressed twice, and the declaration does not come again', async () => {
    const soltar = await segurar('*/conteudo/rendaVariavel');
    // The month gets stored, but reading the declaration afterwards fails, so the page has to know
    // by itself that August exists.
    await falhar({ caminho: 'api/contribuintes/*/declaracoes/2022', metodo: 'GET', status: 500 });
    await abrirMes('AGO');
    await entrada(page, 'impostoPago').fill('1000');
    await entrada(page, 'impostoPago').press('Enter');
    // The first save is still held back when this key comes. It must not send a second one.
    await page.keyboard.press('Enter');
    await soltar();
    await expect(lista).toBeVisible();
    await reparar();
    await abrirMes('AGO');
    await expect(entrada(page, 'impostoPago')).toHaveValue('1.000,00');
    await botao(page, 'Salvar').click();
    // One POST for the two Enters, then a PUT for the month opened again. A second POST would mean
    // that the page took August for a new month.
    await expect.poll(() => gravacoes).toEqual(['POST', 'PUT']);
    await expect(lista).toBeVisible();
  });

  await test.step('the session has expired', async () => {
    await abrirMes('SET');
    await entrada(page, 'impostoPago').fill('2000');
    // Only one request is refused, so saving works again after the login.
    await falhar({ caminho: '*/conteudo/rendaVariavel', status: 401, corpo: 'Sessão expirada', vezes: 1 });
    await botao(page, 'Salvar').click();
    await responder(page, 'Sua sessão expirou!', 'Logar');
    await entrar(page, '98765432100');
    // The login must bring back the form with what was typed, though the refused request stored
    // nothing.
    await expect(entrada(page, 'impostoPago')).toHaveValue('2.000,00');
  });

  // Gives the stored months in alphabetical order, so the comparison below doesn't hang on the
  // order of the answer. A month stored twice would appear twice.
  const gravados = async (resposta: Response): Promise<string[]> =>
    (await resposta.json()).rendaVariavel.map(({ mes }: { mes: string }) => mes).sort();
  // The one that the login has asked for may still be on its way.
  const recarga = page.waitForResponse(
    async (resposta) => resposta.url().endsWith('/declaracoes/2022') && (await gravados(resposta)).includes('SET'),
  );
  // The wait has begun before this click, or a quick answer could be missed. It passes over any
  // answer without SET, such as one that was asked for before the save.
  await botao(page, 'Salvar').click();
  // August and September stand here once each, in spite of the repeated keys and saves.
  expect(await gravados(await recarga)).toEqual(['AGO', 'FEV', 'MAI', 'MAI', 'SET']);
});
