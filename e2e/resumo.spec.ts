/*
 * Compares the summary of a declaration with the figures the back end sends for it. `abrirResumo`
 * opens the page and returns the `resumo` of the very response the page loads, so expected values
 * are taken from there and not calculated again. `listar` turns a group of them into the texts the
 * page should show. Further tests follow the summary through a failed reload, by keyboard, across
 * two windows and into the PDF copy, which `lerPdf` reads back as text.
 */
import { readFileSync } from 'node:fs';

import type { Page } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';

import { expect, test } from './base';
import { prepararDeclaracao, salario } from './declaracao-pronta';
import { abrirExercicio, botao, continuarDeclaracao, dialogo, semViolacoes } from './exercicio';
import { abrirFicha, entrada } from './passos';

/**
 * Amounts stay formatted text such as '0,00', so they are compared as they are, without arithmetic
 * or rounding.
 */
type Figuras = Record<string, string>;
type Grupo = Figuras & { calculoImposto: { impostoDevido: Figuras }; deducoes: Figuras };

const parte = (page: Page, titulo: string) =>
  page.locator('page-resumo section').filter({ has: page.getByRole('heading', { name: titulo }) });
const valores = (page: Page, titulo: string) => parte(page, titulo).locator('.amount');
/**
 * The table cells in the order in which they are shown; the first one is the total of taxable
 * income.
 */
const demonstrativo = (page: Page) => parte(page, 'Alíquota efetiva').getByRole('cell');

/**
 * Returns the groups of the summary by name. `json()` is untyped, so the declared type is a
 * promise that nothing checks at run time.
 */
async function abrirResumo(page: Page, exercicio: number): Promise<Record<string, Grupo>> {
  await abrirExercicio(page, '98765432100', exercicio);
  await continuarDeclaracao(page);
  await expect(page.getByText('100% campos obrigatórios')).toBeVisible();
  // Set up before the page is opened, or the response could pass unseen. `endsWith` keeps out
  // requests for addresses below the declaration.
  const resposta = page.waitForResponse((outra) => outra.url().endsWith(`/declaracoes/${exercicio}`));
  await abrirFicha(page, 'Resumo');
  return (await (await resposta).json()).resumo;
}

const escolher = (page: Page, opcao: string) => page.getByRole('radio', { name: opcao }).click();

/** What the page should list of a group: all that comes to something, in the back end's order. */
const listar = (grupo: Figuras, ...foraDaLista: string[]) =>
  Object.entries(grupo)
    .filter(([nome, valor]) => valor !== '0,00' && !foraDaLista.includes(nome))
    .map(([, valor]) => `R$ ${valor}`);

for (const exercicio of [2018, 2021, 2023]) {
  test(`the summary of ${exercicio} shows every figure of the back end under both options`, async ({ page }) => {
    const { rendimentosTributaveis, impostoPago, completa, simplificada } = await abrirResumo(page, exercicio);
    const { totalRendimentosTributaveis: total } = rendimentosTributaveis;
    // Takes whichever of the two is not zero, tax to pay or refund: '0,00' and '310,20' give
    // '310,20'. The `!` presumes that the declaration does not come out even.
    const balanco = ({ impostoPagar, impostoRestituir }: Figuras) =>
      [impostoPagar, impostoRestituir].find((valor) => valor !== '0,00')!;

    // Legal deductions are the option in force when the page opens, as nothing has been chosen
    // yet.
    const legal = completa.calculoImposto.impostoDevido;
    await expect(demonstrativo(page)).toHaveText([
      total,
      completa.deducoes['totalDeducoes'],
      legal['baseCalculo'],
      legal['totalImpostoDevido'],
      `${legal['aliquotaEfetiva']}%`,
      impostoPago['totalImpostoPago'],
      balanco(completa),
    ]);
    // Income first, then deductions. The names passed to `listar` are sent by the back end but are
    // not rows of the page; a list in `toHaveText` would fail on any row too many.
    await expect(valores(page, 'Rendimentos tributáveis')).toHaveText([
      ...listar(rendimentosTributaveis),
      ...listar(completa.deducoes, 'pensaoAlimenticia', 'valorAtualDisponivelECA', 'valorTotalDisponivelECA'),
    ]);
    // The effective rate is a percentage and would wrongly get an 'R$' from `listar`, so it is
    // left out.
    await expect(valores(page, 'Cálculo do imposto')).toHaveText([...listar(legal, 'aliquotaEfetiva'), ...listar(impostoPago)]);

    await escolher(page, 'Desconto Simplificado');
    const simples = simplificada.calculoImposto.impostoDevido;
    await expect(demonstrativo(page)).toHaveText([
      total,
      simples['descontoSimplificado'],
      simples['baseCalculo'],
      simples['totalImpostoDevido'],
      `${simples['aliquotaEfetiva']}%`,
      impostoPago['totalImpostoPago'],
      balanco(simplificada),
    ]);
    // Without deductions to list, this section disappears and its income rows move to the top of
    // the calculation.
    await expect(parte(page, 'Rendimentos tributáveis')).toHaveCount(0);
    await expect(valores(page, 'Cálculo do imposto')).toHaveText([
      ...listar(rendimentosTributaveis),
      ...listar(simples, 'aliquotaEfetiva'),
      ...listar(impostoPago),
    ]);
  });
}

test('the summary follows the option also after a failed reload, and the keyboard leads through it to the delivery', async ({
  page,
  falhar,
}) => {
  // A pattern, because the button goes on with the rate after these words.
  const aliquota = botao(page, /^Alíquota efetiva/);
  const entregar = botao(page, 'Entregar Declaração');
  const { completa, simplificada } = await abrirResumo(page, 2022);
  const taxa = ({ calculoImposto }: Grupo) => `${calculoImposto.impostoDevido['aliquotaEfetiva']}%`;
  await semViolacoes(page);

  // Choosing an option loads the declaration again. This lets the first such load fail, and the
  // rate must change nevertheless, from the figures the page already has.
  await falhar({ caminho: '*declaracoes/2022', metodo: 'GET', status: 500, vezes: 1 });
  await escolher(page, 'Desconto Simplificado');
  await expect(aliquota).toContainText(taxa(simplificada));
  // Waits for the next load that succeeds, so the keyboard part below does not start in the middle
  // of it.
  const recarga = page.waitForResponse((resposta) => resposta.url().endsWith('/declaracoes/2022') && resposta.ok());
  await escolher(page, 'Deduções Legais');
  await expect(aliquota).toContainText(taxa(completa));
  await recarga;

  await aliquota.press('Enter');
  await expect(dialogo(page)).toContainText('parcela de Imposto de Renda');
  await botao(dialogo(page), 'OK').press('Enter');
  // Closing the dialog has to give the focus back; the Tab that follows starts from there.
  await expect(aliquota).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('tab', { name: 'Cálculo do imposto' })).toHaveAttribute('aria-selected', 'true');
  await expect(entregar).toBeInViewport();
  await semViolacoes(page);
  // Enter acts on what has the focus, so reaching the delivery shows that one Tab led to its
  // button and brought that button into view.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Entregar' })).toBeVisible();
});

test('two windows side by side: the one saves what it held, the other shows what has come', async ({
  page,
  context,
  request,
}) => {
  const dispositivo = await prepararDeclaracao(request, '12345678909', 2023);
  const abrir = async (janela: Page, ficha: string) => {
    await abrirExercicio(janela, '12345678909', 2023);
    await continuarDeclaracao(janela, ficha);
    return janela;
  };
  await abrir(page, 'Resumo');
  // A second page of the same context has a `sessionStorage` of its own, so it goes through the
  // opening steps again.
  const outra = await abrir(await context.newPage(), 'Identificação');
  await entrada(outra, 'tituloEleitoral').fill('004356870906');
  const salvo = outra.waitForResponse((resposta) => resposta.url().endsWith('/identificacao') && resposta.ok());
  // Playwright's pages do not lose the focus to each other as real windows do, so the event is
  // sent by hand. The field itself is never left, yet its value must be saved.
  await outra.evaluate(() => dispatchEvent(new Event('blur')));
  await salvo;

  // Stored without passing through either window. The summary still shows the old total and has to
  // catch up when it receives the focus.
  await dispositivo.acrescentar('rendimentos', salario('0,00'));
  await expect(demonstrativo(page).first()).toHaveText('100.000,00');
  await page.evaluate(() => dispatchEvent(new Event('focus')));
  // The press that brings the window forward lands somewhere on its page.
  await demonstrativo(page).first().click();
  await expect(demonstrativo(page).first()).toHaveText('200.000,00');
});

/**
 * Returns the text of all pages as one string. Pages are read side by side, but `Promise.all`
 * keeps their order.
 */
async function lerPdf(arquivo: string): Promise<string> {
  // pdf.js asks for a plain `Uint8Array`, not Node's `Buffer`.
  const pdf = await getDocument({ data: new Uint8Array(readFileSync(arquivo)), verbosity: 0 }).promise;
  const paginas = await Promise.all(
    Array.from({ length: pdf.numPages }, async (_, indice) => (await pdf.getPage(indice + 1)).getTextContent()),
  );
  // Items without `str` are marks and carry no text.
  return paginas.flatMap(({ items }) => items.map((item) => ('str' in item ? item.str : ''))).join(' ');
}

test('the review and its copy on paper hold every part of the declaration, with the figures of the back end', async ({
  page,
}) => {
  const { outrasInformacoes } = await abrirResumo(page, 2023);
  // `rendaVariavel` is a group inside the group. It is taken out and later spread beside the
  // others, since `listar` expects nothing but texts.
  const { rendaVariavel, ...outras } = outrasInformacoes as unknown as Figuras & { rendaVariavel: Figuras };
  await page.locator('ion-segment-button').last().click();
  await botao(page, 'Outras Informações').click();
  const figuras = listar({ ...outras, ...rendaVariavel });
  // With an empty list the loop below would pass without having checked anything.
  expect(figuras.length).toBeGreaterThan(6);
  for (const figura of figuras) {
    await expect(parte(page, 'Outras informações')).toContainText(figura);
  }
  await semViolacoes(page);

  const copia = page.waitForEvent('download');
  await botao(page, 'Salvar esta tela').click();
  // `path()` waits until the download is complete.
  const texto = await lerPdf(await (await copia).path());
  expect(texto).toContain('Cópia para Simples Conferência');
  // The screen shows one part at a time, while the copy must hold them all, hence a sample from
  // each of the others.
  [...figuras, 'BRUNO TAVARES LIMA', 'Familiares', 'Pagamentos', 'Bens e Dívidas', 'Renda Variável', 'FEV / 2022'].forEach(
    (trecho) => expect(texto).toContain(trecho),
  );
});
