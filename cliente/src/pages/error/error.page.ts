import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';

import { BarraServicosComponent } from '@components/barra-servicos/barra-servicos.component';
import { Creditos } from '@components/copyright/creditos';
import { alertCircle, cloudDoneOutline, cloudOfflineOutline, informationCircle } from '@components/icones/icones-inicio';
import { Plataforma } from '@services/ambiente/plataforma';
import { abertoPorPortal } from '@services/ambiente/portal';
import { ServicosSemSenhaService } from '@services/conversa/servicos-sem-senha.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { RecomecoService } from '@services/fluxo/recomeco.service';
import { SaidaApp } from '@services/fluxo/saida-app';
import { perguntarSaida } from '@services/formulario/perguntar-saida';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { OnlineOfflineDetectionService } from '@services/rede/online-offline-detection.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { sanearMarcacao } from '@services/texto/marcacao';

const SEM_SERVIDOR = 'Não foi possível comunicar com o servidor. Por favor, tente novamente mais tarde.';
const AINDA_DESCONECTADO = 'Você ainda está desconectado. Pressione mais uma vez para finalizar.';

/** What the client shows when it cannot go on, and the way back from there. What it shows is settled when it opens. */
@Component({
  selector: 'page-error',
  imports: [BarraServicosComponent, IonButton, IonContent, IonFooter, IonHeader, IonIcon, IonTitle, IonToolbar],
  templateUrl: './error.page.html',
  styles: `
    .empty {
      min-height: 75%;
      align-content: center;
    }
    .links {
      display: flex;
      gap: var(--q-3);
    }
    ion-title button {
      min-height: var(--q-touch);
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
    }
  `,
})
export class ErrorPage implements CicloPagina {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly rede = inject(OnlineOfflineDetectionService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly saida = inject(SaidaApp);
  protected readonly recomeco = inject(RecomecoService);
  private readonly creditos = inject(Creditos);
  /** The next press leaves the app, while the taxpayer can read so. */
  private avisado = false;

  readonly mobile = inject(Plataforma).is('mobile');
  readonly isErroAcesso = this.parametros.get<boolean>('mostraErroAcesso') ?? false;
  readonly mensagemDeErro = this.parametros.get<string>('mensagem') ?? SEM_SERVIDOR;
  readonly mensagemAcesso = sanearMarcacao(this.mensagemDeErro);
  readonly links = this.parametros.get<{ texto: string; endereco: string }[]>('links') ?? [];
  readonly isIvex = this.autenticacao.isIVEX();

  private readonly mensagens = inject(ProcessamentoSemExercicioRestService).mensagens;
  private readonly servicosSemSenha = inject(ServicosSemSenhaService);
  /** They lead to the login page: what was open when the connection was lost waits below this one. */
  private readonly entrou = Boolean(this.autenticacao.tokenSessao);
  /** Known once the client has started. All of them need a connection. */
  readonly servicos = computed(() => (this.online() && !this.entrou ? this.servicosSemSenha.listar(this.mensagens()) : []));

  readonly online = computed(() => this.rede.isOnline !== false);
  readonly onlineAoAbrir = this.online();
  readonly mensagemSemConexao = computed(() => {
    if (this.online()) {
      return 'A Conexão foi restabelecida!';
    }
    return this.mobile
      ? 'Seu dispositivo não está conectado. Aguardando conexão...'
      : 'O computador perdeu a conexão com a internet. Aguardando conexão...';
  });

  constructor() {
    addIcons({ alertCircle, cloudDoneOutline, cloudOfflineOutline, informationCircle });
  }

  /** Back to where the connection was lost. */
  async retornarAposOffline(): Promise<void> {
    if (!this.autenticacao.tokenSessao) {
      await this.recomeco.tentar();
    } else if (!(await this.pilha.pop({ semPerguntar: true }))) {
      // A portal has no login page to go back to.
      if (abertoPorPortal()) {
        location.reload();
      } else {
        await this.pilha.setRoot('LoginPage', {}, { semPerguntar: true });
      }
    }
  }

  /** Only presses of a phone's back button get here: the start replaces the page without asking. */
  async podeSair(): Promise<boolean> {
    if (this.online() || !this.mobile) {
      return true;
    }
    if (!this.avisado) {
      this.avisado = true;
      const aviso = this.notificacao.exibirAlertaRapido(AINDA_DESCONECTADO, { fecharAoMudarPagina: true, duracao: 4000 });
      void aviso.onDescartado.then(() => (this.avisado = false));
      return false;
    }
    // What was open when the connection was lost waits below this page, and goes with the app.
    if ((await this.pilha.possuiDigitado()) && !(await perguntarSaida(this.notificacao))) {
      return false;
    }
    void this.saida.sair();
    return true;
  }

  showCopyright(): void {
    void this.creditos.abrir();
  }

  voltar(): void {
    this.saida.avisar(this.online() ? undefined : AINDA_DESCONECTADO);
  }
}
