/*
 * Runs NotificacaoTelaService against real Ionic toasts and dialogs in the DOM, with only the
 * page-change stream replaced by a Subject. The tests press or dismiss the elements as a user
 * would, then await `onDescartado` before they read the outcome. That order also clears the
 * screen, so the next lookup by tag does not find an old element.
 */
import { TestBed } from '@angular/core/testing';
import { initialize } from '@ionic/core/components';
import { Subject } from 'rxjs';

import { Navegador } from '@services/navegacao/navegador';

import { AlertFactory } from './alert-factory';
import { NotificacaoTelaService } from './notificacao-tela.service';

describe('NotificacaoTelaService', () => {
  const mudou = new Subject<void>();
  let notificacao: NotificacaoTelaService;
  const elemento = <E extends Element>(seletor: string) => vi.waitUntil(() => document.querySelector<E>(seletor));

  // Without innerHTMLTemplatesEnabled Ionic would show a message's markup as plain text.
  beforeAll(() => initialize({ animated: false, innerHTMLTemplatesEnabled: true }));

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: Navegador, useValue: { mudou } }] });
    notificacao = TestBed.inject(NotificacaoTelaService);
  });

  it('tells whether a toast was closed by its button', async () => {
    const { onExibido, onDescartado } = notificacao.exibirAlertaRapido('Incluído', { botao: 'INCLUIR OUTRO' });
    await onExibido;
    const toast = await elemento<HTMLIonToastElement>('ion-toast');
    toast.shadowRoot!.querySelector<HTMLElement>('.toast-button')!.click();
    expect(await onDescartado).toBe('close');

    const breve = notificacao.exibirAlertaRapido('x', { duracao: 1 });
    expect(await breve.onDescartado).not.toBe('close');
  });

  it('gives a toast the time that its text takes to read', async () => {
    const duracao = async (texto: string, duracao?: number) => {
      const { onExibido, onDescartado } = notificacao.exibirAlertaRapido(texto, { fecharAoMudarPagina: true, duracao });
      await onExibido;
      const { duration } = await elemento<HTMLIonToastElement>('ion-toast');
      // The page change closes the toast, so the test need not sit out its 10 seconds.
      mudou.next();
      await onDescartado;
      return duration;
    };
    // An empty text gets the fixed 3000; 30 characters give 30 / 20 * 1500 = 2250; a given
    // duration wins over the text's length.
    expect([await duracao(''), await duracao('x'.repeat(30)), await duracao('x', 10_000)]).toEqual([3000, 2250, 10_000]);
  });

  it('answers no for a question that is left without a choice, and shows nobody else’s markup', async () => {
    const respostas: string[] = [];
    const dialogo = AlertFactory.confirmacao(
      'Sair?',
      '<b>Atenção</b><img src="x" onerror="alert(1)">',
      () => respostas.push('sim'),
      () => respostas.push('não'),
    );
    const { onDescartado } = notificacao.exibirCaixaMensagem(dialogo);
    const alerta = await elemento<HTMLIonAlertElement>('ion-alert');
    const mensagem = await elemento('ion-alert .alert-message');
    expect(mensagem.innerHTML).toBe('<b>Atenção</b>');
    // Repeated because dismiss gives false until the alert is presented. Ionic runs the handler of
    // the "cancel" button for the role "backdrop", hence the "não".
    await vi.waitUntil(() => alerta.dismiss(undefined, 'backdrop'));
    await onDescartado;
    expect(respostas).toEqual(['não']);
  });

  it('asks once, and takes one answer, of who presses everything twice', async () => {
    const respostas: string[] = [];
    const responder = (resposta: string) => () => void respostas.push(resposta);
    const dialogo = AlertFactory.confirmacaoExclusao('item', responder('sim'), responder('não'));
    // The second call comes while the first dialog is still on its way, finds the same title and
    // message, and shares its promise.
    const fechados = [dialogo, dialogo].map((pergunta) => notificacao.exibirCaixaMensagem(pergunta).onDescartado);
    const fundo = await elemento<HTMLElement>('ion-alert:not(.overlay-hidden) ion-backdrop');
    // Comes within the 1500 ms in which presses beside the dialog are stopped; otherwise "não"
    // would be the first answer.
    fundo.dispatchEvent(new CustomEvent('ionBackdropTap', { bubbles: true }));
    const sim = await elemento<HTMLElement>('ion-alert .alert-button');
    sim.click();
    sim.click();
    await Promise.all(fechados);
    await vi.waitUntil(() => !document.querySelector('ion-alert'));
    expect(respostas).toEqual(['sim']);
  });
});
