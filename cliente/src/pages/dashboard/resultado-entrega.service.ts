import { inject, Injectable, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, merge, Observable } from 'rxjs';

import { Caixas } from '@components/button-trigger/caixas';
import { TransmitidaErroComponent } from '@components/transmitida/transmitida-erro.component';
import { TransmitidaSucessoComponent } from '@components/transmitida/transmitida-sucesso.component';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { focar, manterFoco } from '@services/navegacao/foco-pagina';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';

/** Tells what became of a delivery. Its boxes come with the dashboard: the connection may go together with the declaration. */
@Injectable()
export class ResultadoEntrega {
  private readonly janelas = inject(Caixas).modal;
  private readonly fluxo = inject(AppWorkflowService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly notificador = inject(NotificadorErrosValidacaoService);
  private readonly storage = inject(AutenticacaoStorage);
  private aberta?: HTMLIonModalElement;

  constructor() {
    const { eventoFecharDeclaracaoTransmitida, eventoErroTransmissao } = this.notificacao;
    eventoFecharDeclaracaoTransmitida.pipe(takeUntilDestroyed()).subscribe((retorno) => void this.concluir(retorno));
    eventoErroTransmissao.pipe(takeUntilDestroyed()).subscribe((mensagem) => void this.recusar(mensagem));
  }

  /** Where pendências stand against the delivery, the box leads to them. */
  private async recusar(mensagem: string): Promise<void> {
    await this.exibir(TransmitidaErroComponent, { mensagem });
    if (this.notificador.possuiPendencias()) {
      this.notificacao.abrirPagina.next('pendencias');
    }
  }

  /** The delivered declaration closes below the box. In a portal its window closes after it. */
  private async concluir(retorno: unknown): Promise<void> {
    const lida = this.exibir(TransmitidaSucessoComponent, { retorno });
    this.notificacao.lendoEntrega = lida.catch(() => undefined).finally(() => (this.notificacao.lendoEntrega = undefined));
    await this.fluxo.fecharDashboard(true);
    await lida;
    await this.fluxo.fecharPaginaAoFecharAlerta();
  }

  /** Resolves when the box has been closed. */
  private async exibir(component: Type<unknown>, componentProps: Record<string, unknown>): Promise<void> {
    const janela = await this.janelas.create({
      component,
      componentProps,
      cssClass: 'delivered',
      htmlAttributes: { 'aria-label': 'Entrega da declaração' },
    });
    // The back button closes the box, a tap beside it does not.
    janela.addEventListener('ionBackdropTap', (toque) => toque.stopPropagation(), true);
    // What was said before the outcome was known holds no more.
    await this.aberta?.dismiss();
    this.aberta = janela;
    const fechar = this.deOutro().subscribe(async () => {
      // The question that ended the session is just leaving: of two boxes that go together neither gives the page back to screen readers.
      await document.querySelector('ion-alert')?.onDidDismiss();
      await janela.dismiss();
    });
    await janela.present();
    // A screen reader says of the box only its name. The heading is described by all that follows.
    focar(janela.querySelector('h1'), { preventScroll: true });
    await janela.onDidDismiss();
    fechar.unsubscribe();
    manterFoco();
  }

  /** Its taxpayer has logged out, or somebody else has logged in: it would stand over the other's statement. */
  private deOutro(): Observable<void> {
    const { limpeza, abertura } = this.storage;
    const dono = this.storage.getTokenSessao()?.sub;
    return merge(limpeza, abertura.pipe(filter(() => this.storage.getTokenSessao()?.sub !== dono)));
  }
}
