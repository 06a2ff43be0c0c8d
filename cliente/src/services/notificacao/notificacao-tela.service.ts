import { inject, Injectable, Injector, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { ToastOptions } from '@ionic/core';

import { Navegador } from '@services/navegacao/navegador';
import { LoggerFactory } from '@services/registro/logger-factory';
import { escaparMarcacao, sanearMarcacao } from '@services/texto/marcacao';

import { BotaoDialogo, OpcoesAvisoSair, OpcoesDialogo, ResultadoNotificacao } from './dialogo';
import { NotificacaoService, PosicaoAlerta } from './notificacao.service';

interface ToastNaTela {
  exibido: Promise<void>;
  descartado: Promise<string | undefined>;
  dispensar: () => Promise<void>;
}

/** Shows toasts and dialogs in the look of the client. Their code is fetched on first use. */
@Injectable({ providedIn: 'root' })
export class NotificacaoTelaService extends NotificacaoService {
  private readonly injetor = inject(Injector);
  private readonly navegador = inject(Navegador);
  private readonly plataforma = inject(Platform);
  private readonly zona = inject(NgZone);
  private readonly log = LoggerFactory('NotificacaoTelaService');
  private avisoSair?: ToastNaTela;

  override exibirAlertaRapido(
    mensagem: string,
    botaoFechar = false,
    textoBotao = 'OK',
    fecharAoMudarPagina = false,
    duracao?: number,
    cssClass?: string,
    posicao?: PosicaoAlerta,
  ): ResultadoNotificacao {
    const toast = this.mostrarToast(
      {
        message: escaparMarcacao(mensagem),
        duration: duracao || tempoDeLeitura(mensagem),
        position: posicao ?? (this.plataforma.is('desktop') ? 'middle' : 'bottom'),
        cssClass,
        buttons: botaoFechar ? [{ text: textoBotao, role: 'close' }] : [],
      },
      fecharAoMudarPagina,
    );
    return { conteudo: { mensagem }, onExibido: toast.exibido, onDescartado: toast.descartado };
  }

  override exibirMensagem(mensagem: string, titulo = ''): ResultadoNotificacao {
    const { onDescartado } = this.exibirCaixaMensagem({
      title: titulo || 'Informação',
      message: mensagem,
      buttons: [{ text: 'OK', cssClass: 'primary' }],
    });
    return { conteudo: { mensagem }, onDescartado };
  }

  override exibirCaixaMensagem(dialogo: OpcoesDialogo): ResultadoNotificacao {
    return { conteudo: { mensagem: '' }, onDescartado: this.mostrarDialogo(dialogo) };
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

  private async mostrarDialogo(dialogo: OpcoesDialogo): Promise<undefined> {
    try {
      const { AlertController } = await import('@ionic/angular/alert-controller');
      const alerta = await this.injetor.get(AlertController).create({
        header: dialogo.title,
        message: sanearMarcacao(dialogo.message),
        cssClass: dialogo.cssClass,
        buttons: dialogo.buttons.map((botao) => this.botao(botao)),
      });
      await alerta.present();
      await alerta.onDidDismiss();
    } catch (falha) {
      // Without a connection the dialog's code may be missing, and its text may be the reason.
      this.log(`O diálogo não foi exibido: ${(falha as Error).message}`, 'error');
      super.exibirMensagem(dialogo.message.replace(/<[^>]*>/g, ' '), dialogo.title);
    }
  }

  private botao({ text, cssClass, role, handler }: BotaoDialogo) {
    return {
      text,
      role,
      cssClass,
      htmlAttributes: text ? undefined : { 'aria-label': 'Fechar' },
      // Whatever the action returns, the dialog closes.
      handler: () => void this.zona.run(() => handler?.()),
    };
  }

  private mostrarToast(opcoes: ToastOptions, fecharAoMudarPagina: boolean): ToastNaTela {
    const criado = import('@ionic/angular/toast-controller').then(({ ToastController }) =>
      this.injetor
        .get(ToastController)
        .create({ ...opcoes, positionAnchor: opcoes.position === 'bottom' ? rodape() : undefined }),
    );
    const dispensar = async () => void (await (await criado).dismiss());
    const descartado = criado.then(async (toast) => {
      const mudanca = fecharAoMudarPagina ? this.navegador.mudou.subscribe(dispensar) : undefined;
      const { role } = await toast.onDidDismiss();
      mudanca?.unsubscribe();
      return role;
    });
    return { exibido: criado.then((toast) => toast.present()), descartado, dispensar };
  }
}

/** At the bottom of a page toasts stand above its buttons: a long text would keep them covered for seconds. */
const rodape = () => [...document.querySelectorAll<HTMLElement>('ion-footer')].findLast(({ offsetParent }) => offsetParent);

/** 20 characters take a second and a half to read. */
const tempoDeLeitura = (mensagem: string): number => (mensagem ? (mensagem.length / 20) * 1500 : 3000);
