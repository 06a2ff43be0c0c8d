/*
 * Enters assets and debts through the pages and compares what the client sends when they are
 * saved. Tables describe each asset, and `incluir` turns a row into presses and keys, taking other
 * paths for exercises before 2020 and before 2022. `salvar` catches the body of the request, and
 * `salvarDeNovo` reopens the record and must yield the same body. It opens the top of the list, so
 * it has to follow the entry before another record is added. The last journey follows the incomes
 * that hang on an asset, and then a debt.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { abrirExercicio, botao, continuarDeclaracao, responder } from './exercicio';
import { campo, entrada } from './passos';

type Registro = Record<string, unknown>;

/**
 * One row of the tables. What is left out is skipped by `incluir`.
 */
interface Bem {
  /** Of the code alone until 2021, then of the code in its group. */
  codigo: [ate2021: RegExp, grupo: RegExp, codigo: RegExp];
  /**
   * Matched against the names of the countries offered. With one set, no incomes are entered, even
   * if `rendeu` is true.
   */
  pais?: RegExp;
  /**
   * Takes effect from 2020 on; before that the holder is not chosen.
   */
  deDependente?: boolean;
  /**
   * Picked from a list after the typed fields, and from 2020 on only.
   */
  escolhas?: Record<string, RegExp>;
  respostas?: Record<string, string>;
  /**
   * Typed key by key in this order, mostly as bare digits: the page adds the punctuation.
   */
  campos: Record<string, string>;
  /** It yielded something in Brazil. */
  rendeu?: boolean;
}

/**
 * The page turns it into 11.222.333/0001-81, which is how the last journey expects it.
 */
const EMPRESA = '11222333000181';

/**
 * With `carro`, 2018 picks the code that begins with "21 - ", while 2023 presses the group "02 - "
 * and then picks the code "01 - ".
 */
const NO_PAIS: Record<string, Bem> = {
  casa: {
    codigo: [/^12 - /, /^01 - /, /^12 - /],
    respostas: { registradoCartorio: 'Sim', unidadeArea: 'm²' },
    campos: { cep: '01310100', numero: '10', matricula: '1.234', areaTotal: '100,5', dataAquisicao: '01022010' },
  },
  carro: { codigo: [/^21 - /, /^02 - /, /^01 - /], campos: { renavam: '00817462031' } },
  conta: {
    codigo: [/^61 - /, /^06 - /, /^01 - /],
    escolhas: { banco: /^001 - / },
    campos: { agencia: '3402', conta: '28415', dvConta: '7', cnpj: '60708090000100' },
  },
  acoes: { codigo: [/^32 - /, /^03 - /, /^01 - /], deDependente: true, campos: { cpfCnpj: EMPRESA }, rendeu: true },
};

/**
 * The spreads replace `campos` and `respostas` whole, they don't merge them: `acoes` abroad has no
 * `cpfCnpj` to type, but is still a dependant's.
 */
const FORA: Record<string, Bem> = {
  casa: { ...NO_PAIS['casa'], pais: /Estados Unidos/, respostas: {}, campos: { logradouro: 'Main St', cidade: 'Boston' } },
  barco: { codigo: [/^23 - /, /^02 - /, /^03 - /], pais: /Estados Unidos/, campos: { registroVeiculo: 'US-1' } },
  acoes: { ...NO_PAIS['acoes'], pais: /Estados Unidos/, campos: {} },
};

const lista = (page: Page) => page.locator('zefo-list-item');

/** Presses "Salvar" and gives what was sent, without what the back end adds to it. */
async function salvar(page: Page): Promise<Registro> {
  // Waiting starts before the press, or a quick request could be gone before anyone listens.
  const pedido = page.waitForRequest((r) => ['POST', 'PUT'].includes(r.method()) && r.url().includes('/bens'));
  await botao(page, 'Salvar').click();
  const corpo = (await pedido).postData()!;
  await expect(page.locator('page-bens-dividas')).toBeVisible();
  // The reviver visits nested objects too, so the incomes inside an asset lose these two keys as
  // well. `idTerceiro` and `chaveBem` remain.
  return JSON.parse(corpo, (nome, valor) => (['id', 'dataAtualizacao'].includes(nome) ? undefined : valor)) as Registro;
}

async function escolher(page: Page, nome: string, opcao: RegExp): Promise<void> {
  await entrada(page, nome).click();
  await botao(page, opcao).click();
}

/** Until 2021 an income is saved at once and stands alone; then the asset keeps it. */
async function incluirRendimentos(page: Page, exercicio: number): Promise<void> {
  const botoes = exercicio >= 2022 ? ['Incluir Rend. Isento', 'Incluir Rend. Exclusivo'] : ['Incluir Rendimento'];
  for (const nome of botoes) {
    await botao(page, nome).click();
    if (exercicio < 2022) {
      // From 2022 on the payer is not typed: the income takes the number of the asset.
      await entrada(page, 'cpfCnpjFontePagadora').pressSequentially(EMPRESA);
    }
    await entrada(page, 'valor').fill('5,00');
    await botao(page, 'Salvar').click();
    // The form of the asset is back, and with it the button for the next income.
    await expect(entrada(page, 'discriminacao')).toBeVisible();
  }
}

async function incluir(page: Page, exercicio: number, nome: string, bem: Bem): Promise<Registro> {
  const [ate2021, grupo, codigo] = bem.codigo;
  await botao(page, 'Adicionar').click();
  await botao(page, /^Bens e Direitos/).click();
  if (exercicio >= 2022) {
    await botao(page, grupo).click();
  }
  await escolher(page, 'codigo', exercicio >= 2022 ? codigo : ate2021);
  if (bem.deDependente && exercicio >= 2020) {
    await campo(page, 'bemDireitoDe').getByText('Dependente').click();
    await escolher(page, 'idTerceiro', /^ANTONIO DUARTE/);
  }
  if (bem.pais) {
    await escolher(page, 'paisLocalizacao', bem.pais);
  }
  for (const [pergunta, resposta] of Object.entries(bem.respostas ?? {})) {
    await campo(page, pergunta).getByText(resposta, { exact: true }).click();
  }
  // Pressed singly, so that the field handles each key as it would a person's.
  for (const [campoDigitado, texto] of Object.entries(bem.campos)) {
    await entrada(page, campoDigitado).pressSequentially(texto);
  }
  // The bank comes after its account, which it must not take away.
  for (const [campoEscolhido, opcao] of Object.entries(exercicio >= 2020 ? (bem.escolhas ?? {}) : {})) {
    await escolher(page, campoEscolhido, opcao);
  }
  await entrada(page, 'situacaoAnoCalendarioAnterior').fill('1.000,00');
  // Between the two stand buttons: what is typed there on the way back is meant for the field before them.
  await entrada(page, 'discriminacao').click();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.type('95000');
  // The last two digits are cents: 95000 becomes 950,00.
  await expect(entrada(page, 'situacaoAnoCalendario')).toHaveValue('950,00');
  // Typed on the button, it is meant for the next field, though the mouse came from there.
  await entrada(page, 'discriminacao').click();
  // The press also copies the 1.000,00 of the year before over the 950,00, and that is the amount
  // the journeys expect to be sent.
  await botao(page, /^Repete em/).click();
  await page.keyboard.type(nome);
  await expect(entrada(page, 'discriminacao')).toHaveValue(nome);
  // Who has not noticed the buttons doesn't count them on his way back.
  await page.keyboard.press('Shift+Tab');
  await expect(entrada(page, 'situacaoAnoCalendario')).toBeFocused();
  if (bem.rendeu && !bem.pais) {
    await incluirRendimentos(page, exercicio);
  }
  return salvar(page);
}

/** Opens the record at the top of the list, and saves it as it is. */
async function salvarDeNovo(page: Page, nome: string): Promise<Registro> {
  await lista(page).first().getByText(nome, { exact: true }).click();
  await expect(entrada(page, 'discriminacao')).toHaveValue(nome);
  return salvar(page);
}

/** Slides the record away. */
async function excluir(page: Page, nome: string, pergunta: RegExp): Promise<void> {
  // The locator is looked up anew at each use, so the count at the end tells whether the record
  // has really left the list.
  const registro = lista(page).filter({ has: page.getByText(nome, { exact: true }) });
  await registro.locator('.record-delete').click();
  await responder(page, pergunta, 'Sim');
  await expect(registro).toHaveCount(0);
}

test.use({ contextOptions: { reducedMotion: 'reduce' } });

// The years lie on both sides of the limits in `incluir`: 2018 has neither dependants nor banks to
// choose, 2021 still has a single code, and 2022 and 2023 have groups.
for (const [exercicio, bens] of [
  [2018, NO_PAIS],
  [2021, FORA],
  [2022, FORA],
  [2023, NO_PAIS],
] as const) {
  test(`assets of ${exercicio} are entered, and saved again as they were`, async ({ page }) => {
    test.slow();
    await abrirExercicio(page, '98765432100', exercicio);
    await continuarDeclaracao(page, 'Bens e Dívidas');
    for (const [nome, bem] of Object.entries(bens)) {
      const incluido = await test.step(`enter ${nome}`, () => incluir(page, exercicio, nome, bem));
      expect(incluido).toMatchObject({ discriminacao: nome, situacaoAnoCalendario: '1.000,00' });
      // Equal as a whole: a field that is lost, added or reformatted on reopening fails here.
      expect(await salvarDeNovo(page, nome)).toEqual(incluido);
    }
  });
}

test("what an asset yielded is its holder's, and goes with it only after a question", async ({ page }) => {
  test.slow();
  await abrirExercicio(page, '98765432100', 2022);
  await continuarDeclaracao(page, 'Bens e Dívidas');
  // In 2022 incomes travel within the asset, in `dadosRendimentos`. A request of their own would
  // be cut off.
  await page.route(/conteudo\/rendimentos/, (rota) => rota.abort());
  // Keeps the dependant, the company and the incomes of `acoes`.
  const fundo: Bem = { ...NO_PAIS['acoes'], codigo: [/^72 - /, /^07 - /, /^02 - /] };
  const incluido = await incluir(page, 2022, 'fundo', fundo);
  const { idTerceiro, chaveBem } = incluido;
  expect(idTerceiro).toBeTruthy();
  const doBem = { rendimentoDe: 'D', idTerceiro, chaveBem, cpfCnpjFontePagadora: '11.222.333/0001-81' };
  // Arrays must match in length too, so these two incomes are all there are, in this order.
  expect(incluido['dadosRendimentos']).toMatchObject([
    { ...doBem, tipo: 'RendimentoIsento', codigo: '99' },
    { ...doBem, tipo: 'RendimentoTribExclusiva', codigo: '06' },
  ]);

  await lista(page).first().getByText('fundo', { exact: true }).click();
  await campo(page, 'codigo').getByRole('button', { name: 'Limpar Seleção' }).click();
  await expect(campo(page, 'cpfCnpj')).toHaveCount(0);
  await escolher(page, 'codigo', /^05 - /);
  await responder(page, /será\(ão\) excluído/, 'Não');
  // After "Não" the old code returns, and the save below shows that the company's number and both
  // incomes came back with it, though the field had gone.
  await expect(entrada(page, 'codigo')).toHaveValue(/^02 - /);
  expect(await salvar(page)).toEqual(incluido);
  await excluir(page, 'fundo', /rendimento vinculado/);

  await botao(page, 'Adicionar').click();
  await botao(page, /^Dívidas e Ônus/).click();
  await escolher(page, 'codigo', /^11 - /);
  // Nobody looks where Tab leads to after a choice.
  for (const texto of ['', 'dívida', '300000', '200000', '100000']) {
    // The empty text only leaves the code. Each Tab must then reach the next field: the
    // description, the two balances and the amount paid.
    await page.keyboard.type(texto);
    await page.keyboard.press('Tab');
  }
  const divida = await salvar(page);
  // `toMatchObject` overlooks extra fields, so they are counted.
  expect(Object.keys(divida)).toHaveLength(6);
  expect(divida).toMatchObject({
    discriminacao: 'dívida',
    situacaoAnoCalendarioAnterior: '3.000,00',
    situacaoAnoCalendario: '2.000,00',
    valorPago: '1.000,00',
  });
  expect(await salvarDeNovo(page, 'dívida')).toEqual(divida);
  // This question must not speak of incomes; the `s` flag lets the search run past line breaks.
  await excluir(page, 'dívida', /^(?!.*rendimento)/s);
});
