import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { abrirFicha, entrar, Mao, teclado, toque } from './passos';

const botao = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const ficha = (page: Page, nome: string) => page.locator(`[nomecampo=${nome}]`).filter({ visible: true });
const campo = (page: Page, nome: string) => ficha(page, nome).locator('input, textarea');
const contato = (page: Page) => page.locator('ion-segment-button').filter({ hasText: 'Contato' });

const modos: [number, string, (page: Page) => Mao, object, string][] = [
  [2023, 'by keyboard alone', teclado, { viewport: { width: 1280, height: 800 } }, '/'],
  [2018, 'by touch', toque, { viewport: { width: 390, height: 844 }, hasTouch: true }, '/?simular=android'],
];

for (const [exercicio, modo, usar, tela, endereco] of modos) {
  test.describe(`the identification of ${exercicio}`, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test(`is filled in ${modo}, and survives a spouse, lost look-ups and a failed save`, async ({ page, falhar }) => {
      test.slow();
      const { pressionar, responder, digitar } = usar(page);
      const escolher = async (nome: string, opcao: RegExp) => {
        await pressionar(campo(page, nome));
        await pressionar(botao(page, opcao));
      };
      const abrir = async (...caminho: string[]) => {
        await page.goto(endereco);
        await entrar(page, '15350946056');
        for (const passo of [`ZEFO ${exercicio}`, 'Preencher declaração', ...caminho]) {
          await pressionar(botao(page, passo));
        }
        await abrirFicha(page, 'Identificação', pressionar);
      };

      await abrir('Iniciar Em Branco');
      await responder(ficha(page, 'portadorDoencaGrave'), 'Não');
      await responder(ficha(page, 'possuiConjuge'), 'Sim');
      await pressionar(botao(page, 'Incluir Cônjuge'));
      await digitar(campo(page, 'cpf'), '50560670753');
      await pressionar(botao(page, 'Salvar'));
      await pressionar(page.getByRole('alertdialog').getByRole('button', { name: 'Não' }));
      await expect(botao(page, 'Atualizar Cônjuge')).toBeVisible();
      await expect(ficha(page, 'portadorDoencaGrave').getByRole('radio', { name: 'Não' })).toBeChecked();
      await escolher('naturezaOcupacao', /^11 - /);
      await escolher('ocupacaoPrincipal', /^225 - /);
      await digitar(campo(page, 'registroProfissional'), 'CRM 52 1234');

      // Keyboards simply go on to the second part.
      if (usar === toque) {
        await contato(page).tap();
      }
      await responder(ficha(page, 'mudouEndereco'), 'Sim');
      await responder(ficha(page, 'exterior'), 'Brasil');
      for (const [cep, motivo] of [
        ['99999001', 'CEP não encontrado'],
        ['99999002', 'fora do ar'],
      ]) {
        await digitar(campo(page, 'cep'), cep);
        await expect(page.locator('ion-toast').filter({ hasText: motivo })).toBeVisible();
        await expect(ficha(page, 'cep')).toContainText('não foi obtido');
      }
      await digitar(campo(page, 'cep'), '01310100');
      await expect(campo(page, 'logradouro')).toHaveValue('DAS ACACIAS');
      await digitar(campo(page, 'numero'), '1578');

      await falhar({ caminho: '*/conteudo/identificacao', status: 500, vezes: 1 });
      await abrirFicha(page, 'Início', pressionar);
      await pressionar(page.getByRole('alertdialog').getByRole('button', { name: 'Não' }));
      await expect(campo(page, 'numero')).toHaveValue('1578');
      await abrirFicha(page, 'Início', pressionar);
      await expect(page.getByRole('button', { name: /^Identificação \d+%/ })).toBeVisible();

      await page.evaluate(() => sessionStorage.clear());
      await abrir('Continuar');
      await expect(campo(page, 'naturezaOcupacao')).toHaveValue(/^11 - /);
      await expect(campo(page, 'registroProfissional')).toHaveValue('CRM 52 1234');
      await contato(page).click();
      await expect(campo(page, 'cep')).toHaveValue('01310-100');
      await expect(campo(page, 'numero')).toHaveValue('1578');
      await expect(ficha(page, 'nomeMunicipio')).toContainText('SAO PAULO');
    });
  });
}
