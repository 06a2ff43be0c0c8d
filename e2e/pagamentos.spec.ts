/*
 * Enters payments and donations, finds them again, changes and deletes them, in several years of
 * the declaration and with a different hand for some of them. The tests take their actions from
 * usar, which adds to usarFichas a salvar that waits for the record in the list and an excluir
 * that waits for the list to shrink. The steps of a test share one page and one list, so the
 * number given to excluir at the end depends on what the steps before it have added.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { botao, dialogo, semViolacoes } from './exercicio';
import { usarFichas } from './fichas';
import { campo, CELULAR, entrada, ler, Mao, mouse, teclado, toque } from './passos';

const BRUNO = '98765432100';

const linhas = (page: Page) => page.locator('zefo-list-item');
/**
 * A string matches anywhere in the row, so it has to point to a single record: waiting for or
 * pressing a locator that finds several rows is an error.
 */
const linha = (page: Page, texto: string | RegExp) => linhas(page).filter({ hasText: texto });

const computador = { viewport: { width: 1280, height: 800 } };

/** How a taxpayer works on his payments. */
function usar(page: Page, mao: (page: Page) => Mao) {
  const fichas = usarFichas(page, mao);
  const { pressionar } = fichas;
  return {
    ...fichas,
    /** Saves, and finds the record in the list. */
    async salvar(texto: string | RegExp): Promise<void> {
      // The method of the same name in fichas is replaced by this one in the returned object, but
      // can still be reached through fichas.
      await fichas.salvar();
      await linha(page, texto).waitFor();
    },
    /** Deletes the newest records. */
    async excluir(quantos: number): Promise<void> {
      // Of a long list only the first records are drawn, but each says how many there are.
      const restam = Number(await linhas(page).first().getAttribute('aria-setsize')) - quantos;
      await pressionar(botao(page, 'Excluir vários'));
      for (let indice = 0; indice < quantos; indice++) {
        await pressionar(linhas(page).nth(indice).getByRole('checkbox'));
      }
      await pressionar(botao(page, 'Excluir selecionados'));
      await pressionar(botao(dialogo(page), 'Sim'));
      await expect(linhas(page).first()).toHaveAttribute('aria-setsize', String(restam));
    },
  };
}

for (const [exercicio, modo, mao, tela] of [
  [2018, 'by touch', toque, CELULAR],
  [2021, 'with a mouse', mouse, computador],
  [2022, 'by touch', toque, CELULAR],
  [2023, 'by keyboard alone', teclado, computador],
] as const) {
  test.describe(`in ${exercicio} ${modo}`, () => {
    // The context options ask pages for reduced motion, next to the screen that comes with the
    // hand.
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test('payments of every shape are entered, found again after another login, and deleted', async ({ page, falhar }) => {
      test.slow();
      const { abrir, adicionar, escolher, preencher, salvar, excluir, pressionar, responder } = usar(page, mao);
      await abrir(BRUNO, exercicio, 'Pagamentos');

      await test.step('for the taxpayer, after a look-up and a save that failed', async () => {
        // From 2020 on the health plan has an entry of its own. In 2018 it is reached as code 26
        // of the general payments.
        await (exercicio >= 2020 ? adicionar('Plano de saúde') : adicionar('Pagamentos Efetuados', /^26 - /));
        await preencher({ cpfCnpjBeneficiario: '50607080000116' });
        // Leaving the field sets off the look-up of the number. Its failure is waited for before
        // the name is typed by hand.
        await page.keyboard.press('Tab');
        await ler(page, 'indisponível no momento');
        await preencher({ nomeBeneficiario: 'Plano Novo', valorPago: '90000' });
        // Just one save fails. The salvar below presses the button again without filling in
        // anything, so it also shows that the form kept its values after the refusal.
        await falhar({ caminho: '*/conteudo/pagamentos', status: 500, vezes: 1 });
        await pressionar(botao(page, 'Salvar'));
        await ler(page, 'Não foi possível salvar');
        await salvar('Plano Novo');
      });

      await test.step('for a dependant, under a code that allows the company after one that does not', async () => {
        await adicionar('Pagamentos Efetuados', /^37 - /);
        await preencher({ cpfCnpjBeneficiario: '11222333000181', valorPago: '150000' });
        await expect(campo(page, 'cpfCnpjBeneficiario')).toContainText('Este CNPJ não é');
        await escolher('codigo', /^11 - /);
        // The change of code has emptied the field, which is why the number is typed again once
        // code 01 stands.
        await expect(entrada(page, 'cpfCnpjBeneficiario')).toHaveValue('');
        await escolher('codigo', /^01 - /);
        await responder(campo(page, 'despesaRealizadaCom'), 'Dependente');
        await escolher('idTerceiro', 'TOMAS DUARTE FALCAO');
        await preencher({ parcelaNaoDedutivel: '5000', cpfCnpjBeneficiario: '11222333000181' });
        if (mao === mouse) {
          // Whoever has read its notice types into the field, in the place of what stands there, also if he has just typed it.
          const aviso = campo(page, 'parcelaNaoDedutivel').getByRole('button', { name: /^Aviso sobre/ });
          // The third round uses F1, which needs the keyboard in the field, where the round before
          // has left it. Digits count as cents, so 20000 reads 200,00; added behind the 5000 typed
          // first, they would give another sum.
          for (const lerAviso of [() => aviso.click(), () => aviso.click(), () => page.keyboard.press('F1')]) {
            await lerAviso();
            await pressionar(botao(dialogo(page), 'OK'));
            // The typing below goes to whatever has the keyboard, so the dialog must be gone
            // first.
            await expect(dialogo(page)).toHaveCount(0);
            await page.keyboard.type('20000');
            await expect(entrada(page, 'parcelaNaoDedutivel')).toHaveValue('200,00');
          }
        } else {
          await preencher({ parcelaNaoDedutivel: '20000' });
        }
        // The look-up fills in this name. Waiting for it keeps the save from running ahead of the
        // answer.
        await expect(entrada(page, 'nomeBeneficiario')).toHaveValue('TECELAGEM SERRA AZUL LTDA');
        await semViolacoes(page);
        // The 150000 was typed under code 37 and never again, so R$ 1.500,00 in the list shows
        // that the sum outlived both changes of code.
        await salvar('R$ 1.500,00');
      });

      await test.step('for an alimony recipient who is added on the way', async () => {
        await adicionar('Pagamentos Efetuados', /^30 - /);
        await pressionar(botao(page, 'Novo Alimentando'));
        if (exercicio >= 2021) {
          await pressionar(botao(page, 'Concorda'));
        }
        await preencher({ cpf: '39053344705', dataNascimento: '14062012' });
        if (exercicio >= 2022) {
          await responder(campo(page, 'alimentandoDo'), 'Titular');
        }
        if (exercicio === 2023) {
          // Asked only of who has interests abroad.
          await responder(campo(page, 'residenteBrasil'), 'Brasil');
        }
        await pressionar(botao(page, 'Salvar'));
        // Saving the new person leads back to the payment with that person chosen. Until then
        // valorPago of the payment may not be on the page.
        await expect(entrada(page, 'idTerceiro')).not.toHaveValue('');
        await preencher({ valorPago: '240000' });
        await salvar('R$ 2.400,00');
      });

      await test.step('without a number of the payee', async () => {
        await adicionar('Pagamentos Efetuados', /^99 - /);
        await preencher({ nomeBeneficiario: 'Feira', valorPago: '3000' });
        await salvar('Feira');
      });

      // Whoever has no interests abroad is not offered these.
      const noExterior = exercicio !== 2022;
      if (noExterior) {
        await adicionar('Pagamentos Efetuados', /^15 - /);
        await preencher({ nomeBeneficiario: 'Dr. Watson', valorPago: '70000' });
        await salvar('Dr. Watson');
      }

      // Without the session the next abrir has to log in again, so the values checked below come
      // from what was saved and not from the open form.
      await page.evaluate(() => sessionStorage.clear());
      await abrir(BRUNO, exercicio, 'Pagamentos');
      await pressionar(linha(page, 'R$ 1.500,00').locator('.abrir'));
      await expect(entrada(page, 'codigo')).toHaveValue(/^01 - /);
      await expect(entrada(page, 'idTerceiro')).toHaveValue('TOMAS DUARTE FALCAO');
      await expect(entrada(page, 'parcelaNaoDedutivel')).toHaveValue('200,00');
      await pressionar(botao(page, 'Voltar'));
      // The plan, the dependant's payment, the alimony and Feira make 4. Dr. Watson is the fifth,
      // except in 2022. A new step that saves a record must raise these numbers.
      await excluir(noExterior ? 5 : 4);
    });

    // The return leaves the describe callback with just the test above registered, so donations
    // are tested in 2018 by touch and in 2023 by keyboard.
    if (![2018, 2023].includes(exercicio)) {
      return;
    }
    test('donations of every kind and the complementary tax are entered, changed and deleted', async ({ page }) => {
      test.slow();
      const { abrir, adicionar, escolher, preencher, salvar, excluir, pressionar, responder } = usar(page, mao);
      const naDeclaracao = exercicio >= 2020;
      await abrir(BRUNO, exercicio, 'Pagamentos');

      await adicionar('Doações', /^80 - /);
      await preencher({ cpfCnpjBeneficiario: '19573840260' });
      // The number of a person is looked up here too. Its name must have come before the code
      // changes to one for which a company's number is given.
      await page.keyboard.press('Tab');
      await expect(entrada(page, 'nomeBeneficiario')).toHaveValue('CELIA ROCHA');
      await escolher('codigo', /^41 - /);
      await preencher({ cpfCnpjBeneficiario: '11222333000181', valorPago: '5000', parcelaNaoDedutivel: '1000' });
      await salvar('R$ 50,00');

      await adicionar('Doações Eleitorais');
      await preencher({ cnpjBeneficiario: '11222333000181', valorPago: '6000' });
      await salvar('R$ 60,00');

      await test.step('what is given in the declaration stays within what the law allows', async () => {
        if (naDeclaracao) {
          await adicionar('Doações Diretamente na Declaração');
          await responder(campo(page, 'codigo'), 'Estatuto da Pessoa Idosa');
          await escolher('tipoFundo', 'Fundo municipal');
        } else {
          // In 2018 the national fund is chosen on the way in, and its name checked, before the
          // change to a municipal one. From there both years go through state and city alike.
          await adicionar('Doações Diretamente ao ECA', 'Fundo nacional');
          await expect(entrada(page, 'nomeBeneficiario')).toHaveValue(/^FUNDO NACIONAL/);
          await escolher('tipoFundo', 'Fundo municipal');
        }
        await escolher('siglaUF', 'Minas Gerais');
        await escolher('nomeMunicipio', 'Uberaba');
        await expect(entrada(page, 'nomeBeneficiario')).toHaveValue(/^FUNDO MUNICIPAL .* UBERABA$/);
        // Read as cents, this is R$ 999.999,00, far above the limit. The 7000 typed afterwards is
        // R$ 70,00 and passes.
        await preencher({ valorPago: '99999900' });
        await pressionar(botao(page, 'Salvar'));
        await expect(campo(page, 'valorPago')).toContainText(/passa do|não pode ultrapassar/);
        // The error may have stood there before: the refusal leads the cursor to it.
        await expect(entrada(page, 'valorPago')).toBeFocused();
        await preencher({ valorPago: '7000' });
        // The button is pressed directly and not through salvar, because in 2023 a dialog has to
        // be answered before the row can be waited for.
        await pressionar(botao(page, 'Salvar'));
        if (naDeclaracao) {
          await pressionar(botao(dialogo(page), 'Ok'));
        }
        await linha(page, 'R$ 70,00').waitFor();
      });

      await test.step('the complementary tax is one sum, which is changed', async () => {
        await adicionar('Imposto Complementar Pago');
        // In 2023 the answer "Sim" leads to the sum itself. In 2018 the notice is closed, the form
        // left, and the sum opened from its row in the list.
        if (exercicio > 2018) {
          await pressionar(botao(dialogo(page), 'Sim'));
        } else {
          await pressionar(botao(dialogo(page), 'OK'));
          await pressionar(botao(page, 'Voltar'));
          await pressionar(linha(page, /Imposto/).locator('.abrir'));
        }
        await preencher({ valorPago: '8100' });
        await salvar('R$ 81,00');
      });
      await excluir(4);
    });
  });
}
