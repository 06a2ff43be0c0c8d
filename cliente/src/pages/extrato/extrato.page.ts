/*
 * Shows the logged-in taxpayer's declarations together with his profile, the services and the
 * guidance. Entering the page sets the work going: ionViewWillEnter signals entrada, takes the
 * current session into tokenSessao and starts a load. The name, CPF and initials are computed from
 * that signal, so they follow a change of profile by themselves. The list has two sources, the
 * load in carregarDeclaracoes and the answers that come through deVolta. They share carga, through
 * which an answer from deVolta or a new load ends the load still running.
 */
import { Component, computed, DestroyRef, effect, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonHeader, IonIcon, IonTitle, IonToolbar } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { caretDown, checkmarkCircle, cloudOfflineOutline, informationCircle, powerOutline, warning } from 'ionicons/icons';
import { catchError, defer, EMPTY, exhaustMap, from, Subject, Subscription } from 'rxjs';

import { RodapeComponent } from '@components/rodape/rodape.component';
import { Plataforma } from '@services/ambiente/plataforma';
import { abertoPorPortal } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { bloqueada, DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { deVolta } from '@services/extrato/de-volta';
import { ExtratoHelper } from '@services/extrato/extrato-helper';
import { ProcessamentoNotificacaoService } from '@services/extrato/processamento-notificacao.service';
import { ProvaAusente } from '@services/extrato/prova-ausente.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { LoginHelper } from '@services/fluxo/login-helper';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ModoAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { representaOutro } from '@services/sessao/token-sessao';
import { formatarCpf } from '@services/texto/cpf';

import { iniciaisDe, nomeFormatado } from './nome-formatado';
import { OrientacoesComponent } from './orientacoes.component';
import { ServicosComponent } from './servicos.component';

/** The taxpayer's home after the login: his declarations of the last years with their situation. */
@Component({
  selector: 'page-extrato',
  imports: [
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    OrientacoesComponent,
    RodapeComponent,
    ServicosComponent,
  ],
  providers: [ExtratoHelper],
  templateUrl: './extrato.page.html',
  styleUrl: './extrato.page.css',
})
export class ExtratoPage implements CicloPagina, OnInit {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly prova = inject(ProvaAusente);
  private readonly notificacao = inject(NotificacaoService);
  private readonly avisosProcessamento = inject(ProcessamentoNotificacaoService);
  private readonly analytics = inject(AnalyticsService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly destruicao = inject(DestroyRef);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly loginHelper = inject(LoginHelper);
  private readonly pilha = inject(Pilha);
  private readonly parametros = inject(ParametrosPagina);
  protected readonly extratoHelper = inject(ExtratoHelper);
  protected readonly celular = telaCelular();
  /** A phone has a back button of its own. */
  protected readonly exibeBotaoFechar = inject(Plataforma).is('core');

  /**
   * Emits once per entry and feeds both links and deVolta. It has to be declared above links,
   * whose initializer already pipes from it, because class fields are initialised in order.
   */
  private readonly entrada = new Subject<void>();
  /** Ends when a newer request has been answered: its own late failure would empty the page. */
  private carga?: Subscription;
  /** Read again on every entry: the taxpayer may have taken another profile meanwhile. */
  readonly tokenSessao = signal(this.autenticacao.tokenSessao);
  readonly nome = computed(() => this.tokenSessao()?.nome ?? '');
  readonly nomeFormatado = computed(() => nomeFormatado(this.nome()));
  readonly cpfFormatado = computed(() => formatarCpf(this.tokenSessao()?.sub ?? ''));
  readonly iniciais = computed(() => iniciaisDe(this.nome()));
  readonly fotoPerfil = signal<string | null>(null);

  readonly declaracoesExtrato = signal<DeclaracaoExtrato[]>([]);
  readonly declaracoesError = signal(false);

  /**
   * An entry during a running request for the links starts no second one, since exhaustMap ignores
   * it. The error is caught inside the inner stream: caught outside, the first failure would end
   * the subscription to entrada, and later visits could not ask again.
   */
  private readonly textos = inject(ProcessamentoComExercicioRestService);
  // Without them the statement is still there, and the next visit asks again.
  private readonly links = toSignal(
    this.entrada.pipe(exhaustMap(() => this.textos.obter('links').pipe(catchError(() => EMPTY)))),
  );
  readonly servicos = computed(() => this.links()?.servicos ?? []);
  /**
   * Codes are compared as numbers, because as text "10" would come before "9". toSorted and the
   * spread build new objects, so the answer held by links keeps its own order.
   */
  readonly orientacoes = computed(() =>
    (this.links()?.orientacoes ?? []).map((grupo) => ({
      ...grupo,
      itens: grupo.itens.toSorted((a, b) => Number(a.codigo) - Number(b.codigo)),
    })),
  );

  constructor() {
    addIcons({ caretDown, checkmarkCircle, cloudOfflineOutline, informationCircle, powerOutline, warning });
    // Deadlines that come after the exercise's page has opened push its buttons away from under the finger.
    effect(() => this.declaracoesExtrato().forEach(({ exercicio }) => this.textos.adiantar('datas', exercicio)));
    deVolta(this, this.entrada, () => this.extrato.obterTodas(this.tokenSessao()!, { conferida: true })).subscribe(
      (declaracoes) => {
        // Unsubscribing first also keeps an older answer that succeeds late from overwriting this
        // list.
        this.carga?.unsubscribe();
        this.declaracoesExtrato.set(declaracoes);
        this.declaracoesError.set(false);
      },
    );
  }

  /**
   * Without a session the permission is undefined, which Boolean turns into a refusal.
   */
  podeEntrar(): boolean {
    const permitida = this.tokenSessao()?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES);
    return Boolean(permitida) && !abertoPorPortal();
  }

  /**
   * Runs once for the page, unlike ionViewWillEnter, and needs a session, as podeEntrar does.
   * Neither call is awaited, so the page does not wait for them.
   */
  ngOnInit(): void {
    const { modoAcesso, nivelAcessoGov, sub } = this.tokenSessao()!;
    if (modoAcesso === ModoAcesso.APP && nivelAcessoGov) {
      void this.analytics.logEvent(this.selon.getNivelAcessoGovPorPlataforma(nivelAcessoGov));
    }
    // The phone belongs to who acts for somebody else, and so do its news.
    if (!representaOutro(this.tokenSessao())) {
      void this.avisosProcessamento.ativarNotificacoes(sub);
    }
  }

  /**
   * The order matters. The new session is compared with the old one before it replaces it, so that
   * another person's declarations vanish at once. With the same sub the old list stays on screen
   * while the new one loads.
   */
  ionViewWillEnter(): void {
    this.entrada.next();
    const sessao = this.autenticacao.tokenSessao;
    if (sessao?.sub !== this.tokenSessao()?.sub) {
      this.declaracoesExtrato.set([]);
    }
    // Must precede carregarDeclaracoes, which reads the session from this signal.
    this.tokenSessao.set(sessao);
    // Cleared first, so the former profile's picture is gone before a new one arrives, and stays
    // gone when acting for somebody else.
    this.fotoPerfil.set(null);
    if (!representaOutro(sessao)) {
      this.selon.obterAvatar().subscribe((foto) => this.fotoPerfil.set(foto));
    }
    void this.extratoHelper.atualizaBadges();
    this.carregarDeclaracoes();
  }

  carregarDeclaracoes(): void {
    const sessao = this.tokenSessao();
    if (!sessao) {
      return;
    }
    this.declaracoesError.set(false);
    // Who has just logged in has asked for them already.
    const pedido = this.parametros.get<Promise<DeclaracaoExtrato[]>>('declaracoes');
    // Good for one use: a later call would otherwise get the same settled promise again instead of
    // asking the service.
    delete this.parametros.data['declaracoes'];
    this.carga?.unsubscribe();
    // from accepts the promise left by the login as well as the service's own result.
    // Unsubscribing does not stop a promise, but its outcome is then ignored.
    this.carga = from(pedido ?? this.extrato.obterTodas(sessao))
      .pipe(this.carregando.durante(), takeUntilDestroyed(this.destruicao))
      .subscribe({
        next: (declaracoes) => this.declaracoesExtrato.set(declaracoes),
        // An empty list alone would look like a taxpayer without declarations, so the flag tells a
        // failure apart from that.
        error: (falha) => {
          this.declaracoesExtrato.set([]);
          this.declaracoesError.set(true);
          explicarFalha(this.notificacao, falha, 'Erro');
        },
      });
  }

  selecionarDeclaracao(declaracao: DeclaracaoExtrato): void {
    if (!bloqueada(declaracao)) {
      void this.fluxo.visualizarInformacoes(declaracao);
    } else {
      // defer calls explicarBloqueio only on subscription, when the operators below are already in
      // place. The texts it yields are joined with spaces into one message.
      defer(() => this.prova.explicarBloqueio(declaracao))
        .pipe(this.carregando.durante(), takeUntilDestroyed(this.destruicao))
        .subscribe((textos) => this.notificacao.exibirMensagem(textos.join(' ')));
    }
  }

  mudarPerfil(): void {
    const tokenSessao = this.tokenSessao();
    const dados = { nome: this.nome(), cpfFormatado: this.cpfFormatado(), nivelAcessoGov: tokenSessao?.nivelAcessoGov };
    void this.pilha.push('MudancaPerfilPage', { ...dados, tokenSessao });
  }

  /** The way out, also with the phone's back button. */
  voltar(): void {
    this.loginHelper.voltarParaTelaLoginOuSairDoApp();
  }
}
