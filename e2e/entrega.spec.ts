/*
 * Drives the delivery of a declaration in the browser, from bank data and quotas to the receipt
 * and the DARF. The tests set the back end's clock before they open anything, because the day
 * decides on fines and debits, and each uses a cpf of its own, so that no delivery gets in the way
 * of another. Two tables vary what is owed or refunded and what is still missing; the single tests
 * after them deal with midnight, lost answers, a second device and refusals. The outcome is read
 * in the newest modal, and Ok or the back button leads to the page below it.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { prepararDeclaracao, salario, usarOutroDispositivo } from './declaracao-pronta';
import { abrirExercicio, botao, continuarDeclaracao, responder, semViolacoes } from './exercicio';
import { abrirFicha, campo, entrada, ler } from './passos';

const enviar = (page: Page) => botao(page, 'Entregar Declaração');
const envio = (page: Page) => page.locator('section.deliver');
/** The newest: the one before is still going when the outcome becomes known. */
const resultado = (page: Page) => page.locator('ion-modal').last();

/** The browser's back button closes the box, once it has come, and nothing below it. */
async function voltar(page: Page): Promise<void> {
  await expect(resultado(page)).toBeVisible();
  await page.goBack();
  // The locator is empty only when no ion-modal is left at all, so this waits for an earlier one
  // on its way out as well.
  await expect(resultado(page)).toHaveCount(0);
}

/**
 * The field opens a set of buttons, one for each option. The exact match in botao has no effect on
 * a pattern, so the ^ in the patterns does the narrowing: /^8\(x\)/ takes only an option that
 * begins with 8(x).
 */
const escolher = async (page: Page, nome: string, opcao: RegExp) => {
  await entrada(page, nome).click();
  await botao(page, opcao).click();
};
/**
 * Exact, because a short answer such as "Não" could otherwise also be found inside a longer text
 * of the same field.
 */
const marcar = (page: Page, nome: string, resposta: string) => campo(page, nome).getByText(resposta, { exact: true }).click();

async function preencherConta(page: Page): Promise<void> {
  await escolher(page, 'banco', /^001 - /);
  await entrada(page, 'agencia').fill('3402');
  // As it stands on the card: the dash leads to the digit's own field.
  await entrada(page, 'conta').pressSequentially('28415-7');
  // The digit is not filled in here: the 7 must have arrived through the dash. The tests that
  // compare what is sent expect 28415 and 7 in separate fields.
  await entrada(page, 'dvConta').blur();
}

/** Without a certificate, papers open only for the device that holds the proof of the delivery. */
async function abrirEntrega(page: Page, cpf: string, exercicio: number, nivel = 'BRONZE'): Promise<void> {
  await abrirExercicio(page, cpf, exercicio, nivel);
  await continuarDeclaracao(page, 'Entregar');
}

const aceitar = (page: Page) => page.getByRole('checkbox', { name: 'Aceito os termos' }).click();

/**
 * One row of the table below: what is prepared, how the form is filled in, and what must then be
 * shown and sent. The optional fields get their defaults in the loop that makes the tests.
 */
interface Entrega {
  cpf: string;
  exercicio: number;
  /**
   * The back end's day at delivery. Against the deadline of 30/04/2018, a dia of 2018-06-10 is
   * late and brings the fine.
   */
  dia: string;
  /**
   * Taken from the fourth parameter of prepararDeclaracao, so the rows follow its type when it
   * changes.
   */
  conteudo?: Parameters<typeof prepararDeclaracao>[3];
  preencher: (page: Page) => Promise<void>;
  /** What stands beside the button, and what is sent. */
  mostra: string[];
  /**
   * Compared as a whole with the body of the request that saves the bank data, so a field that is
   * sent but not listed here fails the test as well.
   */
  envia: object;
  /** What the taxpayer reads then. */
  entregue?: RegExp;
  /**
   * Each pattern has to match the name of a region that appears after the click on "Imprimir
   * DARF".
   */
  darfs?: RegExp[];
}

const conta = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
const semDebito = { debitoAutomatico: false, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false };
/**
 * With this much withheld, the prepared declaration ends in a refund. Without it there is tax to
 * pay: 12.460,24 as a single quota in the row for 2021, and the same sum in the row for 2020,
 * where 8 × 1.557,53 = 12.460,24.
 */
const restituicao = { impostoRetido: '40.000,00' };

const ENTREGAS: Record<string, Entrega> = {
  'a refund to an account, late and so with a fine': {
    cpf: '31042053022',
    exercicio: 2018,
    dia: '2018-06-10',
    conteudo: restituicao,
    preencher: preencherConta,
    mostra: ['Banco da Lavoura', 'Agência 3402, Conta 28415-7', 'O prazo de entrega terminou em 30/04/2018'],
    envia: { ...semDebito, ...conta },
    entregue: /há multa por atraso.*Recibo: *\d{12}/s,
    darfs: [/Multa/],
  },
  'eight quotas, debited from the second on': {
    cpf: '31042153752',
    exercicio: 2020,
    dia: '2020-06-20',
    // The radio button for the second quota is not clicked: on 2020-06-20 the form has to have
    // chosen it by itself. That is why debitoAutomatico goes out as true while the flag for the
    // single or first quota stays false.
    async preencher(page) {
      await escolher(page, 'quotas', /^8\(x\) 1\.557,53/);
      await marcar(page, 'debitoAutomatico', 'Sim');
      await preencherConta(page);
      await expect(page.getByRole('radio', { name: 'A partir da 2ª quota (até 30/06/2020)' })).toBeChecked();
    },
    mostra: ['8(x) 1.557,53', 'Débito automático a partir da 2ª quota', 'Agência 3402, Conta 28415-7'],
    envia: { quotas: '8', debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false, ...conta },
    darfs: [/quota/],
  },
  'a single quota, debited': {
    cpf: '31042254435',
    exercicio: 2021,
    dia: '2021-05-10',
    // Here the debit takes in the only quota there is, so both flags are expected as true, unlike
    // in the row for 2020. No start of the debit is chosen on the way.
    async preencher(page) {
      await escolher(page, 'quotas', /^1\(x\)/);
      await marcar(page, 'debitoAutomatico', 'Sim');
      await preencherConta(page);
    },
    mostra: ['1(x) 12.460,24', 'Agência 3402, Conta 28415-7'],
    envia: {
      quotas: '1',
      debitoAutomatico: true,
      debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true,
      ...conta,
      dataInicioCota: '10/05/',
    },
  },
  'a refund to the savings account among the assets': {
    cpf: '31042355118',
    exercicio: 2022,
    dia: '2022-05-10',
    conteudo: {
      ...restituicao,
      bens: [
        {
          tipo: 'BemDireito',
          grupoBem: '04',
          codigo: '01',
          chaveGrupoCodigo: '0401',
          paisLocalizacao: '105',
          bemDireitoDe: 'T',
          discriminacao: 'Caderneta de poupança',
          situacaoAnoCalendarioAnterior: '0,00',
          situacaoAnoCalendario: '1.000,00',
          dadosComplementares: { ...conta, cnpj: '60.708.090/0001-00', nome: 'BANCO DA LAVOURA S.A.' },
        },
      ],
    },
    // Nothing is typed: the account comes from dadosComplementares of the asset prepared above,
    // and the notice says so. What is sent must still hold the full account, with the tipoConta of
    // a savings account.
    async preencher(page) {
      await ler(page, 'Dados bancários recuperados de bens e dívidas');
    },
    mostra: ['Agência 3402, Conta Poupança 28415-7'],
    envia: { ...semDebito, tipoConta: '2', ...conta, dataInicioCota: '10/05/' },
  },
  'a refund by Pix': {
    cpf: '31042455848',
    exercicio: 2023,
    dia: '2023-05-10',
    conteudo: restituicao,
    // The account is filled in first on purpose: after the change to Pix, the body must no longer
    // contain any of its fields. The question about the key has to be answered before the page can
    // be used again.
    async preencher(page) {
      await preencherConta(page);
      await escolher(page, 'tipoConta', /^Pix/);
      await responder(page, 'chave Pix que é o CPF do titular', 'Ok');
    },
    mostra: ['Pix', 'CPF 310.424.558-48'],
    envia: { ...semDebito, tipoConta: '4', dataInicioCota: '10/05/' },
  },
};

for (const [nome, { cpf, exercicio, dia, conteudo = {}, preencher, mostra, envia, ...depois }] of Object.entries(ENTREGAS)) {
  // A row without entregue still has to show a receipt number of twelve digits. A row without
  // darfs has the DARF button clicked, but no region is looked for.
  const { entregue = /Recibo: *\d{12}/, darfs = [] } = depois;
  test(`${exercicio}: ${nome}`, async ({ page, request, context }) => {
    await request.post('/desenvolvimento/relogio', { data: { data: dia } });
    await prepararDeclaracao(request, cpf, exercicio, conteudo);
    await abrirEntrega(page, cpf, exercicio);
    // Nothing may be sent before the terms are accepted, not even where the account was recovered
    // and no field is left to fill in.
    await expect(enviar(page)).toBeDisabled();
    await preencher(page);
    for (const texto of mostra) {
      await expect(envio(page)).toContainText(texto);
    }
    await semViolacoes(page);
    await aceitar(page);
    // The wait is set up before the click; the other way round, the request could be gone before
    // anyone listens for it.
    const [gravacao] = await Promise.all([page.waitForRequest('**/conteudo/informacoesBancarias'), enviar(page).click()]);
    expect(gravacao.postDataJSON()).toEqual(envia);

    await expect(resultado(page)).toContainText(entregue);
    // Takes the 22 characters after "Entrega:" from the modal. The page below has to show the very
    // same moment once the modal is closed, so the two cannot come from different readings of the
    // clock.
    const [, entrega] = (await resultado(page).textContent())!.match(/Entrega: *(.{22})/)!;
    await botao(resultado(page), 'Ok').click();
    await expect(page.getByText(`Entregue em: ${entrega}`)).toBeVisible();
    const [recibo] = await Promise.all([context.waitForEvent('page'), botao(page, 'Imprimir recibo').click()]);
    await recibo.close();
    await botao(page, 'Imprimir DARF').click();
    for (const darf of darfs) {
      await expect(page.getByRole('region', { name: darf })).toBeVisible();
    }
  });
}

/**
 * One quota without debit can be delivered without an account, which is why no bank is filled in
 * here.
 */
const semDebitar = async (page: Page) => {
  await escolher(page, 'quotas', /^1\(x\)/);
  await marcar(page, 'debitoAutomatico', 'Não');
};
/**
 * Which field is missing first depends on the balance and the exercise. With 0,00 withheld there
 * is tax to pay, and the quotas come first in both years; with 40.000,00 there is a refund, which
 * asks for the bank in 2019 but for tipoConta in 2023.
 */
const PRIMEIRAS: [
  exercicio: number,
  cpf: string,
  impostoRetido: string,
  falta: string,
  preencher: (page: Page) => Promise<void>,
][] = [
  [2019, '31042858373', '0,00', 'quotas', semDebitar],
  [2019, '31042959056', '40.000,00', 'banco', preencherConta],
  [2023, '31043050051', '0,00', 'quotas', semDebitar],
  [
    2023,
    '31043150781',
    '40.000,00',
    'tipoConta',
    async (page) => {
      await escolher(page, 'tipoConta', /^Conta Corrente/);
      await preencherConta(page);
    },
  ],
];

for (const [exercicio, cpf, impostoRetido, falta, preencher] of PRIMEIRAS) {
  test(`${exercicio}: who has given no bank data yet is led to "${falta}", and delivers`, async ({ page, request }) => {
    await request.post('/desenvolvimento/relogio', { data: { data: `${exercicio}-03-20` } });
    await prepararDeclaracao(request, cpf, exercicio, { impostoRetido });
    await abrirEntrega(page, cpf, exercicio);
    const pendencias = botao(page, 'Declaração possui pendências e não pode ser entregue!');
    await expect(pendencias).toBeVisible();
    // Nobody has been there yet.
    await expect(page.getByText(/^(Escolha|Informe|Diga) /)).toHaveCount(0);
    // This button stands where the delivery would be. Its click sends nothing: it moves the focus
    // to the first missing field and brings out that field's message, which was not there before.
    await pendencias.click();
    await expect(entrada(page, falta)).toBeFocused();
    await expect(campo(page, falta)).toContainText('Escolha o');
    await preencher(page);
    await aceitar(page);
    await enviar(page).click();
    await expect(resultado(page)).toContainText(/Recibo: *\d{12}/);
  });
}

test('what was opened on the last evening is delivered after midnight, without the debit that came too late, and with its fine', async ({
  page,
  request,
}) => {
  const cpf = '31043251464';
  // Ten minutes before the last day ends. The offset pins the moment to -03:00, whatever time zone
  // the test runs in.
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-31T23:50:00-03:00' } });
  await prepararDeclaracao(request, cpf, 2023);
  await abrirEntrega(page, cpf, 2023);
  await escolher(page, 'quotas', /^8\(x\)/);
  await marcar(page, 'debitoAutomatico', 'Sim');
  await preencherConta(page);
  await aceitar(page);
  await expect(envio(page)).toContainText('Débito automático a partir da 2ª quota');
  // Both clocks have to pass midnight together: the back end goes from 23:50 to 00:05, and
  // Date.now in the page is moved on by the same 15 minutes, 15 × 60,000 ms. The page is not
  // loaded again, so what was chosen the evening before is still in it.
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-06-01T00:05:00-03:00' } });
  await page.evaluate(() => {
    const agora = Date.now;
    Date.now = () => agora() + 15 * 60_000;
  });
  // This first click does not deliver. It brings up the notice about the debit, and the button
  // stays disabled until the question of the debit has been answered again.
  await enviar(page).click();
  await responder(page, 'O prazo para o débito automático terminou em 31/05/2023. Confira o pagamento', 'OK');
  await expect(enviar(page)).toBeDisabled();
  await marcar(page, 'debitoAutomatico', 'Não');
  await expect(envio(page)).toContainText('Sem débito automático');
  await expect(envio(page)).toContainText('O prazo de entrega terminou em 31/05/2023: há multa por atraso.');
  // The terms were accepted before midnight and are not accepted a second time: the change of day
  // takes back the debit, not the consent.
  await enviar(page).click();
  await expect(resultado(page)).toContainText(/há multa por atraso.*Recibo: *\d{12}/s);
});

test('a declaration is begun, delivered without balance, and amended although the answer gets lost', async ({
  page,
  request,
  falhar,
}) => {
  // Triples the time limit, as this test goes through two whole deliveries.
  test.slow();
  await request.post('/desenvolvimento/relogio', { data: { data: '2019-04-02' } });
  await abrirExercicio(page, '31042556520', 2019, 'BRONZE');
  await botao(page, 'Preencher declaração').click();
  await botao(page, 'Iniciar Em Branco').click();
  await abrirFicha(page, 'Entregar');
  await expect(page.getByRole('heading', { name: 'Sem saldo de imposto' })).toBeVisible();
  // With no balance there are no bank data to give; what is missing lies in the identification,
  // and the next lines fill it in.
  await botao(page, 'Declaração possui pendências e não pode ser entregue!').click();
  await botao(page, /doença grave/).click();
  await marcar(page, 'portadorDoencaGrave', 'Não');
  await marcar(page, 'possuiConjuge', 'Não');
  await escolher(page, 'naturezaOcupacao', /^11 - /);
  await escolher(page, 'ocupacaoPrincipal', /^212 - /);
  await page.getByText('Contato', { exact: true }).click();
  await marcar(page, 'mudouEndereco', 'Sim');
  await marcar(page, 'exterior', 'Brasil');
  await entrada(page, 'cep').fill('01310100');
  await entrada(page, 'cep').blur();
  // The street comes from a lookup that leaving the cep sets off. Its answer is awaited before the
  // number is typed.
  await expect(entrada(page, 'logradouro')).toHaveValue('DAS ACACIAS');
  await entrada(page, 'numero').fill('1578');
  await abrirFicha(page, 'Entregar');
  await aceitar(page);
  await enviar(page).click();
  await expect(resultado(page)).toContainText('ENVIADA COM SUCESSO');
  await voltar(page);

  await botao(page, 'Retificar declaração').click();
  await abrirFicha(page, 'Entregar');
  await aceitar(page);
  let entregas = 0;
  // The delivery does reach the back end through fetch, but the page never gets the answer. The
  // next reading of the list is made to fail before the abort, because the page may ask for it as
  // soon as the delivery breaks off. So it can neither confirm nor rule out the delivery, and has
  // to say just that.
  await page.route('**/transmissao/2019', async (rota) => {
    entregas++;
    await rota.fetch();
    await falhar({ caminho: 'listar/*', status: 500, vezes: 1 });
    await rota.abort();
  });
  await enviar(page).click();
  await expect(resultado(page)).toContainText('sua declaração pode ter sido entregue');
  await expect(resultado(page)).toContainText('O número do recibo não chegou a este aparelho.');
  await botao(resultado(page), 'Ok').click();
  // Once the list can be read again, the page finds out by itself that the amendment has arrived.
  await expect(page.getByText('Declaração de Ajuste Anual, Retificadora')).toBeVisible();
  // An unanswered delivery must not be sent a second time without the taxpayer's doing.
  expect(entregas).toBe(1);
});

test('who delivers a year, or amends it, after the next was begun is told what to compare', async ({
  page,
  request,
  falhar,
  reparar,
}) => {
  const cpf = '31042970025';
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-10' } });
  // Both years are begun from another device, so this browser has not opened the later one when it
  // delivers the earlier.
  const [anterior, seguinte] = [await usarOutroDispositivo(request, cpf, 2022), await usarOutroDispositivo(request, cpf, 2023)];
  await anterior.iniciar(1);
  await anterior.identificar();
  await seguinte.iniciar(1);
  await abrirEntrega(page, cpf, 2022);
  await aceitar(page);
  // The failure has no limit and lasts until reparar. The delivery of 2022 must succeed and show
  // its receipt even though nothing can be learned about 2023.
  await falhar({ caminho: 'listar/*/2023', status: 404, corpo: {} });
  await enviar(page).click();
  await expect(resultado(page)).toContainText(/há multa por atraso.*Recibo: *\d{12}/s);
  await botao(resultado(page), 'Ok').click();
  await reparar();

  await botao(page, 'Retificar declaração').click();
  await abrirFicha(page, 'Entregar');
  await aceitar(page);
  await enviar(page).click();
  // 31/12/2021 closes the year that the declaration of 2022 is about and opens that of 2023, so an
  // amendment there can put the two at odds.
  await expect(resultado(page)).toContainText('a declaração de 2023, em preenchimento: bens e dívidas em 31/12/2021');
});

test('who has delivered here learns so also when the client ended before the answer', async ({ page, request }) => {
  const cpf = '31042860785';
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-31' } });
  await prepararDeclaracao(request, cpf, 2023);
  await abrirEntrega(page, cpf, 2023);
  await escolher(page, 'quotas', /^8\(x\)/);
  await marcar(page, 'debitoAutomatico', 'Não');
  await aceitar(page);
  // Resolves when the back end has answered the delivery. The route neither fulfils nor aborts the
  // request, so for the page it stays open without end.
  const recebida = new Promise<void>((receber) =>
    page.route('**/transmissao/2023', async (rota) => {
      await rota.fetch();
      receber();
    }),
  );
  await enviar(page).click();
  await recebida;
  // A page of the same context shares its local storage, so what this browser noted about the
  // delivery outlives the closed page. The new page is opened before the old one is closed.
  const nova = await page.context().newPage();
  await page.close();
  await abrirExercicio(nova, cpf, 2023, 'BRONZE');
  await responder(nova, /recebida em 31\/05\/2023.*, mas o comprovante.*o recibo e o DARF/, 'OK');
  await abrirExercicio(nova, cpf, 2023, 'CÓDIGO ACESSO');
  // With an access code the button for the receipt is there, but the click brings up the notice in
  // place of a document.
  await botao(nova, 'Imprimir recibo').click();
  await responder(nova, 'recebida em 31/05/2023', 'OK');
});

test('emergency aid to pay back is named with its last day before the delivery and after it', async ({ page, request }) => {
  // One pattern for three places: the page of the exercise, the delivery page and the outcome. If
  // the wording differs in one of them, the test fails.
  const auxilio = /auxílio emergencial .* até 31\/05\/2021/;
  await request.post('/desenvolvimento/relogio', { data: { data: '2021-05-20' } });
  // Nothing is prepared for this cpf: the test counts on a declaration that has already been
  // delivered, as the button to amend it shows.
  await abrirExercicio(page, '20230340431', 2021);
  await expect(page.getByText(auxilio)).toBeVisible();
  await botao(page, 'Retificar declaração').click();
  await abrirFicha(page, 'Entregar');
  await expect(envio(page)).toContainText(auxilio);
  await aceitar(page);
  await enviar(page).click();
  await expect(resultado(page)).toContainText(auxilio);
});

test('who came with an access code amends what he has delivered, and is told when another device was faster', async ({
  page,
  request,
}) => {
  const cpf = '31042758662';
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-31' } });
  // Kept for later: the same taxpayer on a second device, who delivers while this page is still
  // open.
  const outro = await prepararDeclaracao(request, cpf, 2023);
  await abrirEntrega(page, cpf, 2023, 'CÓDIGO ACESSO');
  await escolher(page, 'quotas', /^8\(x\)/);
  await marcar(page, 'debitoAutomatico', 'Não');
  await aceitar(page);
  await enviar(page).click();
  await botao(resultado(page), 'Ok').click();

  await botao(page, 'Retificar declaração').click();
  // It was chosen, and then passed over.
  const dec = { name: `${cpf}-ZEFO-A-2023-2022-ORIGI.DEC`, mimeType: '', buffer: Buffer.from('IR') };
  await page.locator('input[type=file]').setInputFiles(dec);
  // Not the button clicked above: this one has a capital D, and the exact match in botao tells the
  // two apart.
  await botao(page, 'Retificar Declaração').click();
  await abrirFicha(page, 'Rendimentos');
  // The income is still there, so the amendment starts from what was delivered and not from the
  // chosen file.
  await expect(page.locator('zefo-list-item')).toHaveCount(1);

  await abrirFicha(page, 'Entregar');
  await aceitar(page);
  // Falls between accepting the terms and sending, so the page still believes that the amendment
  // is its own to deliver.
  await outro.entregar();
  await enviar(page).click();
  await responder(page, 'A declaração de 2023 já foi entregue, em', 'OK');
  await expect(page.getByText('Declaração de Ajuste Anual, Retificadora')).toBeVisible();
});

test('a weak account whose declaration another device has delivered is told why it can do nothing with it', async ({
  page,
  request,
}) => {
  const cpf = '31042860866';
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-31' } });
  const outro = await prepararDeclaracao(request, cpf, 2023);
  await abrirExercicio(page, cpf, 2023, 'BRONZE');
  // Makes sure that the page has read the state before the other device delivers. Without this
  // wait it might already find the declaration delivered, and the outdated button would not be
  // tried.
  await expect(botao(page, 'Preencher declaração')).toBeVisible();
  await outro.entregar();
  await continuarDeclaracao(page);
  await responder(page, 'A declaração de 2023 já foi entregue, em', 'OK');
  await expect(page.getByText(/o comprovante da entrega não está neste aplicativo ou navegador.*prata ou ouro/)).toBeVisible();
  await expect(page.getByText('pague com o DARF até 31/05/2023')).toBeVisible();
  // The date to pay by is given in words, but nothing is offered for printing that this account
  // could not open.
  await expect(page.getByText('Imprimir DARF')).toHaveCount(0);
});

/**
 * Without a closing mark, because the rows below end it differently: with an exclamation mark for
 * 500 and a full stop for 503.
 */
const FALHA = 'Houve uma falha na transmissão. Tente novamente';
/**
 * What the taxpayer reads for each kind of refusal. A plain sentence from the back end is shown
 * without its markup, so the link in the first row leaves just its text, and the message or
 * mensagem of an object is shown as it is. The texts of 500 and 503 give way to the general
 * sentence. With status 0 there is no answer, so the delivery is called uncertain, not failed.
 */
const RECUSAS: [status: number, corpo: unknown, motivo: string][] = [
  [400, 'O prazo terminou. <a href="https://example.org/prazos">Veja os prazos</a>', 'O prazo terminou. Veja os prazos'],
  [409, { message: 'Alterada em outro aparelho.' }, 'Alterada em outro aparelho.'],
  [500, 'Erro interno', `${FALHA}!`],
  [503, '<html>nginx</html>', `${FALHA}.`],
  [401, { mensagem: 'Entre com outra conta.' }, 'Entre com outra conta.'],
  [0, undefined, 'Não houve resposta, e sua declaração pode ter sido entregue.'],
];

test('what is not delivered is not called so, and can be delivered afterwards', async ({ page, request, falhar, reparar }) => {
  test.slow();
  const cpf = '31042657203';
  await request.post('/desenvolvimento/relogio', { data: { data: '2023-05-31' } });
  const { acrescentar } = await prepararDeclaracao(request, cpf, 2023);
  await abrirEntrega(page, cpf, 2023);
  await escolher(page, 'quotas', /^8\(x\)/);
  await marcar(page, 'debitoAutomatico', 'Não');
  await aceitar(page);
  // Fails once, at the step before the delivery itself: the bank data are saved first, and their
  // refusal has to be shown with its own text.
  await falhar({ caminho: '*/conteudo/informacoesBancarias', status: 400, corpo: { message: 'Banco fechado' }, vezes: 1 });
  await enviar(page).click();
  await expect(resultado(page)).toContainText('Banco fechado');
  await voltar(page);

  // Another device adds an income while this page stays open. The page has to refuse to deliver
  // figures that no longer hold and then show the new ones: after this addition the quota begins
  // with 4., after the second with 8.
  await acrescentar('rendimentos', salario('0,00'));
  await enviar(page).click();
  await expect(resultado(page)).toContainText('A declaração mudou desde que esta tela foi aberta.');
  await botao(resultado(page), 'Ok').click();
  await expect(envio(page)).toContainText('8(x) 4.');

  // Saved elsewhere while the delivery is on its way.
  await falhar({ caminho: 'transmissao/2023', atraso: 3000, vezes: 1 });
  // The request is awaited before the next income is added, so that the change falls while the
  // delivery is held up for 3000 ms, and not ahead of it.
  const enviada = page.waitForRequest('**/transmissao/2023');
  await enviar(page).click();
  await enviada;
  await acrescentar('rendimentos', salario('0,00'));
  await expect(resultado(page)).toContainText('A declaração mudou desde que esta tela foi aberta.');
  await botao(resultado(page), 'Ok').click();
  await expect(envio(page)).toContainText('8(x) 8.');

  // Each failure stays in force until reparar, however often the page tries. The modal must be
  // gone before the next round, or resultado could still find the text of the one before.
  for (const [status, corpo, motivo] of RECUSAS) {
    await falhar({ caminho: 'transmissao/2023', status, corpo });
    await enviar(page).click();
    await expect(resultado(page).locator('p')).toContainText(motivo);
    await reparar();
    await botao(resultado(page), 'Ok').click();
    await expect(resultado(page)).toHaveCount(0);
  }
  // The terms were accepted once, before the first failure, and must still count after all the
  // refusals.
  await enviar(page).click();
  await expect(resultado(page)).toContainText('ENVIADA COM SUCESSO');
});
