/*
 * Fills the family list of a declaration in a browser and checks that what was entered is still
 * there after a new login. One journey runs twice, by keyboard and by touch, through the helpers
 * of usarFichas, so its steps name buttons and fields and leave the handling to the chosen Mao.
 * The steps build on each other: the row count grows from 2 to 5, and one entry refers to a
 * dependant saved before it. A second test works with raw key presses, because there the place of
 * the focus is what matters.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { botao, dialogo, semViolacoes } from './exercicio';
import { usarFichas } from './fichas';
import { campo, CELULAR, entrada, ler, Mao, teclado, toque } from './passos';

const linhas = (page: Page) => page.locator('zefo-list-item');

/**
 * The two years also pick the branches below: 2018 takes those up to 2020, and 2023 takes those
 * from 2021 and from 2022. Another year in either row changes which fields the journey covers.
 */
const modos: [number, string, (page: Page) => Mao, object][] = [
  [2018, 'by keyboard alone', teclado, { viewport: { width: 1280, height: 800 } }],
  [2023, 'by touch', toque, CELULAR],
];

for (const [exercicio, modo, mao, tela] of modos) {
  test.describe(`the family of ${exercicio}`, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test(`is filled in ${modo}, and is all there after another login`, async ({ page }) => {
      test.slow();
      // Has begun nothing.
      const cpf = '39053344705';
      const { abrirPagina, adicionar, escolher, pressionar, responder, digitar, salvar } = usarFichas(page, mao);

      // The last argument begins a new declaration. Without it abrirPagina presses "Continuar",
      // which is what the second login further down relies on.
      await abrirPagina(cpf, exercicio, 'Familiares', 'Iniciar Em Branco');
      await test.step('the spouse is a dependant too, with the birth date that the registry knows', async () => {
        await pressionar(botao(page, 'Cônjuge'));
        await digitar(entrada(page, 'cpf'), '40450560686');
        await salvar();
        await pressionar(botao(dialogo(page), 'Sim'));
        await expect(entrada(page, 'nome')).toHaveValue('OTTO MOURA TAVARES');
        // One day off the registry's 29 February 2004. The message is expected once Tab has left
        // the field, and the right date then replaces the wrong one.
        await digitar(entrada(page, 'dataNascimento'), '28022004');
        await page.keyboard.press('Tab');
        await expect(campo(page, 'dataNascimento')).toContainText('não é a que consta no cadastro');
        await digitar(entrada(page, 'dataNascimento'), '29022004');
        await salvar();
        // One save gives two rows, since "Sim" in the dialogue also enters the spouse as a
        // dependant.
        await expect(linhas(page)).toHaveCount(2);
      });

      await test.step('a corrected CPF leaves nothing of the wrong ones behind', async () => {
        await adicionar('Dependente');
        await escolher('codigo', /^21 - /);
        // The first number differs from the right one in its last digit only: the weighted sum for
        // that digit is 156, which leaves 2 when divided by 11, so it has to be 11 - 2 = 9 and not
        // 8. The second has correct check digits and is refused because of the person.
        for (const [errado, motivo] of [
          ['30340450508', 'CPF inválido'],
          ['70780890906', 'pessoa falecida'],
        ]) {
          await digitar(entrada(page, 'cpf'), errado);
          await page.keyboard.press('Tab');
          await expect(campo(page, 'cpf')).toContainText(motivo);
        }
        // No name is typed here. "LIA MOURA TAVARES", by which the entry is found later, has to
        // come from the look-up of this number.
        await digitar(entrada(page, 'cpf'), '30340450509');
        await digitar(entrada(page, 'dataNascimento'), '14062012');
        if (exercicio >= 2022) {
          await responder(campo(page, 'inEnderecoTitular'), 'Não');
          await digitar(entrada(page, 'celular'), '11987654321');
          // With the blank that phones add.
          await digitar(entrada(page, 'email'), 'lia@exemplo.com ');
        }
        await salvar();
        await expect(linhas(page)).toHaveCount(3);
      });

      await test.step('while the registry is out of reach, the name is typed', async () => {
        await adicionar('Alimentando');
        if (exercicio >= 2021) {
          await pressionar(botao(page, 'Concorda'));
        }
        await digitar(entrada(page, 'cpf'), '77766655500');
        await page.keyboard.press('Tab');
        await ler(page, 'indisponível no momento');
        await digitar(entrada(page, 'nome'), 'Rita Alves Pinto');
        await digitar(entrada(page, 'dataNascimento'), '03102009');
        if (exercicio >= 2022) {
          await responder(campo(page, 'alimentandoDo'), 'Dependente');
          // Lia can be chosen because the step before has saved her. That step cannot be moved
          // behind this one.
          await escolher('idTerceiro', 'LIA MOURA TAVARES');
        }
        await salvar();
        await expect(linhas(page)).toHaveCount(4);
      });

      await adicionar('Inventariante');
      await digitar(entrada(page, 'cpf'), '50560670753');
      if (exercicio <= 2020) {
        await digitar(entrada(page, 'endereco'), 'Rua das Acácias, 12');
      }
      await salvar();
      await expect(linhas(page)).toHaveCount(5);

      // Empties what the tab has kept, so that the values compared below cannot come from its
      // session storage.
      await page.evaluate(() => sessionStorage.clear());
      await abrirPagina(cpf, exercicio, 'Familiares');
      // Each key is a text that finds one row, and the values are in the form the fields show:
      // 03102009 was typed and 03/10/2009 is expected. Otto is found by his code, because his name
      // could match both rows made by the one save, and a click refuses two matches.
      const pessoas = {
        'DALVA MOURA': { cpf: '505.606.707-53', ...(exercicio <= 2020 && { endereco: 'Rua das Acácias, 12' }) },
        'Rita Alves Pinto': { cpf: '777.666.555-00', dataNascimento: '03/10/2009' },
        'LIA MOURA TAVARES': { cpf: '303.404.505-09', dataNascimento: '14/06/2012' },
        'Código 11': { cpf: '404.505.606-86', nome: 'OTTO MOURA TAVARES', dataNascimento: '29/02/2004' },
      };
      for (const [nome, valores] of Object.entries(pessoas)) {
        await page.locator('.abrir').filter({ hasText: nome }).click();
        for (const [membro, valor] of Object.entries(valores)) {
          await expect(entrada(page, membro)).toHaveValue(valor as string);
        }
        await semViolacoes(page);
        await botao(page, 'Voltar').click();
      }
    });
  });
}

test('who types without looking keeps a name that the registry lacks, and goes on near the next record', async ({
  page,
  segurar,
}) => {
  const { abrirPagina } = usarFichas(page, teclado);
  await abrirPagina('39053344705', 2023, 'Familiares', 'Iniciar Em Branco');
  await botao(page, 'Cônjuge').click();
  await entrada(page, 'cpf').focus();
  // Holds the answer about the CPF back until soltar is called, so that the typing overtakes the
  // look-up.
  const soltar = await segurar('api/cpfs/*');
  await page.keyboard.type('11122233396');
  await page.keyboard.press('Tab');
  // The name is closed, and Tab has passed it by: this begins on "Salvar".
  await expect(botao(page, 'Salvar')).toBeFocused();
  // The name contains blanks, and a blank normally presses a focused button. The text must end up
  // in the name all the same, as the row checked below shows.
  await page.keyboard.type('Maria da Silva Prado');
  await soltar();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await botao(dialogo(page), 'Não').click();
  // A single text is compared with a single element, so this also fails if "Não" had still
  // produced a second row.
  await expect(linhas(page)).toContainText('Maria da Silva Prado');
  await expect(page.locator('ion-title:focus')).toHaveText('Familiares');
  // Four presses lead from the focused title to "Adicionar". A further focusable element between
  // them changes this number.
  for (let vez = 0; vez < 4; vez++) {
    await page.keyboard.press('Tab');
  }
  await expect(botao(page, 'Adicionar')).toBeFocused();
});
