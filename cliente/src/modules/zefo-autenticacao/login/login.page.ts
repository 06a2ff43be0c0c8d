/*
 * Shows the welcome text, the services open without a password and the ways to log in. Texts and
 * services are computed from the messages of ProcessamentoSemExercicioRestService, so they follow
 * when these change. The page parameter "retomada" alters its behaviour: services are hidden and
 * an existing session is left alone on entering. Login and closing are delegated to LoginHelper,
 * each after an awaited check that can stop it.
 */
import { AsyncPipe, NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';

import { BarraServicosComponent } from '@components/barra-servicos/barra-servicos.component';
import { Creditos } from '@components/copyright/creditos';
import { ThrottleClickDirective } from '@components/entrada/throttle-click.directive';
import { informationCircleOutline } from '@components/icones/icones-inicio';
import { isDesenvolvimento } from '@services/ambiente/ambiente';
import { Plataforma } from '@services/ambiente/plataforma';
import { abertoPorPortal } from '@services/ambiente/portal';
import { telaLarga } from '@services/ambiente/tela-celular';
import { ServicosSemSenhaService } from '@services/conversa/servicos-sem-senha.service';
import { ArmazenamentoLiberadoService } from '@services/dispositivo/armazenamento-liberado.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { LoginHelper } from '@services/fluxo/login-helper';
import { SaidaApp } from '@services/fluxo/saida-app';
import { perguntarSaida } from '@services/formulario/perguntar-saida';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { sanearMarcacao } from '@services/texto/marcacao';

/**
 * Stands in when the messages hold no welcome text, so that the page still has a heading.
 */
const SEM_TEXTO = '<h1>Quadrante</h1>';

/** Entry page: the taxpayer logs in with the identity provider. */
@Component({
  selector: 'page-login',
  imports: [
    BarraServicosComponent,
    AsyncPipe,
    ThrottleClickDirective,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    NgComponentOutlet,
    NgTemplateOutlet,
  ],
  templateUrl: './login.page.html',
  styles: `
    .texto {
      display: contents;
    }
    .brand {
      font-size: var(--q-text-lg);
    }
  `,
  host: { class: 'page-login' },
})
export class LoginPage implements CicloPagina {
  private readonly plataforma = inject(Plataforma);
  private readonly servicos = inject(ServicosSemSenhaService);
  private readonly loginHelper = inject(LoginHelper);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly armazenamento = inject(ArmazenamentoLiberadoService);
  private readonly saida = inject(SaidaApp);
  private readonly creditos = inject(Creditos);
  private readonly notificacao = inject(NotificacaoService);

  /**
   * Declared before comServicos, since field initialisers run from top to bottom and that one
   * reads it.
   */
  readonly mobile = this.plataforma.is('mobile');
  /** Something typed waits below, for its taxpayer's next login. */
  private readonly retomada = Boolean(inject(ParametrosPagina).get('retomada'));
  /** They would take away what waits. */
  readonly comServicos = this.mobile && !this.retomada;
  readonly nativo = this.plataforma.is('nativo');
  /** Development builds let anyone in; the comparison keeps the way in out of production builds. */
  readonly entradaDesenvolvimento =
    AMBIENTE !== 'production' && isDesenvolvimento()
      ? import('./entrada-desenvolvimento.component').then(
          ({ EntradaDesenvolvimentoComponent }) => EntradaDesenvolvimentoComponent,
        )
      : null;
  readonly larga = telaLarga();

  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  /**
   * The first platform that matches picks the key: "intro-message-android" or "intro-message-ios"
   * on a phone, plain "intro-message" elsewhere. While mensagens() is falsy, that value is
   * returned instead of any markup, so the fallback heading does not show before there are
   * messages. Because of "??", an empty text counts as a text and does not bring the fallback.
   */
  readonly msgBoasVindas = computed(() => {
    const sistema = (['android', 'ios'] as const).find((nome) => this.plataforma.is(nome));
    const texto = this.textos.texto('login', `intro-message${sistema ? `-${sistema}` : ''}`);
    // Whatever is shown passes through sanearMarcacao, the fallback included; a change here should
    // keep that step around both.
    return this.textos.mensagens() && sanearMarcacao(texto ?? SEM_TEXTO);
  });

  readonly servicosSemSenha = computed(() => this.servicos.listar(this.textos.mensagens()));
  /**
   * At most two services reach the login page; a shorter list is taken as it is. The full one
   * remains in servicosSemSenha.
   */
  readonly servicosTelaLogin = computed(() => this.servicosSemSenha().slice(0, 2));

  constructor() {
    // Registers the icon with ionicons, so that the template can refer to it by name.
    addIcons({ informationCircleOutline });
  }

  /** The portals bring a session of their own. */
  podeEntrar(): boolean {
    // In the native shell login is open at once and the portal is not even asked about; in a
    // browser it depends on abertoPorPortal.
    return this.nativo || !abertoPorPortal();
  }

  /** Who sees this page takes himself for logged out, whatever led to it: a reload, a closed window that the browser brought back. */
  ionViewDidEnter(): void {
    // Ionic calls this at every entry, not just the first, so a session is also ended when the
    // user comes back to the page. The two guards spare a session that must survive: one belonging
    // to a login under way, which could otherwise be cut off, and one present while something
    // typed is waiting.
    if (!this.retomada && !this.loginHelper.entrando && this.autenticacao.tokenSessao) {
      void this.autenticacao.finalizarSessao();
    }
  }

  async logar(): Promise<void> {
    // The login starts only if the storage check resolves to true; otherwise the click ends here
    // and the page stays as it is.
    if (await this.armazenamento.conferir()) {
      this.loginHelper.logarComSelon();
    }
  }

  showCopyright(): void {
    void this.creditos.abrir();
  }

  /** Below waits what somebody typed: only his login leads there. */
  async cancel(): Promise<void> {
    // The question comes first because encerrar must not run on a mere click: a refusal leaves
    // both the page and the waiting input untouched.
    if (await perguntarSaida(this.notificacao)) {
      await this.loginHelper.encerrar();
    }
  }

  /** The phone's back button. */
  voltar(): void {
    // The press does not move the page stack from here; SaidaApp alone decides what follows.
    this.saida.avisar();
  }
}
