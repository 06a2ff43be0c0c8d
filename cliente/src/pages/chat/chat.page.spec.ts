/*
 * Tests how replies of the assistant are read and how a conversation runs on the page. The
 * conversation tests share one fake chat service that numbers its conversations and echoes each
 * text, and they use fake timers, so that minutes of silence pass at once. Each test opens its own
 * page through abrir and then drives it by its public methods and signals.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { ChatBotRestService } from '@services/conversa/chat-bot-rest.service';
import { lerResposta } from '@services/conversa/resposta-chatbot';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { ChatPage } from './chat.page';

/**
 * Equals the page's own inactivity period in milliseconds and has to change with it.
 */
const PERIODO = 420_000;

// A reply may be one object or a list. Questions from faqs become options with extra true, those
// from options have extra false, an empty faqs list adds none, and a reply with nothing to show
// gets a fallback text.
it.each([
  [{ text: 'Olá' }, [{ html: 'Olá' }]],
  [[{ text: 'Dúvidas:', faqs: [{ question: 'Quando?' }] }], [{ html: 'Dúvidas:', opcoes: ['Quando?'], extra: true }]],
  [
    [
      { text: 'Veja.', faqs: [] },
      { text: 'Qual?', options: [{ label: 'A' }, { label: 'B' }] },
    ],
    [{ html: 'Veja.' }, { html: 'Qual?', opcoes: ['A', 'B'], extra: false }],
  ],
  [[{ text: '', faqs: [] }], [{ html: expect.stringContaining('outros termos') }]],
])('reads the reply %j', (resposta, falas) => {
  expect(lerResposta(JSON.stringify(resposta))).toEqual(falas);
});

describe('a conversation', () => {
  // Set back before each test, so that c2 means the second conversation of that test.
  let conversas = 0;
  const responder = (texto: string) => of(JSON.stringify({ text: texto }));
  const chat = {
    iniciarConversa: vi.fn(() => of(`c${++conversas}`)),
    enviarMensagem: vi.fn((_id: string | undefined, texto: string, _extra?: boolean) => responder(`re: ${texto}`)),
  };
  const exibirAlertaRapido = vi.fn();

  async function abrir(): Promise<ChatPage> {
    TestBed.configureTestingModule({
      providers: [
        { provide: ChatBotRestService, useValue: chat },
        { provide: Pilha, useValue: {} },
        { provide: NotificacaoService, useValue: { exibirAlertaRapido } },
      ],
    });
    const tela = TestBed.createComponent(ChatPage);
    tela.detectChanges();
    // Called by hand, since no Ionic navigation runs here. Advancing by 0 ms then lets the opening
    // exchange finish and the inactivity clock start.
    tela.componentInstance.ionViewDidEnter();
    await vi.advanceTimersByTimeAsync(0);
    return tela.componentInstance;
  }

  beforeEach(() => {
    conversas = 0;
    vi.clearAllMocks();
    vi.useFakeTimers();
  });
  afterEach(() => vi.useRealTimers());

  it('ends after a whole period without a message; an old option opens a new one', async () => {
    const pagina = await abrir();
    await vi.advanceTimersByTimeAsync(PERIODO - 1);
    await pagina.enviarMensagem('Oi');
    // The clock first fires at 420 000 ms, finds the message sent at 419 999 and starts again.
    // Time now stands at 839 999, one millisecond before the second firing, which ends the
    // conversation.
    await vi.advanceTimersByTimeAsync(PERIODO);
    expect(pagina.encerrada()).toBe(false);
    await vi.advanceTimersByTimeAsync(PERIODO);
    expect([pagina.encerrada(), pagina.falas().at(-1)]).toEqual([true, { html: 're: TIMEOUTMESSAGE1' }]);
    await pagina.enviarMensagem('Quando?', true);
    expect(chat.enviarMensagem).toHaveBeenLastCalledWith('c2', 'Quando?', true);
    expect(pagina.encerrada()).toBe(false);
  });

  it('ends with the thanks for a rating, and not with thanks for anything else', async () => {
    const pagina = await abrir();
    // Every reply is now a thank-you, so only the pending rating can make the difference between
    // the two messages.
    chat.enviarMensagem.mockImplementation(() => responder('Obrigado!'));
    await pagina.enviarMensagem('Oi');
    expect(pagina.encerrada()).toBe(false);
    await pagina.avaliar('Dislike', 'thumbs-down-outline');
    expect(pagina.encerrada()).toBe(true);
  });

  it('shows a rating once it has got through, and asks again where it has not', async () => {
    const pagina = await abrir();
    chat.enviarMensagem.mockImplementationOnce(() => throwError(() => new Error()));
    const avaliar = async () => {
      await pagina.avaliar('Like', 'thumbs-up-outline');
      // In order: the rating's icon is in the talk, the choice of ratings is on screen, the
      // conversation has ended.
      return [pagina.falas().some((fala) => 'icone' in fala), pagina.mostraTelaAvalicao(), pagina.encerrada()];
    };
    expect(await avaliar()).toEqual([false, true, false]);
    expect(await avaliar()).toEqual([true, false, true]);
  });

  it('keeps a message in its field until it has got through, whatever else is sent meanwhile', async () => {
    const pagina = await abrir();
    pagina.texto.set('Qual é o prazo?');
    const falas = pagina.falas();
    chat.enviarMensagem.mockImplementationOnce(() => throwError(() => new Error()));
    await pagina.enviarMensagem();
    expect(exibirAlertaRapido.mock.lastCall?.[0]).toContain('digite novamente');
    expect([pagina.falas(), pagina.texto()]).toEqual([falas, 'Qual é o prazo?']);
    // An option is sent with its own text, so what stands in the field is neither sent nor
    // cleared.
    await pagina.enviarMensagem('Uma opção');
    expect(pagina.texto()).toBe('Qual é o prazo?');
    await pagina.enviarMensagem();
    expect([pagina.falas().at(-2), pagina.texto()]).toEqual([{ texto: 'Qual é o prazo?' }, '']);
  });
});
