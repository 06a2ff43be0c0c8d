/*
 * Takes the answer to a captcha and uses it in one of two ways, chosen by the page parameter
 * "acao": to open the chat, or to log in with the CPF and birth date received as parameters. The
 * current captcha sits in a signal shared by the template and the requests, so each answer travels
 * with the token of its own picture. Success replaces the page stack; failures meet in one
 * handler, which either fetches a new picture or leaves the page.
 */
import { AfterViewInit, Component, inject, signal } from '@angular/core';
import { IonButton, IonContent } from '@ionic/angular';
import { Platform } from '@ionic/angular/platform';
import { Subscription } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { telaCelular } from '@services/ambiente/tela-celular';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { Captcha } from '@services/sessao/autenticacao-rest.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { CaptchaComponent } from './captcha.component';

/**
 * Keeps the digits alone: "123.456.789-09" becomes "12345678909".
 */
const digitos = (texto: string) => texto.replace(/\D/g, '');

/** Who logs in by CPF and birth date, as he typed them. */
interface DadosLogin {
  cpf: string;
  dataNascimentoTitular: string;
}

/** Asks for proof of being a person before the assistant opens, or before a login by CPF and birth date. */
@Component({
  selector: 'page-captcha',
  imports: [CabecalhoComponent, CaptchaComponent, IonButton, IonContent],
  template: `
    @if (celular()) {
      <zefo-cabecalho titulo="Quadrante" [voltar]="cancelar" />
    }
    <ion-content>
      <div class="stack">
        <p>Selecione os caracteres na mesma ordem em que eles aparecem na imagem abaixo.</p>
        <app-captcha [captcha]="captcha()" (atualizou)="atualizarCaptcha()" (completou)="responder($event)" />
        @if (!paraConversa) {
          <p class="quiet">Com uma conta Selon você entra sem esta imagem.</p>
        }
        <ion-button fill="outline" (click)="cancelar()">Cancelar</ion-button>
      </div>
    </ion-content>
  `,
  styles: `
    .stack {
      max-width: 400px;
    }
  `,
})
export class CaptchaPage implements CicloPagina, AfterViewInit {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  /**
   * The subscription lives only while the page is in view: made on entering, dropped on leaving.
   */
  private readonly botaoVoltar = inject(Platform).backButton;
  private voltarAparelho?: Subscription;
  protected readonly paraConversa = this.parametros.get('acao') === 'chatbot';

  readonly celular = telaCelular();
  /**
   * Whoever opens this page must pass "captcha"; the assertion does not check it, and the first
   * rendering already reads it.
   */
  readonly captcha = signal(this.parametros.get<Captcha>('captcha')!);

  /**
   * A captcha that arrives disabled needs no answer, so the page goes straight on. Angular calls
   * this once per page, which is why the disabling done later in handleError starts no login.
   */
  ngAfterViewInit(): void {
    if (!this.captcha().desabilitado) {
      return;
    }
    if (this.paraConversa) {
      void this.pilha.setRoot('ChatPage');
    } else {
      this.autenticar('');
    }
  }

  ionViewDidEnter(): void {
    // Ionic runs the handler with the highest priority: 10 comes before the default navigation (0)
    // and after open overlays (100). While the loading indicator is visible the press is
    // swallowed, so a running request is not abandoned halfway.
    this.voltarAparelho = this.botaoVoltar.subscribeWithPriority(10, () => {
      if (!this.carregando.visivel) {
        this.cancelar();
      }
    });
  }

  ionViewWillLeave(): void {
    // Without this the handler would go on catching the back button on the pages that follow.
    this.voltarAparelho?.unsubscribe();
  }

  /**
   * An arrow property, because the header receives the function itself as a value and must call it
   * with this page as "this".
   */
  readonly cancelar = (): void => {
    void this.pilha.setRoot('LoginPage');
  };

  responder(resposta: string): void {
    if (this.paraConversa) {
      this.validarCaptcha(resposta);
    } else {
      this.autenticar(resposta);
    }
  }

  /**
   * The new object also makes the captcha component drop its presses.
   */
  atualizarCaptcha(exibirLoading = true): void {
    const pedido = this.autenticacao.obterCaptcha();
    (exibirLoading ? pedido.pipe(this.carregando.durante()) : pedido).subscribe({
      next: (captcha) => this.captcha.set(captcha),
      error: (falha) => this.handleError(falha),
    });
  }

  private validarCaptcha(resposta: string): void {
    this.autenticacao
      .validarCaptcha(resposta, this.captcha().token)
      .pipe(this.carregando.durante())
      .subscribe({
        next: () => void this.pilha.setRoot('ChatPage'),
        error: (falha) => this.handleError(falha),
      });
  }

  private autenticar(resposta: string): void {
    // Both checks throw rather than alert: they guard what the calling page must supply, not what
    // the user typed. They come before the request, so nothing is sent with a blank CPF or token.
    const dados = this.parametros.get<DadosLogin>('data');
    if (!dados?.cpf) {
      throw new Error('Erro ao passar parâmetros de login para CaptchaPage');
    }
    const { token } = this.captcha();
    if (!token) {
      throw new Error('Erro ao carregar dados do CAPTCHA para autenticação');
    }
    const cpf = digitos(dados.cpf);
    const anterior = this.autenticacao.tokenSessao;
    if (anterior && anterior.sub !== cpf && anterior.dataNascimento !== dados.dataNascimentoTitular) {
      void this.autenticacao.finalizarSessao();
    }
    this.autenticacao
      .autenticarCpfDataNascimento(cpf, digitos(dados.dataNascimentoTitular), resposta, token)
      .pipe(this.carregando.durante())
      .subscribe({ next: (sessao) => this.irProximaPagina(sessao), error: (falha) => this.handleError(falha) });
  }

  private irProximaPagina(tokenSessao: TokenSessao): void {
    if (tokenSessao.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES)) {
      void this.pilha.setRoot('ExtratoPage', { tokenSessao });
    }
  }

  /** A wrong answer gets a new picture; nothing else can be mended here. */
  private handleError(falha: unknown): void {
    // A failure for which falhaAvisada answers true gets no alert here.
    if (!falhaAvisada(falha)) {
      this.notificacao.exibirAlertaRapido(textoFalha(falha));
    }
    // Only an AppError tied to the "captcha" field keeps the page open. Any other failure,
    // including one met while fetching a picture, closes it.
    if (falha instanceof AppError && falha.field === 'captcha') {
      // The old picture takes no other answer, not even after "Limpar".
      this.captcha.update((captcha) => ({ ...captcha, desabilitado: true }));
      // Fetched without the loading indicator; meanwhile the disabled captcha keeps both the
      // letter keys and the picture button closed until the new one replaces it.
      this.atualizarCaptcha(false);
    } else {
      void this.pilha.pop();
    }
  }
}
