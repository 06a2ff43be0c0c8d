/*
 * Runs a chat with the assistant from entering the page to leaving it. Entering opens a
 * conversation, whose id goes with every later message, and shows the reply to a first control
 * message. Typed texts, options and ratings all pass through enviar, which adds the taxpayer's
 * words and then the reply to the list of utterances. pesquisar wraps these exchanges with the
 * loading indicator and turns a failure into a notice and false. Silence, praise or the thanks for
 * a rating end the conversation, and the next message opens another.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA, inject, signal, viewChild } from '@angular/core';
import { IonButton, IonContent, IonFooter, IonIcon, IonInput } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { refreshOutline, sendOutline, thumbsDownOutline, thumbsUpOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { SafePipe } from '@pipes/safe.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { ChatBotRestService } from '@services/conversa/chat-bot-rest.service';
import { FalaAssistente, lerResposta } from '@services/conversa/resposta-chatbot';
import { CicloPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/**
 * Control messages travel like any text, but are sent without enviar, so they neither appear as
 * the taxpayer's words nor count as activity.
 */
const INICIO_MENSAGEM = 'INITIALMESSAGE1';
const TIMEOUT_MENSAGEM = 'TIMEOUTMESSAGE1';
/**
 * In milliseconds: seven minutes.
 */
const INATIVIDADE = 420_000;
const FALHA = 'Ocorreu um erro no atendimento interativo. Favor digite novamente sua mensagem...';

const FALHA_AVALIACAO = 'Sua avaliação não foi enviada. Tente novamente.';

type Avaliacao = 'Like' | 'Dislike';
const AVALIACOES: { nota: Avaliacao; nome: string; icone: string }[] = [
  { nota: 'Like', nome: 'Gostei', icone: 'thumbs-up-outline' },
  { nota: 'Dislike', nome: 'Não gostei', icone: 'thumbs-down-outline' },
];

/** What the taxpayer said: his own words, or the icon of his rating. */
interface FalaPropria {
  texto: string;
  icone?: string;
}

/** A talk with the agency's virtual assistant, without a login. */
@Component({
  selector: 'page-chat',
  imports: [CabecalhoComponent, IonButton, IonContent, IonFooter, IonIcon, IonInput, SafePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './chat.page.html',
  styleUrl: './chat.page.css',
})
export class ChatPage implements CicloPagina {
  private readonly chat = inject(ChatBotRestService);
  private readonly pilha = inject(Pilha);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly conteudo = viewChild.required(IonContent);

  readonly celular = telaCelular();
  readonly avaliacoes = AVALIACOES;
  readonly falas = signal<(FalaAssistente | FalaPropria)[]>([]);
  readonly texto = signal('');
  /** The conversation has ended: only what was offered before, or a restart, goes on. */
  readonly encerrada = signal(false);
  readonly mostraBtnAvaliacao = signal(false);
  readonly mostraTelaAvalicao = signal(false);

  private uuid?: string;
  private relogio?: ReturnType<typeof setTimeout>;
  /**
   * A message was sent since the clock was last set. The clock reads and clears this when it
   * fires, instead of being restarted by each message.
   */
  private novaMensagem = false;
  /** A rating was sent, and the thanks have not come yet. */
  private emAvaliacao = false;

  constructor() {
    addIcons({ refreshOutline, sendOutline, thumbsDownOutline, thumbsUpOutline });
  }

  ionViewDidEnter(): void {
    void this.iniciarConversa();
  }

  ionViewWillLeave(): void {
    // Stopped first, so that the clock can't fire after the page is left and send the closing
    // message again.
    clearTimeout(this.relogio);
    void this.encerrarConversa(false);
  }

  /** The arrow, and the phone's back button. */
  readonly voltar = (): void => {
    void this.pilha.setRoot('LoginPage', {}, { direction: 'back' });
  };

  /** Without a text of its own it sends what was typed. */
  async enviarMensagem(escolhido?: string, extra = false): Promise<void> {
    if (!escolhido && !this.texto()) {
      this.notificacao.exibirAlertaRapido('Digite sua mensagem...', { duracao: 3000, posicao: 'bottom' });
      return;
    }
    await this.enviar(escolhido, extra);
  }

  mostraItemAvaliacao(): void {
    this.mostraBtnAvaliacao.set(false);
    this.mostraTelaAvalicao.set(true);
  }

  /** Praise ends the conversation; after criticism it may go on. */
  async avaliar(nota: Avaliacao, icone: string): Promise<void> {
    // The clock rests while the rating is on its way, so that inactivity doesn't end the
    // conversation meanwhile; a failure starts a whole new period.
    clearTimeout(this.relogio);
    this.mostraTelaAvalicao.set(false);
    // Has to be set before sending, because receber looks for the thanks while enviar is still
    // running.
    this.emAvaliacao = true;
    if (!(await this.enviar(nota, false, icone))) {
      this.mostraItemAvaliacao();
      this.contaTempo();
    } else if (nota === 'Like') {
      // Praise ends it whatever the reply says. After "Dislike" only a reply with thanks does,
      // through receber.
      this.encerrar();
    }
  }

  async reiniciar(): Promise<void> {
    this.reabrir();
    this.falas.set([]);
    await this.iniciarConversa();
  }

  /** Answers whether it has got through. */
  private async enviar(escolhido?: string, extra = false, icone?: string): Promise<boolean> {
    // Set before the exchange, so that a clock firing during the wait already counts this message.
    // A failure takes it back below.
    this.novaMensagem = true;
    const enviada = await this.pesquisar(async () => {
      // An option of an ended conversation still works: it gets a new id first, without the
      // opening message, and the earlier utterances stay.
      if (this.encerrada()) {
        this.reabrir();
        this.uuid = await firstValueFrom(this.chat.iniciarConversa());
      }
      const texto = escolhido ?? this.texto();
      const resposta = await firstValueFrom(this.chat.enviarMensagem(this.uuid, texto, extra));
      // Until it has got through it stays in its field.
      if (icone) {
        // Said after the reply has arrived but before receber shows it, so that the question
        // stands above its answer and a failed message leaves no trace.
        this.dizer({ texto: '', icone });
      } else if (!/^(dis)?like$/i.test(texto) && !this.emAvaliacao) {
        this.dizer({ texto });
        this.mostraBtnAvaliacao.set(true);
      }
      // Only a typed text empties the field; an option leaves a half-written message alone.
      if (!escolhido) {
        this.texto.set('');
      }
      this.receber(resposta);
    }, icone && FALHA_AVALIACAO);
    // These assignments can only turn a flag off. A failure clears both; a success keeps them as
    // they are, also where receber has already cleared the wait for thanks.
    this.novaMensagem &&= enviada;
    this.emAvaliacao &&= enviada;
    return enviada;
  }

  private async iniciarConversa(): Promise<void> {
    await this.pesquisar(async () => {
      this.uuid = await firstValueFrom(this.chat.iniciarConversa());
      // The clock starts only once the welcome has been shown, so a failed opening leaves none
      // running from here.
      this.receber(await firstValueFrom(this.chat.enviarMensagem(this.uuid, INICIO_MENSAGEM)));
      this.contaTempo();
    });
  }

  private async encerrarConversa(mostrar: boolean): Promise<void> {
    try {
      const resposta = await firstValueFrom(this.chat.enviarMensagem(this.uuid, TIMEOUT_MENSAGEM));
      if (mostrar) {
        this.receber(resposta);
        this.encerrar();
      }
    } catch {
      // Who has left the page waits for nothing here.
      if (mostrar) {
        this.avisarFalha();
      }
    }
  }

  /** A conversation ends after a whole period without a message. */
  private contaTempo(): void {
    clearTimeout(this.relogio);
    this.relogio = setTimeout(() => {
      // The end comes between one and two periods after the last message: sent at minute 1, it is
      // noticed at minute 7, and the conversation ends at minute 14.
      if (this.novaMensagem) {
        this.novaMensagem = false;
        this.contaTempo();
      } else {
        void this.encerrarConversa(true);
      }
    }, INATIVIDADE);
  }

  private receber(resposta: string): void {
    for (const fala of lerResposta(resposta)) {
      this.dizer(fala);
      // Thanks count only while a rating is pending and when no options come with them; elsewhere
      // the word is ordinary text.
      if (this.emAvaliacao && !fala.opcoes && fala.html.includes('Obrigado')) {
        this.emAvaliacao = false;
        this.encerrar();
      }
    }
  }

  private dizer(fala: FalaAssistente | FalaPropria): void {
    // A new array, since a signal compares by identity and wouldn't report a change made inside
    // the old one.
    this.falas.update((falas) => [...falas, fala]);
    // Deferred, so that the new utterance can be rendered before the page scrolls to its end.
    setTimeout(() => void this.conteudo().scrollToBottom(200));
  }

  private encerrar(): void {
    this.mostraTelaAvalicao.set(false);
    this.mostraBtnAvaliacao.set(false);
    this.encerrada.set(true);
  }

  private reabrir(): void {
    this.encerrada.set(false);
    this.emAvaliacao = false;
  }

  /** Whether the exchange came to its end. */
  private async pesquisar(troca: () => Promise<void>, falha = FALHA): Promise<boolean> {
    const fechar = this.carregando.showLoadingIndicator('Atendimento interativo pesquisando...');
    try {
      await troca();
      return true;
    } catch {
      // The error stops here: callers learn of it by false and need no catch of their own. The
      // indicator closes either way.
      this.avisarFalha(falha);
      return false;
    } finally {
      fechar();
    }
  }

  private avisarFalha(falha = FALHA): void {
    this.notificacao.exibirAlertaRapido(falha, { duracao: 3000, posicao: 'bottom' });
  }
}
