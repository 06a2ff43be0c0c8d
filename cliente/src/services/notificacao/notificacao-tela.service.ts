import { inject, Injectable, Injector, NgZone } from '@angular/core';
import type { ToastOptions } from '@ionic/core';

import { Plataforma } from '@services/ambiente/plataforma';
import { Navegador } from '@services/navegacao/navegador';
import { LoggerFactory } from '@services/registro/logger-factory';
import { escaparMarcacao, sanearMarcacao } from '@services/texto/marcacao';

import { BotaoDialogo, OpcoesAvisoSair, OpcoesDialogo, ResultadoNotificacao } from './dialogo';
import { NotificacaoService, OpcoesAlertaRapido } from './notificacao.service';
import { ignorarDigitado, Teclado } from './teclado.service';

interface ToastNaTela {
  exibido: Promise<void>;
  descartado: Promise<string | undefined>;
  dispensar: () => Promise<void>;
}

/** Milliseconds in which whoever aims at the page may not have read the dialog over it. */
const TOQUE_ATRASADO = 400;
/** Who presses "Salvar" once more, since nothing seems to happen, presses beside it, and would answer it unread. */
const TOQUE_AO_LADO = 1500;

/** Shows toasts and dialogs in the look of the client. Their code is fetched on first use. */
@Injectable({ providedIn: 'root' })
export class NotificacaoTelaService extends NotificacaoService {
  private readonly injetor = inject(Injector);
  private readonly navegador = inject(Navegador);
  private readonly plataforma = inject(Plataforma);
  private readonly zona = inject(NgZone);
  private readonly teclado = inject(Teclado);
  private readonly log = LoggerFactory('NotificacaoTelaService');
  private avisoSair?: ToastNaTela;
  /** Dialogs that do not cover the page yet: who presses the button that asks once more asks the same. */
  private readonly chegando = new Map<string, Promise<undefined>>();

  override exibirAlertaRapido(
    mensagem: string,
    { botao, fecharAoMudarPagina, duracao, posicao }: OpcoesAlertaRapido = {},
  ): ResultadoNotificacao {
    const toast = this.mostrarToast(
      {
        message: escaparMarcacao(mensagem),
        duration: duracao ?? tempoDeLeitura(mensagem),
        position: posicao ?? (this.plataforma.is('core') ? 'middle' : 'bottom'),
        buttons: botao ? [{ text: botao, role: 'close' }] : [],
      },
      fecharAoMudarPagina,
    );
    return { conteudo: { mensagem }, onExibido: toast.exibido, onDescartado: toast.descartado };
  }

  override exibirMensagem(mensagem: string, titulo = '', cssClass?: string): ResultadoNotificacao {
    const { onDescartado } = this.exibirCaixaMensagem({
      title: titulo || 'Informação',
      message: mensagem,
      cssClass,
      buttons: [{ text: 'OK', cssClass: 'primary' }],
    });
    return { conteudo: { mensagem }, onDescartado };
  }

  override exibirCaixaMensagem(dialogo: OpcoesDialogo): ResultadoNotificacao {
    const pergunta = `${dialogo.title}\n${dialogo.message}`;
    let onDescartado = this.chegando.get(pergunta);
    if (!onDescartado) {
      onDescartado = this.mostrarDialogo(dialogo, () => this.chegando.delete(pergunta));
      this.chegando.set(pergunta, onDescartado);
    }
    return { conteudo: { mensagem: '' }, onDescartado };
  }

  override exibirAvisoSair({ mensagem, acaoVoltar }: OpcoesAvisoSair): Promise<unknown> {
    if (this.avisoSair) {
      acaoVoltar?.();
      return Promise.resolve(acaoVoltar && true);
    }
    const aviso = this.mostrarToast({ message: escaparMarcacao(mensagem), duration: 2000, position: 'bottom' }, true);
    this.avisoSair = aviso;
    void aviso.descartado.finally(() => (this.avisoSair = undefined));
    return aviso.exibido;
  }

  override async dispensarAvisoSair(): Promise<void> {
    await this.avisoSair?.dispensar();
  }

  private async mostrarDialogo(dialogo: OpcoesDialogo, aoChegar: () => void): Promise<undefined> {
    const responder = this.umaResposta();
    await this.teclado.livre();
    let liberarTeclas = (): void => undefined;
    try {
      const { AlertController } = await import('@ionic/angular/alert-controller');
      const alerta = await this.injetor.get(AlertController).create({
        header: dialogo.title,
        message: sanearMarcacao(dialogo.message),
        cssClass: dialogo.cssClass,
        buttons: dialogo.buttons.map((botao) => this.botao(botao, responder)),
      });
      const liberarFundo = ignorarToquesAoLado(alerta);
      alerta.classList.add('arriving');
      liberarTeclas = ignorarDigitado();
      await alerta.present();
      aoChegar();
      setTimeout(() => alerta.classList.remove('arriving'), TOQUE_ATRASADO);
      setTimeout(liberarFundo, TOQUE_AO_LADO);
      await alerta.onDidDismiss();
    } catch (falha) {
      aoChegar();
      // Without a connection the dialog's code may be missing, and its text may be the reason.
      this.log(`O diálogo não foi exibido: ${(falha as Error).message}`, 'error');
      responder(perguntarNoNavegador(dialogo)?.handler);
    } finally {
      // Left behind, it would keep Enter from whoever types.
      liberarTeclas();
    }
  }

  /** A dialog that goes can still be pressed: the first answer counts. */
  private umaResposta() {
    let respondido = false;
    return (acao?: () => void) => {
      if (!respondido) {
        respondido = true;
        this.zona.run(() => acao?.());
      }
    };
  }

  private botao({ text, cssClass, role, handler }: BotaoDialogo, responder: (acao?: () => void) => void) {
    return {
      text,
      role,
      cssClass,
      htmlAttributes: text ? undefined : { 'aria-label': 'Fechar' },
      // Whatever the action returns, the dialog closes.
      handler: () => responder(handler),
    };
  }

  private mostrarToast(opcoes: ToastOptions, fecharAoMudarPagina = false): ToastNaTela {
    const criado = this.criarToast(opcoes).catch((falha: Error) => {
      this.log(`O aviso não foi exibido: ${falha.message}`, 'error');
      // The lost connection has a page of its own.
      if (navigator.onLine) {
        window.alert(semMarcacao(String(opcoes.message)));
      }
      return undefined;
    });
    const dispensar = async () => void (await (await criado)?.dismiss());
    const descartado = criado.then(async (toast) => {
      const mudanca = fecharAoMudarPagina ? this.navegador.mudou.subscribe(dispensar) : undefined;
      const fim = await toast?.onDidDismiss();
      mudanca?.unsubscribe();
      return fim?.role;
    });
    return { exibido: criado.then((toast) => toast?.present()), descartado, dispensar };
  }

  private async criarToast(opcoes: ToastOptions): Promise<HTMLIonToastElement> {
    await this.lendoEntrega;
    const { ToastController } = await import('@ionic/angular/toast-controller');
    return this.injetor.get(ToastController).create({
      ...opcoes,
      positionAnchor: opcoes.position === 'bottom' ? rodape() : undefined,
      cssClass: opcoes.position,
      // It goes after seconds, and most tell of a failure: a screen reader says it at once.
      htmlAttributes: { role: 'alert' },
    });
  }
}

/** For the browser's own boxes. */
const semMarcacao = (mensagem: string): string =>
  new DOMParser().parseFromString(mensagem.replace(/<br[^>]*>/g, '\n'), 'text/html').body.textContent.trim();

/** Asks in the browser's own box, which has one answer or two. */
function perguntarNoNavegador({ title, message, buttons: [sim, ...outros] }: OpcoesDialogo): BotaoDialogo | undefined {
  const texto = `${title}\n\n${semMarcacao(message)}`;
  if (outros.length === 0) {
    window.alert(texto);
    return sim;
  }
  const pergunta = texto.endsWith('?') ? texto : `${texto}\n\n${sim.text}?`;
  return window.confirm(pergunta) ? sim : outros.find(({ role }) => role === 'cancel');
}

/** A press that comes as the dialog appears was meant for the page. Gives what ends this. */
function ignorarToquesAoLado(alerta: HTMLIonAlertElement): () => void {
  const ignorar = (toque: Event) => toque.stopPropagation();
  alerta.addEventListener('ionBackdropTap', ignorar, true);
  return () => alerta.removeEventListener('ionBackdropTap', ignorar, true);
}

/**
 * At the bottom of a page toasts stand above its buttons: a long text would keep them covered for seconds. In a low window the buttons
 * scroll with the page, and may lie below its edge.
 */
const rodape = (): HTMLElement | undefined => {
  const barras = [...document.querySelectorAll<HTMLElement>('ion-footer, ion-fab.list-actions')].filter(
    (barra) => barra.offsetParent && barra.getBoundingClientRect().top < window.innerHeight,
  );
  return barras.find((barra) => barra.matches('.list-actions')) ?? barras.at(-1);
};

/** 20 characters take a second and a half to read. */
const tempoDeLeitura = (mensagem: string): number => (mensagem ? (mensagem.length / 20) * 1500 : 3000);
