/*
 * Drives the income pages in the browser the way a person would and checks what they show, what
 * they send and what they ask. One scenario enters a year of income from individuals, month by
 * month; another takes accumulated income through both of its tax options in four different years;
 * the last presses a button while the form shifts beneath it. The first two come from tables of
 * year, screen and input method, with `usarFichas` binding the form helpers to that method. Their
 * steps share one page and one declaration, so each starts from what the step before has left and
 * cannot be moved.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { prepararDeclaracao } from './declaracao-pronta';
import { abrirExercicio, botao, continuarDeclaracao, dialogo, semViolacoes } from './exercicio';
import { usarFichas } from './fichas';
import { campo, darTempo, entrada, ler, mouse, teclado, toque } from './passos';

/**
 * Stored for both runs of the monthly scenario, though only the keyboard run enters income in this
 * name.
 */
const DEPENDENTE = {
  tipo: 'Dependente',
  codigo: '21',
  nome: 'LIA MOURA TAVARES',
  cpf: '303.404.505-09',
  dataNascimento: '14/06/2012',
};
const ALIMENTANDO = { tipo: 'Alimentando', nome: 'RITA ALVES PINTO', cpf: '390.533.447-05', dataNascimento: '03/10/2009' };
/**
 * Spread into a record, this adds fields from 2022 on: 2019 gives `{}`, which adds nothing, while
 * 2023 gives the object itself.
 */
const desde2022 = (exercicio: number, valores: object) => (exercicio >= 2022 ? valores : {});

const computador = { viewport: { width: 1440, height: 900 } };
/**
 * Playwright refuses to tap on a page whose context lacks `hasTouch`.
 */
const celular = { viewport: { width: 360, height: 740 }, hasTouch: true };

const linhas = (page: Page) => page.locator('zefo-list-item');
/** With its capitals: other entries follow from it. */
const linha = (page: Page, nome: RegExp) => linhas(page).locator('.abrir').filter({ hasText: nome });

/**
 * Finds a month both on the page of the year and in the picker that the field `mes` opens. Months
 * that are in the document but hidden are left out, so that a press has one target.
 */
const mes = (page: Page, sigla: string) => page.locator('.mes').filter({ hasText: sigla, visible: true });
/**
 * Compared with a list of names, this checks the number and the order of the months as well as
 * their text.
 */
const comDados = (page: Page) => page.locator('.mes-selecionavel').filter({ visible: true });

/** The months of a year, each with another kind of entry. */
const ANO: Record<string, Record<string, string | RegExp>> = {
  JAN: {
    tipoOcorrencia: 'Rendimento',
    codigoOcorrencia: /^Trabalho/,
    valor: '420000',
    cpfTitularPagamento: '15350946056',
    beneficiarioIgualTitular: 'Não',
    beneficiarioPossuiCPF: 'Sim',
    cpfBeneficiarioServico: '19573840260',
  },
  MAR: { tipoOcorrencia: 'Dedução', codigoOcorrencia: /^Dependentes/, qtdDependentes: '2' },
  JUL: { tipoOcorrencia: 'Rendimento', codigoOcorrencia: /^Aluguéis/, valor: '185000' },
  DEZ: { tipoOcorrencia: 'Carnê-Leão pago', valor: '21466' },
};

// Each run joins an input method with a screen, a CPF and a year. `as const` keeps every row a
// tuple, so that the destructured parts have their own types instead of one union.
for (const [modo, mao, tela, cpf, exercicio] of [
  ['of the taxpayer by touch', toque, celular, '31410050017', 2023],
  ['of a dependant by keyboard alone', teclado, computador, '31420060015', 2019],
] as const) {
  test.describe(modo, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test('a year of income from individuals is entered month by month', async ({ page, request, falhar }) => {
      // Triples the time limit, since the whole year goes through in a single test.
      test.slow();
      const { abrir, adicionar, preencher, salvar, pressionar } = usarFichas(page, mao);
      const { acrescentar } = await prepararDeclaracao(request, cpf, exercicio);
      // The dependant has to be stored before the declaration is opened, as the form offers people
      // from it.
      await acrescentar('terceiros', { ...DEPENDENTE, ...desde2022(exercicio, { inEnderecoTitular: true }) });
      await abrir(cpf, exercicio, 'Rendimentos');
      const voltar = () => pressionar(botao(page, 'Voltar'));
      // Without `exact`, a heading that merely contains the name would do.
      const aberto = (nome: string) => expect(page.getByRole('heading', { name: nome, exact: true })).toBeVisible();

      await test.step('the first record leads to its month', async () => {
        await adicionar('Recebidos de Pessoas Físicas');
        await pressionar(mes(page, 'JAN'));
        // Choosing the kind of person is enough: the one dependant is expected to be filled in
        // without being picked.
        if (mao === teclado) {
          await preencher({ rendimentoDe: 'Dependente' });
          await expect(entrada(page, 'idTerceiro')).toHaveValue(DEPENDENTE.nome);
        }
        await preencher(ANO['JAN']);
        // The name is not among the values typed above. It has to arrive by itself after the CPF,
        // and saving waits for it.
        await expect(entrada(page, 'nomeTitularPagamento')).not.toHaveValue('');
        await salvar();
        await aberto('Janeiro');
        // Amounts are typed as bare digits, the last two being cents: '420000' becomes 4.200,00.
        // The list with one entry also demands that there is exactly one row.
        await expect(linhas(page)).toContainText(['R$ 4.200,00']);
        await voltar();
      });

      await test.step('a month without records asks for one, which can be given up', async () => {
        // An empty month opens the form at once instead of an empty list. Leaving the form must
        // not create a record, so January stays the only month with data.
        await pressionar(mes(page, 'FEV'));
        await campo(page, 'tipoOcorrencia').waitFor();
        await voltar();
        await expect(comDados(page)).toHaveText(['JAN']);
      });

      // These three give the arrows something to skip: with January, the year now has entries in
      // months 1, 3, 7 and 12.
      for (const sigla of ['MAR', 'JUL', 'DEZ']) {
        await pressionar(mes(page, sigla));
        await preencher(ANO[sigla]);
        await salvar();
        await expect(linhas(page)).toHaveCount(1);
        await voltar();
      }

      await test.step('the arrows skip empty months, and a record that moves is followed', async () => {
        await pressionar(mes(page, 'JAN'));
        await expect(botao(page, 'Nenhum mês anterior')).toBeDisabled();
        // Each arrow bears the name of the month it leads to. The way goes forward to December and
        // one step back, so that it ends in July, whose record is moved next.
        for (const nome of ['Março', 'Julho', 'Dezembro', 'Julho']) {
          await pressionar(botao(page, nome));
          await aberto(nome);
        }
        await semViolacoes(page);
        // Opens the only record of July; its field `mes` then brings up the picker in which August
        // is chosen.
        await pressionar(linhas(page).locator('.abrir'));
        await pressionar(entrada(page, 'mes'));
        await pressionar(mes(page, 'AGO'));
        await salvar();
        await expect(dialogo(page)).toContainText('substituiu o de Julho');
        await pressionar(botao(dialogo(page), 'OK'));
        // It is shown where it is now.
        await aberto('Agosto');
        await voltar();
        // July has lost its only record and is no longer listed; August stands in its place in the
        // calendar.
        await expect(comDados(page)).toHaveText(['JAN', 'MAR', 'AGO', 'DEZ']);
      });

      await test.step('the year adds up', async () => {
        await voltar();
        await pressionar(botao(page, 'Resumo anual'));
        const figuras = page.locator('zefo-slides > .ativo table');
        // Two totals are expected, in this order. Income is 4.200,00 from January plus 1.850,00
        // from the rent, which counts although it was moved: 6.050,00. The deduction is 2
        // dependants at 189,59 each: 379,18.
        await expect(figuras.getByRole('row', { name: /^Total/ })).toHaveText([/6\.050,00/, /379,18/]);
        // The tax paid in December has a table of its own, the last one.
        await expect(figuras.last()).toContainText('214,66');
        await voltar();
      });

      // Continues with the four months typed above, so it depends on all the steps before it.
      if (mao === toque) {
        await test.step('an import takes the place of what was typed, but only when it brings something', async () => {
          const responder = (resposta: string) => pressionar(botao(dialogo(page), resposta));
          // Stops at the warning and leaves the answer to the caller, who either gives up or goes
          // on.
          const importar = async () => {
            await pressionar(botao(page, 'Importar dados do Carnê-Leão'));
            await pressionar(botao(page, 'Importar'));
            await expect(dialogo(page)).toContainText('serão substituídos');
          };
          // Answers a single import in place of the back end; the next one gets through again
          // unless another answer is set. With the default status of 200, a refusal is told by the
          // body alone.
          const responde = (corpo: object, status = 200) => falhar({ caminho: '*/atualiza-conteudo', status, corpo, vezes: 1 });
          // Once the message is closed, the year is opened again from the list, so the months are
          // read from a fresh page.
          const terminar = async (aviso: string, meses: string[]) => {
            await expect(dialogo(page)).toContainText(aviso);
            await responder('OK');
            await pressionar(linha(page, /Pessoas Físicas/));
            await expect(comDados(page)).toHaveText(meses);
          };
          const digitados = ['JAN', 'MAR', 'AGO', 'DEZ'];

          await pressionar(linha(page, /Pessoas Físicas/));
          await importar();
          await responder('Não');
          await expect(comDados(page)).toHaveText(digitados);

          await responde({}, 500);
          await importar();
          await responder('Sim');
          await expect(dialogo(page)).toContainText('Erro ao impotar');
          await responder('OK');
          await responde({ codigo: 'ER01', message: 'sem-autorizacao-importacao' });
          // After the error the import form is still open, so only its own button is pressed, not
          // the one that leads to it.
          await pressionar(botao(page, 'Importar'));
          await responder('Sim');
          await terminar('não autorizou', digitados);

          // A successful answer that counts no income at all must leave the typed months alone.
          await responde({ codigo: null, rendimentosPF: 0, rendimentosPJ: 0 });
          await importar();
          await responder('Sim');
          await terminar('Não há lançamentos', digitados);

          // The second one finds the clinic that the first one has brought.
          for (const aviso of ['Importação realizada com sucesso!', 'não foram importados']) {
            await importar();
            await responder('Sim');
            // No answer is faked here. The typed months are gone after the first import, and the
            // second gives the same three, neither doubled nor lost.
            await terminar(aviso, ['FEV', 'MAI', 'OUT']);
          }
        });
      }
    });
  });
}

// The years differ in the exempt part. 2018 saves none, 2020 refuses too high a value with a
// message at the field, and 2021 and 2023 lower it themselves after a dialog.
for (const [exercicio, mao, tela] of [
  [2018, toque, celular],
  [2020, mouse, computador],
  [2021, mouse, computador],
  [2023, toque, celular],
] as const) {
  test.describe(`in ${exercicio}`, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test('accumulated income is taxed as its option says, whatever was chosen before', async ({
      page,
      request,
      falhar,
      segurar,
    }) => {
      test.slow();
      // Old enough for an exempt part.
      const cpf = '16180033994';
      const { abrir, adicionar, preencher, pressionar } = usarFichas(page, mao);
      const { acrescentar } = await prepararDeclaracao(request, cpf, exercicio);
      await acrescentar('terceiros', { ...ALIMENTANDO, ...desde2022(exercicio, { alimentandoDo: 'T' }) });
      await abrir(cpf, exercicio, 'Rendimentos');

      // Locators search anew at each use, so these stay valid while the form is closed and opened
      // again.
      const imposto = entrada(page, 'impostoDevidoRRA');
      const opcao = campo(page, 'opcaoTributacao');
      const reabrir = () => pressionar(linha(page, /Acumuladamente/));
      /** Gives what was sent. */
      const salvar = async (): Promise<Record<string, unknown>> => {
        // Listening starts before the press, or a quick request would be missed. A new record may
        // go out by POST and a stored one by PUT, so both are accepted.
        const pedido = page.waitForRequest((r) => ['POST', 'PUT'].includes(r.method()) && r.url().includes('/rendimentos'));
        await pressionar(botao(page, 'Salvar'));
        const registro = (await pedido).postDataJSON();
        // The form has to be gone before the next step looks for the record in the list.
        await expect(page.locator('page-rendimento-rra')).toHaveCount(0);
        return registro;
      };

      await test.step('a new one, with alimony', async () => {
        await adicionar('Recebidos Acumuladamente');
        // A payer whose name is longer than the record may hold.
        await preencher({ cpfCnpjFontePagadora: '60607080000170', valor: '5000000' });
        await pressionar(entrada(page, 'mes'));
        await pressionar(mes(page, 'AGO'));
        // The total is not typed: pressing it leads to an entry for one person, whose amount it
        // then takes over.
        await pressionar(entrada(page, 'totalPensaoAlimenticia'));
        await pressionar(entrada(page, 'idTerceiro'));
        await pressionar(botao(page, ALIMENTANDO.nome));
        // Here `valor` is the amount of the alimony, not the income of 50.000,00 entered under the
        // same name before.
        await preencher({ valor: '500000' });
        await pressionar(botao(page, 'Salvar'));
        await expect(entrada(page, 'totalPensaoAlimenticia')).toHaveValue('5.000,00');
        await preencher({ opcaoTributacao: 'Exclusiva na Fonte', numeroMeses: '12' });
        // Alimony comes off first: 45.000,00 over 12 months is 3.750,00 a month. At 15% less
        // 354,79725 that is 207,70275, and 12 times this gives 2.492,43.
        await expect(imposto).toHaveValue('2.492,43');
        await semViolacoes(page);
      });

      await test.step('its option changes to and fro', async () => {
        await preencher({ opcaoTributacao: 'Ajuste Anual' });
        // Tax and months belong to exclusive taxation only. The months must come back with that
        // option, so they are hidden here and not forgotten.
        await expect(imposto).toHaveCount(0);
        await expect(campo(page, 'numeroMeses')).toHaveCount(0);
        await preencher({ opcaoTributacao: 'Exclusiva na Fonte' });
        await expect(entrada(page, 'numeroMeses')).toHaveValue('12,0');
        await preencher({ numeroMeses: '12' });
        await expect(imposto).toHaveValue('2.492,43');
      });

      if (exercicio === 2023) {
        await test.step('a late answer about other months is not saved with it', async () => {
          const soltar = await segurar('api/rra/*');
          const pergunta = page.waitForRequest(/calcular-imposto/);
          await preencher({ numeroMeses: '20' });
          // The question about 20 months must be on its way before 12 is typed; otherwise there
          // might be no late answer to test.
          await pergunta;
          await preencher({ numeroMeses: '12' });
          await expect(imposto).toHaveValue('2.492,43');
          // Only now may the answer for 20 months arrive, after the tax for 12 is already shown.
          // The record saved next must still hold the pair 12,0 and 2.492,43.
          await soltar();
        });
      }
      expect(await salvar()).toMatchObject({ numeroMeses: '12,0', impostoDevidoRRA: '2.492,43' });

      await test.step('stored, it keeps its option unless the change is confirmed', async () => {
        await reabrir();
        await preencher({ opcaoTributacao: 'Ajuste Anual' });
        // Refusing has to restore everything that hangs on the option: the radio button, the
        // months and the tax.
        await pressionar(botao(dialogo(page), 'Não'));
        await expect(opcao.getByRole('radio', { name: 'Exclusiva na Fonte' })).toBeChecked();
        await expect(entrada(page, 'numeroMeses')).toHaveValue('12,0');
        await expect(imposto).toHaveValue('2.492,43');
      });

      if (exercicio === 2023) {
        await test.step('without an answer no old tax stays', async () => {
          // Fails one calculation only, so that the record can get its tax when it is opened
          // again.
          await falhar({ caminho: 'api/rra/*', status: 500, vezes: 1 });
          await preencher({ numeroMeses: '20' });
          await ler(page, 'Não foi possível calcular');
          // The tax for 12 months would be wrong beside 20, so the field is emptied and the saved
          // record carries no tax at all.
          await expect(imposto).toHaveValue('');
          expect(await salvar()).not.toHaveProperty('impostoDevidoRRA');
          await reabrir();
          // 45.000,00 over 20 months is 2.250,00 a month; 7,5% less 142,7985 leaves 25,9515, and
          // 20 times this is 519,03.
          await expect(imposto).toHaveValue('519,03');
        });
      }

      await test.step('with the other income, what passes the exempt limit is taxed, once', async () => {
        await preencher({ opcaoTributacao: 'Ajuste Anual' });
        await pressionar(botao(dialogo(page), 'Sim'));
        await expect(imposto).toHaveCount(0);
        if (exercicio >= 2020) {
          await preencher({ parcelaIsenta: '250000' });
          // Moving to another field leaves the exempt part, which is when its limit is checked.
          await pressionar(entrada(page, 'impostoRetido'));
        }
        if (exercicio === 2020) {
          await expect(campo(page, 'parcelaIsenta')).toContainText('1.903,98');
          await preencher({ parcelaIsenta: '190398' });
        } else if (exercicio > 2020) {
          await pressionar(botao(dialogo(page), 'Ok'));
          await expect(entrada(page, 'parcelaIsenta')).toHaveValue('1.903,98');
          // Entering and leaving the field again must not add the excess a second time.
          await pressionar(entrada(page, 'parcelaIsenta'));
          await pressionar(entrada(page, 'valor'));
        }
        // They wait for the other option.
        const meses = exercicio === 2023 ? '20,0' : '12,0';
        // 2.500,00 exceeds the limit of 1.903,98 by 596,02, which raises the taxed amount from
        // 50.000,00 to 50.596,02 after 2020. In 2020 the lower value was typed instead, so the
        // amount stays. Fields that are not sent come out as `undefined`, as in 2018.
        const { parcelaIsenta, valor, numeroMeses } = await salvar();
        expect([parcelaIsenta, valor, numeroMeses]).toEqual([
          exercicio >= 2020 ? '1.903,98' : undefined,
          exercicio > 2020 ? '50.596,02' : '50.000,00',
          exercicio >= 2020 ? meses : undefined,
        ]);
        await expect(linha(page, /Acumuladamente/)).toHaveCount(1);
        if (exercicio > 2020) {
          // The other option has no such limit: the exempt part and the amount return as they were
          // first typed, without the shift of 596,02.
          await reabrir();
          await preencher({ opcaoTributacao: 'Exclusiva na Fonte' });
          await expect(entrada(page, 'numeroMeses')).toHaveValue(meses);
          await expect(entrada(page, 'parcelaIsenta')).toHaveValue('2.500,00');
          await expect(entrada(page, 'valor')).toHaveValue('50.000,00');
        }
      });
    });
  });
}

test('"Salvar" stays under the mouse in a low window, where a message goes as it is pressed', async ({ page, request }) => {
  await page.setViewportSize({ width: 683, height: 384 });
  await prepararDeclaracao(request, '31410050017', 2023);
  await abrirExercicio(page, '31410050017', 2023);
  await continuarDeclaracao(page, 'Rendimentos');
  await botao(page, 'Adicionar').click();
  await page.getByText('Salário', { exact: true }).click();
  await entrada(page, 'cpfCnpjFontePagadora').fill('33000167000101');
  // Passing through the field and leaving it empty calls up its message, whose disappearance will
  // later move the form.
  await entrada(page, 'rendimentoRecebidoPJ').focus();
  await entrada(page, 'decimoTerceiroSalario').focus();
  await expect(campo(page, 'rendimentoRecebidoPJ')).toContainText('Informe o rendimento');
  await page.keyboard.type('500000');
  const salvar = botao(page, 'Salvar');
  // The wheel scrolls what lies under the mouse, so the mouse is first put over the form.
  await page.mouse.move(340, 200);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    // A short limit lets a failed attempt end soon, and `toPass` then scrolls further.
    await expect(salvar).toBeInViewport({ ratio: 1, timeout: 500 });
  }).toPass();
  await salvar.hover();
  // Pressing and releasing are kept apart to give the layout time to change in between. A click
  // needs both on the same button, so it fails if "Salvar" slides away.
  await page.mouse.down();
  await darTempo(page);
  await page.mouse.up();
  await expect(linha(page, /13º salário/)).toBeVisible();
});
