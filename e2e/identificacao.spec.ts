/*
 * Fills the identification page of a declaration and checks that neither detours nor failures lose
 * an answer. The long journey runs by keyboard and by touch: it leaves for the spouse's form and
 * comes back, types an address while look-ups fail or lag, has a save refused, and finally reads
 * everything again after a new login. The two shorter tests enter through a portal and change an
 * answer that affects other data, where the marked answer has to agree with what really became of
 * that data.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { botao, dialogo } from './exercicio';
import { usarFichas } from './fichas';
import { abrirFicha, campo, entrada, IPHONE, ler, Mao, teclado, toque } from './passos';
import { abrirPortal } from './portal';

const contato = (page: Page) => page.locator('ion-segment-button').filter({ hasText: 'Contato' });

/**
 * The last column is the start address. It is given here because usarFichas would otherwise open
 * the Android simulation for touch, while this row is about an iPhone.
 */
const modos: [number, string, (page: Page) => Mao, object, string][] = [
  [2023, 'by keyboard alone', teclado, { viewport: { width: 1280, height: 800 } }, '/'],
  [2018, 'by touch', toque, IPHONE, '/?simular=ios'],
];

for (const [exercicio, modo, mao, tela, endereco] of modos) {
  test.describe(`the identification of ${exercicio}`, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test(`is filled in ${modo}, and survives a spouse, lost look-ups and a failed save`, async ({ page, falhar, segurar }) => {
      test.slow();
      const { abrirPagina, escolher, pressionar, responder, digitar, salvar } = usarFichas(page, mao, endereco);
      const cpf = '15350946056';

      await abrirPagina(cpf, exercicio, 'Identificação', 'Iniciar Em Branco');
      // Answered before the detour to the spouse and checked after it, to show that leaving the
      // page half filled loses nothing.
      await responder(campo(page, 'portadorDoencaGrave'), 'Não');
      await responder(campo(page, 'possuiConjuge'), 'Sim');
      await pressionar(botao(page, 'Incluir Cônjuge'));
      await digitar(entrada(page, 'cpf'), '50560670753');
      await salvar();
      // "Não" declines the question that follows the spouse's save. The button then reads
      // "Atualizar" instead of "Incluir", which tells that the spouse now exists.
      await pressionar(botao(dialogo(page), 'Não'));
      await expect(botao(page, 'Atualizar Cônjuge')).toBeVisible();
      await expect(campo(page, 'portadorDoencaGrave').getByRole('radio', { name: 'Não' })).toBeChecked();
      await escolher('naturezaOcupacao', /^11 - /);
      await escolher('ocupacaoPrincipal', /^225 - /);
      await digitar(entrada(page, 'registroProfissional'), 'CRM 52 1234');
      // Tab leads past the notice beside the number.
      await digitar(entrada(page, 'numeroReciboAnterior'), '123');
      await page.keyboard.press('Tab');
      await expect(entrada(page, 'tituloEleitoral')).toBeFocused();
      await digitar(entrada(page, 'numeroReciboAnterior'), '');
      await page.keyboard.press('Delete');

      // Keyboards simply go on to the second part.
      if (mao === toque) {
        // Phones bring a field to the middle of what their keyboard leaves: the page moves for it, and nobody could move a part back.
        await entrada(page, 'registroProfissional').evaluate((alvo) => alvo.scrollIntoView({ block: 'center' }));
        // scrollIntoView moves every ancestor that can scroll, even one that a finger cannot.
        // Anything but 0 would mean that the container of the parts had shifted along with the
        // field.
        expect(await page.locator('zefo-slides').evaluate((partes) => partes.scrollTop)).toBe(0);
        await contato(page).tap();
      }
      // Without an earlier declaration there is no address that could stand.
      await responder(campo(page, 'mudouEndereco'), 'Não');
      await responder(campo(page, 'exterior'), 'Brasil');
      // One postcode is unknown and the other meets a service that is down. The messages differ,
      // but the field must say in both cases that the address was not obtained.
      for (const [cep, motivo] of [
        ['99999001', 'CEP não encontrado'],
        ['99999002', 'fora do ar'],
      ]) {
        await digitar(entrada(page, 'cep'), cep);
        await page.keyboard.press('Tab');
        await ler(page, motivo);
        await expect(campo(page, 'cep')).toContainText('não foi obtido');
      }
      // An address may be typed while its postcode is looked up: the answer fills in the rest.
      const soltar = await segurar('sistema/endereco/ceps/*');
      await digitar(entrada(page, 'cep'), '01310100');
      // The typing follows the focus and names no field: each Tab carries it on, so that "DAS
      // FLORES" lands in logradouro and "1578" in numero. Another order of the fields breaks this
      // loop.
      for (const texto of ['', '', 'DAS FLORES', '1578']) {
        await page.keyboard.type(texto);
        await page.keyboard.press('Tab');
      }
      await soltar();
      // The late answer fills bairro, which was left alone, and must not replace the street that
      // was typed meanwhile.
      await expect(entrada(page, 'bairro')).toHaveValue('JARDIM NOVO');
      await expect(entrada(page, 'logradouro')).toHaveValue('DAS FLORES');

      // Set before the page is left, since leaving is what saves it. The first attempt ends in a
      // dialogue, and after "Não" the page still holds the number. The second attempt reaches
      // "Início" with no dialogue to answer.
      await falhar({ caminho: '*/conteudo/identificacao', status: 500, vezes: 2 });
      await abrirFicha(page, 'Início', pressionar);
      await pressionar(botao(dialogo(page), 'Não'));
      await expect(entrada(page, 'numero')).toHaveValue('1578');
      await abrirFicha(page, 'Início', pressionar);
      await expect(page.getByRole('button', { name: /^Identificação \d+%/ })).toBeVisible();

      await page.evaluate(() => sessionStorage.clear());
      await abrirPagina(cpf, exercicio, 'Identificação');
      await expect(entrada(page, 'naturezaOcupacao')).toHaveValue(/^11 - /);
      await expect(entrada(page, 'registroProfissional')).toHaveValue('CRM 52 1234');
      await contato(page).click();
      await expect(entrada(page, 'cep')).toHaveValue('01310-100');
      await expect(entrada(page, 'numero')).toHaveValue('1578');
      // The town was not typed at any point. It came with the postcode's answer and must have been
      // saved with the rest.
      await expect(campo(page, 'nomeMunicipio')).toContainText('SAO PAULO');
    });
  });
}

test('a change of mind about the contact data in a portal takes nothing that was typed', async ({ page }) => {
  await abrirPortal(page, '98765432100', 'continuar');
  await botao(page, 'Continuar').click();
  await abrirFicha(page, 'Identificação');
  await contato(page).click();
  const mudou = campo(page, 'mudouEndereco');
  await mudou.getByText('Sim').click();
  await entrada(page, 'numero').fill('99');
  // Each row holds the reply to the dialogue, the option marked afterwards and the number shown.
  // Declining keeps "Sim" and the typed 99; agreeing marks "Não" and brings 1307. The declined
  // round has to come first, because it leaves "Sim" marked for the second round to change.
  for (const [resposta, marcada, numero] of [
    ['Não', 'Sim', '99'],
    ['Sim', 'Não', '1307'],
  ]) {
    await mudou.getByText('Não').click();
    await botao(dialogo(page), resposta).click();
    await expect(dialogo(page)).toHaveCount(0);
    await expect(mudou.getByRole('radio', { name: marcada })).toBeChecked();
    await expect(entrada(page, 'numero')).toHaveValue(numero);
  }
});

test('who still has a spouse, since the deletion failed, has also said so', async ({ page, falhar }) => {
  await abrirPortal(page, '98765432100', 'continuar');
  await botao(page, 'Continuar').click();
  await abrirFicha(page, 'Identificação');
  const possui = campo(page, 'possuiConjuge');
  // Only one deletion fails, so the two rounds below differ: after the first the spouse is still
  // there and "Sim" stays marked, after the second "Não" is.
  await falhar({ caminho: '*/conteudo/terceiros/*', metodo: 'DELETE', status: 500, vezes: 1 });
  for (const marcada of ['Sim', 'Não']) {
    await possui.getByText('Não').click();
    await botao(dialogo(page), 'Sim').click();
    // Waits until no waiting sign or message is left. Read earlier, the mark could still be the
    // one from before the deletion was answered.
    await expect(page.locator('.espera, ion-loading, ion-alert')).toHaveCount(0);
    await expect(possui.getByRole('radio', { name: marcada })).toBeChecked();
  }
  await expect(botao(page, 'Atualizar Cônjuge')).toBeHidden();
});
