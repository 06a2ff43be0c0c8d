/*
 * Switches the session between one's own profile and that of a taxpayer who has authorised it.
 * Typing a complete CPF leads through validation to a search, whose result waits in
 * `dadosContribuinte` until `mudarPerfil` takes it or `cancelar` clears it. Searching, taking and
 * returning share `trocar`, which differs by flags, and their failures end in `recusar`. The state
 * shown about the current profile is read from the session token once, when the page is created.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { helpCircleOutline, informationCircleOutline, searchOutline } from 'ionicons/icons';
import { catchError, EMPTY, map, Observable } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { CampoComponent } from '@components/campo/campo.component';
import { ThrottleClickDirective } from '@components/entrada/throttle-click.directive';
import { telaCelular } from '@services/ambiente/tela-celular';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { LoginHelper } from '@services/fluxo/login-helper';
import { provideFicha } from '@services/formulario/ficha.providers';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService, DadosRepresentado } from '@services/sessao/autenticacao-selon.service';
import { PERFIL_NAO_AUTORIZADO } from '@services/sessao/erros-selon';
import { NivelAcessoGov } from '@services/sessao/niveis';
import { representaOutro, TokenSessao } from '@services/sessao/token-sessao';
import { formatarCpf } from '@services/texto/cpf';

/**
 * Counts the punctuation too: 11 digits, two dots and a hyphen make 14 characters.
 */
const CPF_COMPLETO = '999.999.999-99'.length;

/** The account of who is logged in: he may act for a taxpayer who has authorised him, and return to his own declarations. */
@Component({
  selector: 'page-mudanca-perfil',
  imports: [CabecalhoComponent, CampoComponent, IonButton, IonContent, IonIcon, NgTemplateOutlet, ThrottleClickDirective],
  providers: [provideFicha('mudancaPerfil')],
  templateUrl: './mudanca-perfil.page.html',
  styleUrl: './mudanca-perfil.page.css',
})
export class MudancaPerfilPage {
  private readonly parametros = inject(ParametrosPagina);
  private readonly formService = inject(ZefoFormService);
  private readonly pilha = inject(Pilha);
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly loginHelper = inject(LoginHelper);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly destruicao = inject(DestroyRef);
  private readonly janela = inject(WindowOpennerService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  /**
   * The token as it was on opening; `trocar` passes this one in each request.
   */
  private readonly tokenSessao = this.parametros.get<TokenSessao>('tokenSessao')!;

  readonly celular = telaCelular();
  readonly nome = this.parametros.get<string>('nome');
  readonly cpfFormatado = this.parametros.get<string>('cpfFormatado');
  readonly nivelAcessoGov = this.parametros.get<NivelAcessoGov>('nivelAcessoGov');
  readonly nivelBronze = this.nivelAcessoGov === NivelAcessoGov.BRONZE;

  /**
   * Decides the title, which is fixed for the life of the page. A successful change closes the
   * page, so it needn't follow the new token.
   */
  readonly mudouPerfil = representaOutro(this.tokenSessao);
  readonly tituloPerfil = this.mudouPerfil ? 'Dados do Contribuinte' : 'Minha Conta';
  readonly cpfAutorizador = formatarCpf(this.tokenSessao.cpfAutorizador ?? '');
  readonly nomeAutorizador = this.tokenSessao.nomeAutorizador;

  /** The authorisation that was found and waits for a yes. */
  readonly dadosContribuinte = signal<DadosRepresentado | null>(null);

  private readonly cpfAutorizar = this.formService.form.controls['cpfAutorizar'];
  /**
   * Undefined until the links arrive, and it stays so if the request fails or has no 'ajuda-selos'
   * section. Catching the error matters because `toSignal` would otherwise throw it whenever the
   * signal is read.
   */
  readonly linkSeloAjuda = toSignal(
    inject(ProcessamentoComExercicioRestService)
      .obter('links')
      .pipe(
        map((links) => links['outros-links'].find(({ secao }) => secao === 'ajuda-selos')?.url),
        catchError(() => EMPTY),
      ),
  );

  constructor() {
    addIcons({ helpCircleOutline, informationCircleOutline, searchOutline });
    this.formService.validarEsquemaPadrao = false;
    // The CPF must be that of somebody else.
    this.formService.preencher({ cpfAutorizador: this.tokenSessao.cpfAutorizador ?? '', cpfLogadoQAB: this.tokenSessao.sub });
    // Without an argument `takeUntilDestroyed` needs an injection context, which the constructor
    // has. Calls made later, as in `trocar`, must pass the DestroyRef.
    this.cpfAutorizar.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.verificarPesquisar());
  }

  get podePesquisar(): boolean {
    // The length is checked beside the form's validity, so a partly typed CPF can't be searched.
    return this.cpfAutorizar.value.length === CPF_COMPLETO && this.formService.form.valid;
  }

  /** A complete CPF is searched at once; one that can't be right shows why. */
  verificarPesquisar(): void {
    // Stops while the user is still typing, and also when `cancelar` empties the field, which
    // fires `valueChanges` again.
    if (this.cpfAutorizar.value.length !== CPF_COMPLETO) {
      return;
    }
    // The field is marked as visited first so that its error can appear, and validation runs
    // before `podePesquisar` reads the result.
    this.formService.itemComponents.get('cpfAutorizar')?.marcarComoAcessado();
    this.formService.processarValidacao();
    if (this.podePesquisar) {
      this.pesquisar();
    }
  }

  /** Asks whether the session may act for this taxpayer, and shows by what right. */
  pesquisar(): void {
    // Kept in a constant, so that the answer is stored with the CPF that was asked for even if the
    // field has changed meanwhile.
    const cpf: string = this.cpfAutorizar.value;
    this.trocar(cpf, { obterDados: true }).subscribe({
      // `cpf` comes last in the spread and so wins over one in the answer. `mudarPerfil` later
      // reads it from here.
      next: (dados) => this.dadosContribuinte.set({ ...(dados as DadosRepresentado), cpf }),
      error: (falha: Error) => this.recusar(falha),
    });
  }

  /** Takes the profile that was found, or `retornar`: one's own again. The page below shows whose declarations these are. */
  mudarPerfil(retornar: boolean): void {
    // Returning uses the CPF from the token. Otherwise a search must have succeeded before, since
    // the non-null assertion below does no check at run time.
    const cpf = retornar ? this.tokenSessao.cpfAutorizador : this.dadosContribuinte()?.cpf;
    this.trocar(cpf!, { retornar }).subscribe({
      next: () => void this.pilha.pop(),
      // The profile that was found stays in the signal after a failure, so the user can confirm
      // again.
      error: (falha: Error) => this.recusar(falha),
    });
  }

  cancelar(): void {
    // Clears both the result and the field, so that a new CPF can be typed from the start.
    this.dadosContribuinte.set(null);
    this.cpfAutorizar.setValue('');
  }

  voltar(): void {
    void this.pilha.pop();
  }

  sair(): void {
    this.loginHelper.deslogar();
  }

  mensagemSelo(url: string): void {
    this.janela.abrirJanelaNavegador(url);
  }

  mensagemPerfil(): void {
    this.notificacao.exibirMensagem(
      'Ao confirmar, você vê as declarações deste contribuinte, e o que fizer nelas vale para ele. Para voltar às suas, use "Retornar perfil".',
    );
  }

  /**
   * The last two flags passed on are opposites: a search sends false and true, while taking a
   * profile or returning sends true and false. `retornar` tells these last two apart. Leaving the
   * page unsubscribes from a pending answer.
   */
  private trocar(cpf: string, { retornar = false, obterDados = false }): Observable<DadosRepresentado | void> {
    return this.selon
      .tokenAutorizacao(this.tokenSessao, cpf, retornar, !obterDados, obterDados)
      .pipe(this.carregando.durante(), takeUntilDestroyed(this.destruicao));
  }

  /**
   * The error's message doubles as a code: the unauthorised case is recognised by it and gets a
   * dialog with a configured text, or a fixed one if none is found. Other messages are shown to
   * the user as they are.
   */
  private recusar({ message }: Error): void {
    if (message === PERFIL_NAO_AUTORIZADO) {
      const texto = this.textos.texto('troca-perfil', PERFIL_NAO_AUTORIZADO) ?? 'Mensagem Troca Perfil Não Autorizada';
      this.notificacao.exibirCaixaMensagem(AlertFactory.avisoCampo(texto, 'Atenção!'));
    } else {
      this.notificacao.exibirAlertaRapido(message);
    }
  }
}
