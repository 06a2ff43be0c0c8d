/*
 * Takes a declaration through two simulated phones, from the login in a popup to the delivery.
 * Most of the declaration is prepared over the API beforehand, so the screens only have to open an
 * income, show it beside the keyboard, and deliver twice: refused first, accepted next. On Android
 * the app is closed during the login and started again from a link, so `app` changes its page
 * halfway through the test.
 */
import { deitarComTeclado, ligarAparelho, voltarNoAparelho } from './aparelho';
import { expect, test } from './base';
import { prepararDeclaracao } from './declaracao-pronta';
import { botao } from './exercicio';
import { abrirFicha, campo, CELULAR, entrada, IPHONE, toque } from './passos';

// What taxpayers get from the stores.
test.use({ construcao: 'ensaio' });

for (const [sistema, tela] of [
  ['android', CELULAR],
  ['ios', IPHONE],
] as const) {
  test.describe(`on ${sistema}`, () => {
    test.use(tela);

    test("a declaration goes from the login to its receipt, with nothing but the phone's button to go back", async ({
      context,
      request,
      falhar,
    }) => {
      test.slow();
      await prepararDeclaracao(request, '12345678909', 2023);
      let app = await context.newPage();
      // The clock has to be in place before the app loads, or the timers the app sets would not
      // follow the jump made during the delivery.
      await context.clock.install();
      await ligarAparelho(app, sistema);
      await app.goto('/');
      const [provedor] = await Promise.all([app.waitForEvent('popup'), botao(app, 'Entrar com Selon').tap()]);
      const conta = provedor.getByRole('listitem').filter({ hasText: 'Ana Beatriz' }).getByRole('link', { name: 'ouro' });
      if (sistema === 'android') {
        // The system needs the memory: the link that comes back starts the app anew.
        const link = `zefo:/${await conta.getAttribute('href')}`;
        await app.close();
        app = await context.newPage();
        await ligarAparelho(app, sistema, link);
        await app.goto('/');
      } else {
        await conta.click();
      }
      // These helpers hold on to the page they are given, so they are made only after the login
      // has settled which page `app` is.
      const { pressionar } = toque(app);
      const voltar = () => voltarNoAparelho(app);
      const titulo = (name: string) => app.getByRole('heading', { level: 1, name, exact: true });
      for (const nome of ['ZEFO 2023', 'Preencher declaração', 'Continuar']) {
        await pressionar(botao(app, nome));
      }
      await abrirFicha(app, 'Rendimentos', pressionar);
      await pressionar(app.getByText('TECELAGEM SERRA AZUL'));
      await pressionar(entrada(app, 'rendimentoRecebidoPJ'));
      await deitarComTeclado(app, true);
      await expect(campo(app, 'rendimentoRecebidoPJ')).toBeInViewport({ ratio: 0.99 });
      await expect(botao(app, 'Salvar')).not.toBeInViewport();
      await deitarComTeclado(app, false);
      await expect(botao(app, 'Salvar')).toBeInViewport();
      // The first step back leaves the record, whose field disappears; the second leaves its list
      // for the start page.
      await voltar();
      await expect(app.locator('[nomecampo=rendimentoRecebidoPJ]')).toHaveCount(0);
      await voltar();
      await expect(titulo('Início')).toBeVisible();

      await abrirFicha(app, 'Entregar', pressionar);
      await pressionar(entrada(app, 'quotas'));
      await pressionar(botao(app, /^8\(x\)/));
      await pressionar(app.getByRole('checkbox', { name: 'Aceito os termos' }));
      const resultado = app.locator('ion-modal');
      // The phone sleeps while the answer to the delivery is on its way.
      await app.route('**/transmissao/2023', async (rota) => {
        const resposta = await rota.fetch();
        // The server has already answered here, but the app hasn't heard of it: for the app 75
        // seconds pass with the request still open.
        await context.clock.fastForward('01:15');
        await rota.fulfill({ response: resposta });
      });
      // The refusal is used up by the first round of the loop, so the second delivery gets
      // through.
      await falhar({ caminho: 'transmissao/2023', status: 400, corpo: 'O prazo terminou.', vezes: 1 });
      for (const desfecho of ['O prazo terminou.', 'ENVIADA COM SUCESSO']) {
        await pressionar(botao(app, 'Entregar Declaração'));
        await expect(resultado.getByText(desfecho)).toBeVisible();
        await expect(resultado).not.toContainText('não chegou a este aparelho');
        await voltar();
        await expect(resultado).toHaveCount(0);
      }
      await expect(app.getByText('Entregue em:')).toBeVisible();
      await voltar();
      await expect(botao(app, 'ZEFO 2022')).toBeVisible();
    });
  });
}
