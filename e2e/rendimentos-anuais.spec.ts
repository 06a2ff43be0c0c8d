/*
 * Enters the incomes of a year through their forms, for the taxpayer and a dependant, and checks
 * the list, the tax and what deleting leaves behind. The long test runs for three years, and its
 * steps build on each other: the dependant of the first is chosen again later, and the last one
 * deletes records of those before it. The helpers from usar add checks of the list and the tax to
 * the plain saving of a form. The last test leaves its forms unsaved and looks only at where typed
 * text ends up.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './base';
import { prepararDeclaracao } from './declaracao-pronta';
import { botao, dialogo, semViolacoes } from './exercicio';
import { usarFichas } from './fichas';
import { abrirFicha, campo, entrada, ler, Mao, mouse, toque } from './passos';

/** He is 65 already, and pays 27,5 % on whatever he adds to his salary. */
const CPF = '24210110000';
const EMPRESA = '11222333000181';

/**
 * Rows that are in the document but don't show would spoil the counts and the choice of the first
 * row.
 */
const linhas = (page: Page) => page.locator('zefo-list-item').filter({ visible: true });
const linha = (page: Page, texto: string | RegExp) => linhas(page).filter({ hasText: texto });

const computador = { viewport: { width: 1440, height: 900 } };
const celular = { viewport: { width: 360, height: 780 }, hasTouch: true };

/** How a taxpayer works on the incomes of a year. */
function usar(page: Page, mao: (page: Page) => Mao) {
  const fichas = usarFichas(page, mao);
  // By touch the side menu isn't read, so those runs check the list but not the tax.
  const comPainel = mao !== toque;
  /** What the side menu says of the simplified discount, in centavos. */
  const imposto = async () => {
    // Only the digits are kept, so R$ 2.750,00 becomes 275000 and sums stay whole numbers.
    const texto = await page.getByRole('radio', { name: /^Desconto Simplificado/ }).textContent();
    return Number(texto!.replace(/\D/g, ''));
  };
  // The spread comes first, so the salvar below takes the place of the plain one, which it calls
  // itself.
  return {
    ...fichas,
    /** Saves, finds the record at the top of the list, and the tax on it in the side menu. */
    async salvar(texto: string | RegExp, aMais = 0): Promise<void> {
      // The tax has to be read before saving, for the comparison is with what the record adds.
      // Without a second argument the tax must stay as it was.
      const antes = comPainel ? await imposto() : 0;
      await fichas.salvar();
      await expect(linhas(page).first()).toContainText(texto);
      if (comPainel) {
        await expect.poll(imposto).toBe(antes + aMais);
      }
    },
    // Waits for the right question before answering, and for the box to go, so the next step
    // doesn't press something beneath it.
    responderA: async (pergunta: string, resposta: string) => {
      await expect(dialogo(page)).toContainText(pergunta);
      await fichas.pressionar(botao(dialogo(page), resposta));
      await expect(dialogo(page)).toHaveCount(0);
    },
  };
}

// The years take different ways below. Before 2021 a pension above the limit is refused, and from
// then on its excess can be taxed. From 2022 the dependant's address is asked about, and in 2023
// the exempt pension has a thirteenth salary.
for (const [exercicio, modo, mao, tela] of [
  [2018, 'by touch', toque, celular],
  [2021, 'with a mouse', mouse, computador],
  [2023, 'with a mouse', mouse, computador],
] as const) {
  test.describe(`in ${exercicio} ${modo}`, () => {
    test.use({ ...tela, contextOptions: { reducedMotion: 'reduce' } });

    test('incomes of every kind are entered, for the taxpayer and for a dependant', async ({ page, request }) => {
      test.slow();
      const { abrir, adicionar, escolher, preencher, pressionar, responder, responderA, salvar } = usar(page, mao);
      const { acrescentar } = await prepararDeclaracao(request, CPF, exercicio);
      const doMes = {
        tipo: 'RendimentoPF',
        rendimentoDe: 'T',
        tipoOcorrencia: 'Rendimento',
        codigoOcorrencia: '02',
        valor: '1.000,00',
      };
      // Two months of 1.000,00 are there before the page opens. The list must show them later as
      // one row of 2.000,00.
      await acrescentar('rendimentos', { ...doMes, mes: 'JAN' });
      await acrescentar('rendimentos', { ...doMes, mes: 'FEV' });
      await abrir(CPF, exercicio, 'Rendimentos');

      await test.step('from a company, for a dependant who is added on the way', async () => {
        await adicionar('Recebidos de Pessoas Jurídicas');
        await responder(campo(page, 'rendimentoDe'), 'Dependente');
        await pressionar(botao(page, 'Novo Dependente'));
        await escolher('codigo', /^21 - /);
        await preencher({ cpf: '30340450509', dataNascimento: '14062012' });
        if (exercicio >= 2022) {
          await responder(campo(page, 'inEnderecoTitular'), 'Sim');
        }
        await pressionar(botao(page, 'Salvar'));
        // Saving the dependant has to lead back to the income that was begun, with her already
        // chosen.
        await expect(entrada(page, 'idTerceiro')).toHaveValue('LIA MOURA TAVARES');
        await preencher({ cpfCnpjFontePagadora: EMPRESA, rendimentoRecebidoPJ: '1000000', decimoTerceiroSalario: '100000' });
        // 10.000,00 × 27,5 % = 2.750,00, or 275000 centavos. The thirteenth salary adds nothing to
        // this figure.
        await salvar('DEPENDENTE', 275000);
      });

      await test.step('taxed at its source, or not yet', async () => {
        await adicionar('Tributação Exclusiva', /^06 - /);
        await preencher({ cpfCnpjFontePagadora: EMPRESA, valor: '5000' });
        await escolher('codigo', /^12 - /);
        // Another code empties the payer entered for the first one. Just one record comes of this
        // form, the one of R$ 60,00.
        await expect(entrada(page, 'cpfCnpjFontePagadora')).toHaveValue('');
        await preencher({ descricao: 'Prêmio', valor: '6000' });
        // Saves by the key instead of the button, so the row is checked here without the helper.
        await page.keyboard.press('Enter');
        await expect(linhas(page).first()).toContainText('R$ 60,00');
        await adicionar('Exigibilidade Suspensa');
        await preencher({ cpfCnpjFontePagadora: EMPRESA, depositosJudiciais: '7000' });
        await salvar('Exigibilidade Suspensa');
      });

      await test.step('a pension is exempt up to the limit, and taxed from there on', async () => {
        // Spreading false adds no field, so the thirteenth salary of 1.903,98 is typed in 2023
        // only.
        const pensao = { cpfCnpjFontePagadora: EMPRESA, ...(exercicio >= 2023 && { decimoTerceiroSalario: '190398' }) };
        await adicionar('Isentos e Não Tributáveis', /^10 - /);
        if (exercicio < 2021) {
          // One centavo above the limit is refused, and the limit itself is accepted. The return
          // ends this step, not the test.
          await preencher({ ...pensao, valor: '2475175' });
          await pressionar(botao(page, 'Salvar'));
          await expect(campo(page, 'valor')).toContainText('vai até R$ 24.751,74 no ano');
          await preencher({ valor: '2475174' });
          await salvar('R$ 24.751,74');
          return;
        }
        // One centavo above 22.847,76, the limit without the thirteenth salary.
        await preencher({ ...pensao, valor: '2284777' });
        // Its answer gets lost.
        await page.route(
          '**/conteudo/rendimentos',
          async (rota) => {
            // The request does reach the server, and only the answer is dropped. The page can't
            // know that its record may be stored, so saving again must not make a second one.
            await rota.fetch();
            await rota.abort();
          },
          { times: 1 },
        );
        await pressionar(botao(page, 'Salvar'));
        await expect(dialogo(page)).toContainText('Quer informar o excedente');
        // Escape answers neither yes nor no: the form must stay open with its amount.
        await page.keyboard.press('Escape');
        await expect(dialogo(page)).toHaveCount(0);
        // The first pass loses its answer and shows the toast, the second goes through. Both must
        // find 22.847,77, because an amount already cut to the limit would lose the excess.
        for (const aviso of ['Serviço indisponível', undefined]) {
          await expect(entrada(page, 'valor')).toHaveValue('22.847,77');
          await pressionar(botao(page, 'Salvar'));
          await responderA('Quer informar o excedente', 'Sim');
          if (aviso) {
            await ler(page, aviso);
          }
        }
        await expect(entrada(page, 'rendimentoRecebidoPJ')).toHaveValue('0,01');
        await pressionar(botao(page, 'Voltar'));
        // Refusing to leave keeps the form of the excess, which is then saved. On 0,01 the tax
        // comes to less than a centavo, so none is expected.
        await responderA('Existem alterações não salvas', 'Não');
        await salvar('R$ 0,01');
        // In 2023 the row adds up both amounts: 22.847,76 + 1.903,98 = 24.751,74. The check also
        // fails if the repeated save has left two such rows.
        await expect(linha(page, 'Código 10')).toContainText(exercicio < 2023 ? 'R$ 22.847,76' : 'R$ 24.751,74');

        await adicionar('Isentos e Não Tributáveis', /^10 - /);
        await preencher({ cpfCnpjFontePagadora: EMPRESA, valor: '50000' });
        await pressionar(botao(page, 'Salvar'));
        await responderA('Quer informar o excedente', 'Sim');
        // The first pension has used up the limit, so all of the 500,00 is excess. 500 × 27,5 % =
        // 137,50 of tax, and no second exempt row.
        await expect(entrada(page, 'rendimentoRecebidoPJ')).toHaveValue('500,00');
        await salvar('R$ 500,00', 13750);
        await expect(linha(page, 'Código 10')).toHaveCount(1);
      });

      await test.step('one after the other, for the dependant chosen in the list of the family', async () => {
        await abrirFicha(page, 'Familiares', pressionar);
        await pressionar(botao(page, /^Adicionar registro de LIA/));
        await botao(page, 'Adicionar Rendimento').click();
        await pressionar(botao(page, 'Isentos e Não Tributáveis'));
        await pressionar(botao(page, /^01 - /));
        await expect(entrada(page, 'idTerceiro')).toHaveValue('LIA MOURA TAVARES');
        await preencher({ cpfCnpjFontePagadora: EMPRESA, valor: '8000' });
        await salvar('R$ 80,00');
        // The next income must keep the dependant without her being chosen again, as the row
        // checked below shows. 200 × 27,5 % = 55,00.
        await botao(page, 'INCLUIR OUTRO').click();
        await pressionar(botao(page, 'Recebidos de Pessoas Jurídicas'));
        await preencher({ cpfCnpjFontePagadora: EMPRESA, rendimentoRecebidoPJ: '20000' });
        await salvar(/LIA MOURA TAVARES.*R\$ 200,00/s, 5500);
      });

      await test.step('the list shows each kind, and deletes only what the taxpayer has entered', async () => {
        const mostrar = async (tipo: string) => {
          await botao(page, /^Opções da lista/).click();
          await page.getByRole('radio', { name: tipo }).click();
          // A box that is closing keeps the keyboard, and a press beside it gets lost.
          await expect(page.locator('ion-popover:not(.overlay-hidden)')).toHaveCount(0);
        };
        await mostrar('Recebidos de Pessoas Físicas');
        await expect(botao(page, 'Opções da lista, que está filtrada')).toBeVisible();
        await expect(linhas(page)).toHaveText([/R\$ 2\.000,00/]);
        await pressionar(linhas(page).locator('.abrir'));
        await pressionar(botao(page, 'FEV Fevereiro, com dados'));
        await expect(linhas(page)).toHaveText([/R\$ 1\.000,00/]);
        await pressionar(botao(page, 'Voltar'));
        // The months have come to the front, and the page before them is gone.
        await expect(botao(page, 'FEV Fevereiro, com dados')).toBeFocused();
        await pressionar(botao(page, 'Voltar'));
        await mostrar('Tributação Exclusiva');
        // The prize of R$ 60,00 and the thirteenth salary, which was entered as part of the
        // salary. The latter can't be opened here, nor ticked for deletion further down.
        await expect(linhas(page)).toHaveCount(2);
        const doSistema = linha(page, '13º salário');
        await expect(doSistema.locator('.abrir')).toBeDisabled();
        await mostrar('Todos');
        await expect(linha(page, 'R$ 200,00')).toBeVisible();

        // Counted with every kind showing, since the numbers after each deletion are measured
        // against it.
        const quantas = await linhas(page).count();
        await pressionar(botao(page, 'Excluir vários'));
        await expect(doSistema.getByRole('checkbox')).toHaveCount(0);
        await pressionar(linha(page, 'R$ 200,00').getByRole('checkbox'));
        await pressionar(linha(page, 'R$ 60,00').getByRole('checkbox'));
        await pressionar(botao(page, 'Excluir selecionados'));
        await responderA('Deseja excluir esse(s) rendimento(s)?', 'Sim');
        await expect(linhas(page)).toHaveCount(quantas - 2);
        if (exercicio >= 2021) {
          await pressionar(botao(page, 'Excluir vários'));
          await pressionar(linha(page, 'Código 10').getByRole('checkbox'));
          await pressionar(botao(page, 'Excluir selecionados'));
          await pressionar(botao(dialogo(page), 'Sim'));
          await expect(dialogo(page)).toContainText('Confira os rendimentos recebidos de pessoas jurídicas');
          await pressionar(botao(dialogo(page), 'OK'));
          await responderA('ainda está o que passou da parcela isenta que você excluiu: R$ 0,01', 'Sim');
          // Two rows went before. Now the pension goes, and with it the 0,01 that the taxpayer
          // agreed to delete too: 2 + 1 + 1 = 4.
          await expect(linhas(page)).toHaveCount(quantas - 4);
        }
      });
      await semViolacoes(page);
    });
  });
}

test('who types from paper, the payer’s closed name, too, finds each amount in its own field', async ({ page, request }) => {
  await prepararDeclaracao(request, CPF, 2023);
  const { abrir, adicionar } = usar(page, mouse);
  await abrir(CPF, 2023, 'Rendimentos');
  const salario = 'R$ 68400,00';
  // The last ones have hit a letter, and one has taken it back.
  for (const papel of [
    ['Tecelagem Serra Azul', salario],
    ['Rede Serra Azul', salario],
    ['3M do Brasil', salario],
    ['B3 S.A.', salario],
    ['12.345.678 Ana Reis', salario],
    ['R$ 68.400,00 reais'],
    ['68oo400,00'],
    ['y<68400,00'],
  ]) {
    await adicionar('Recebidos de Pessoas Jurídicas');
    await entrada(page, 'cpfCnpjFontePagadora').focus();
    for (const texto of [EMPRESA, ...papel, '7524,50']) {
      // The brackets keep the sign among the parts: "y<68400,00" gives "y", "<" and "68400,00",
      // and the middle one is pressed as Backspace.
      for (const parte of texto.split(/(<)/)) {
        await (parte === '<' ? page.keyboard.press('Backspace') : page.keyboard.type(parte, { delay: 20 }));
      }
      // With a name there is one Tab more than without, yet the amounts must reach the same
      // fields. So Tab after a name has to leave the cursor where the income is typed.
      await page.keyboard.press('Tab');
    }
    await expect(entrada(page, 'nomeFontePagadora')).toHaveValue('TECELAGEM SERRA AZUL LTDA');
    await expect(entrada(page, 'rendimentoRecebidoPJ')).toHaveValue('68.400,00');
    await expect(entrada(page, 'contribuicaoPrevidenciaria')).toHaveValue('7.524,50');
    await botao(page, 'Voltar').click();
    // Gives the form up unsaved, so the next round starts from an empty one.
    await botao(dialogo(page), 'Sim').click();
  }
});
