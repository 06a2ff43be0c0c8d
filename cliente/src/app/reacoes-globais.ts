import { inject, Injectable } from '@angular/core';
import { throttleTime } from 'rxjs';

import { isPortalIvex, isPortalWeb } from '@services/ambiente/portal';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { LoginHelper } from '@services/fluxo/login-helper';
import { perguntarSaida } from '@services/formulario/perguntar-saida';
import { Navegador } from '@services/navegacao/navegador';
import { OpcoesNavegacao } from '@services/navegacao/pilha';
import { AlertFactory, COBRE } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { Teclado } from '@services/notificacao/teclado.service';
import { OnlineOfflineDetectionService } from '@services/rede/online-offline-detection.service';
import { RestErrorHandler } from '@services/rest/rest-error-handler';
import { recusaExplicada } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ModoAcesso } from '@services/sessao/niveis';

/** Milliseconds in which requests that were sent together fail. A later one was asked for by somebody who waits for its outcome. */
const JUNTAS = 1000;

const EXPIROU = 'Sua sessão expirou!';
const NAO_ENTREGUE = 'Sua declaração não foi entregue';

/** What the whole client does about an expired session, an unavailable service and a lost connection, whoever meets them. */
@Injectable({ providedIn: 'root' })
export class ReacoesGlobais {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly loginHelper = inject(LoginHelper);
  private readonly navegador = inject(Navegador);
  private readonly workflow = inject(AppWorkflowService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly falhas = inject(RestErrorHandler).knonwErrors;
  private readonly rede = inject(OnlineOfflineDetectionService);
  private readonly teclado = inject(Teclado);
  /** Requests run side by side: the first refusal asks for all of them. */
  private perguntando = false;

  iniciar(): void {
    this.falhas.Unauthorized.subscribe((texto) => void this.sessaoExpirada(texto));
    this.falhas.ServiceUnavailable.pipe(throttleTime(JUNTAS)).subscribe(() => this.servicoIndisponivel());
    this.rede.onDisconnect.subscribe(() => void this.conexaoPerdida());
  }

  private servicoIndisponivel(): void {
    this.notificacao.exibirAlertaRapido('Serviço indisponível no momento. Tente novamente mais tarde!');
  }

  private async sessaoExpirada(texto?: string): Promise<void> {
    if (this.perguntando || recusaExplicada(texto) || !this.sessao.temToken()) {
      return;
    }
    this.perguntando = true;
    this.sessao.marcarExpirada();
    const { entregando } = this.notificacao;
    try {
      const portal = this.portal();
      if (!portal && (await this.navegador.raiz.ativa())?.nome === 'LoginPage') {
        await this.autenticacao.finalizarSessao();
      } else {
        await (portal ? this.voltarAoPortal(portal, entregando) : this.oferecerLogin(entregando));
      }
    } finally {
      this.perguntando = false;
    }
  }

  private portal(): string | undefined {
    const modo = this.autenticacao.tokenSessao?.modoAcesso;
    if (modo === ModoAcesso.IVEX || isPortalIvex()) {
      return 'Portal IVEX';
    }
    return modo === ModoAcesso.WEB || isPortalWeb() ? 'Portal QAB' : undefined;
  }

  private async voltarAoPortal(portal: string, entregando: boolean): Promise<void> {
    if (this.notificacao.lendoEntrega) {
      // The window closes with the receipt.
      return;
    }
    // Its window closes: nothing waits there for the next login.
    const perdido = (await this.navegador.raiz.possuiDigitado()) ? 'O que você digitou nesta tela não foi salvo. ' : '';
    const naoFeito = entregando ? `${NAO_ENTREGUE}. ` : '';
    const texto = `${naoFeito}${perdido}Você será direcionado ao ${portal} para se autenticar novamente, e esta janela será fechada.`;
    // What was typed for nothing can still be copied.
    await this.notificacao.exibirMensagem(texto, EXPIROU, perdido ? '' : COBRE).onDescartado;
    void this.workflow.sairDoPortal();
  }

  /** Who doesn't log in leaves the declaration. What he typed there stays on the screen, unless he lets go of it. */
  private async oferecerLogin(entregando: boolean): Promise<void> {
    // After the login nothing on the page tells that the press was in vain.
    const [titulo, texto] = entregando
      ? [NAO_ENTREGUE, `${EXPIROU} Realize o login novamente, e depois pressione "Entregar Declaração" de novo.`]
      : [EXPIROU, 'Realize o login novamente, para ter os dados atualizados'];
    const cobre = this.notificacao.lendoEntrega ? '' : COBRE;
    const logar = await this.notificacao.perguntar((sim, nao) =>
      AlertFactory.confirmacao(titulo, texto, sim, nao, 'Logar', 'Cancelar', cobre),
    );
    if (logar) {
      this.loginHelper.logarComSelon();
    } else if (logar === false) {
      const digitado = await this.navegador.raiz.possuiDigitado();
      if (!digitado || (await perguntarSaida(this.notificacao, undefined, '', cobre))) {
        await this.loginHelper.encerrar();
      }
    }
  }

  /**
   * Figures need no connection, and would be cut by a page that takes the keyboard. Its turn may also come only after a page that was still
   * loading: by then the connection may be back.
   */
  private async conexaoPerdida(): Promise<void> {
    await this.teclado.livre();
    const se: OpcoesNavegacao['se'] = (ativa) => this.rede.isOnline === false && ativa?.nome !== 'ErrorPage';
    await this.navegador.raiz.push('ErrorPage', {}, { se });
  }
}
