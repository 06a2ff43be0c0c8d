/*
 * Shows one declaration of the statement with its situation, deadlines and permitted actions, all
 * derived from the single signal declaracao. Whoever writes that signal refreshes the whole page:
 * the silent look on the first entry, the reload on later entries, and the stream set up in the
 * constructor, which joins deVolta with a repeated look while the declaration is marked atrasada.
 * Each of these reads goes through obterAtual, which takes the exercise from the signal itself, so
 * a declaration must be there from the start. Actions are handed to AppWorkflowService together
 * with the current declaration.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  barcodeOutline,
  calendarOutline,
  cashOutline,
  checkmarkCircle,
  chevronForwardOutline,
  createOutline,
  documentTextOutline,
  informationCircle,
  printOutline,
  readerOutline,
  receiptOutline,
  shareSocialOutline,
  timeOutline,
  trashOutline,
  warning,
} from 'ionicons/icons';
import { EMPTY, exhaustMap, interval, map, merge, Observable, of, Subject, switchMap } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { ContribuinteComponent } from '@components/contribuinte/contribuinte.component';
import { RodapeComponent } from '@components/rodape/rodape.component';
import { SafePipe } from '@pipes/safe.pipe';
import { abertoPorPortal } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { TipoResultadoImposto } from '@services/declaracao/declaracao';
import { AcaoExtrato, bloqueada, DeclaracaoExtrato, emPreenchimento, entregue } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { AvisosExercicio } from '@services/extrato/avisos-exercicio.service';
import { deVolta, emSilencio } from '@services/extrato/de-volta';
import { ExtratoHelper } from '@services/extrato/extrato-helper';
import { ProvaAusente } from '@services/extrato/prova-ausente.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { DARF_SEM_PROVA } from '@services/informacoes-bancarias/circunstancias';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { NOMES_OPCOES } from '@services/resumo/quadro-resumo.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { escaparMarcacao } from '@services/texto/marcacao';

import { acoesDoExercicio, ICONES_ACOES, PREENCHER } from './acoes-exercicio';
import { SECAO_SITUACAO } from './situacoes';

/** Milliseconds between one look at a statement that doesn't know yet of a delivery and the next. */
const PAUSA = 10_000;

const COR_IMPOSTO: Record<TipoResultadoImposto, string> = { IAP: 'is-danger', IAR: 'is-success', SSI: 'is-info' };

/** One declaration of the statement: its situation, and what can be done with it. */
@Component({
  selector: 'page-informacoes-exercicio',
  imports: [CabecalhoComponent, ContribuinteComponent, IonButton, IonContent, IonIcon, RodapeComponent, SafePipe],
  providers: [ExtratoHelper],
  templateUrl: './informacoes-exercicio.page.html',
  styleUrl: './informacoes-exercicio.page.css',
})
export class InformacoesExercicioPage implements CicloPagina {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly avisos = inject(AvisosExercicio);
  private readonly prova = inject(ProvaAusente);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly destruicao = inject(DestroyRef);
  private readonly pilha = inject(Pilha);
  protected readonly extratoHelper = inject(ExtratoHelper);
  protected readonly celular = telaCelular();
  protected readonly icones = ICONES_ACOES;
  /**
   * Fires at each entry into the page; the silent looks receive it as their second source, beside
   * the read itself.
   */
  private readonly entrada = new Subject<void>();
  /**
   * Tells the first entry, which can show the declaration it was given, from a return, which must
   * reload it.
   */
  private primeiroAcesso = true;

  /**
   * Replaced as a whole by each read, never changed in place, so that the computed values and the
   * streams below notice it.
   */
  readonly declaracao = signal(inject(ParametrosPagina).get<DeclaracaoExtrato>('declaracao')!);

  readonly acoesExercicio = computed(() => acoesDoExercicio(this.declaracao()));
  /** The next step, while there is one: the page's one filled button. */
  protected readonly preenchimento = computed(() =>
    this.acoesExercicio().find(({ codigo, visivel }) => PREENCHER.includes(codigo) && visivel !== false),
  );
  /**
   * Compares object identity. This holds because both sides take their items from the same cached
   * acoesExercicio, although the filling actions in it are copies. Without a next step, all the
   * actions stay here.
   */
  protected readonly servicos = computed(() => this.acoesExercicio().filter((acao) => acao !== this.preenchimento()));
  /**
   * An unknown situation asks for the section with an empty name, and the fixed sentence stands in
   * when no text comes back.
   */
  readonly msgDeclaracao = computed(
    () => this.textos.texto('declaracao', this.secaoSituacao() ?? '') ?? 'Mensagem não cadastrada para a situação da declacação',
  );
  /**
   * Only 'O' reads as Original and only 'S' picks the regime S; anything else, a missing
   * declaracaoTransmitida included, gives Retificadora and the regime C.
   */
  readonly textoOpcaoTributacao = computed(() => {
    const { tipo, opcaoTributacao } = this.declaracao().declaracaoTransmitida ?? {};
    const especie = tipo === 'O' ? 'Original' : 'Retificadora';
    const regime = NOMES_OPCOES[opcaoTributacao === 'S' ? 'S' : 'C'];
    return `Declaração de Ajuste Anual, ${especie}, com regime de ${regime}.`;
  });
  protected readonly corImposto = COR_IMPOSTO;

  /**
   * Undefined until the first answer. A new declaration drops the answer still awaited for the one
   * before, so notices of an old state can't arrive late.
   */
  protected readonly prazos = toSignal(
    toObservable(this.declaracao).pipe(switchMap((declaracao) => this.avisos.obter(declaracao))),
  );
  protected readonly temDarf = computed(() => this.servicos().some(({ codigo }) => codigo === TipoAcao.IMPRIMIR_DARF_ZEFO));
  /**
   * Asked again for each new declaration, since the answer depends on its exercise; the text
   * points to the DARF action only when the papers can be opened.
   */
  protected readonly ondePagar = toSignal(
    toObservable(this.declaracao).pipe(
      switchMap(({ exercicio }) => this.autenticacao.abrePapeis(exercicio)),
      map((abre) => (abre ? 'O DARF está em "Imprimir DARF".' : DARF_SEM_PROVA)),
    ),
  );
  /** In place of the services, once it has been delivered elsewhere while it was open here. */
  protected readonly bloqueio = toSignal(
    toObservable(this.declaracao).pipe(
      switchMap((declaracao) => (bloqueada(declaracao) ? this.prova.explicarBloqueio(declaracao) : of([]))),
    ),
  );

  /**
   * Declared below msgDeclaracao, which uses it. That works because a computed runs when first
   * read, after all the fields have been set.
   */
  private readonly secaoSituacao = computed(() => SECAO_SITUACAO[this.declaracao().situacaoProcessamento.codigo]);
  readonly declaracaoTransmitida = computed(() => entregue(this.declaracao()));
  readonly exibirExcluir = computed(() => emPreenchimento(this.declaracao()));
  /**
   * False just for a declaration that is delivered and not being filled in.
   */
  readonly exibirStatus = computed(() => this.exibirExcluir() || !this.declaracaoTransmitida());

  constructor() {
    addIcons({
      barcodeOutline,
      calendarOutline,
      cashOutline,
      checkmarkCircle,
      chevronForwardOutline,
      createOutline,
      documentTextOutline,
      informationCircle,
      printOutline,
      readerOutline,
      receiptOutline,
      shareSocialOutline,
      timeOutline,
      trashOutline,
      warning,
    });
    // A function and not a ready observable, so that each look takes the token and the exercise of
    // its own moment.
    const quieta = () => this.obterAtual(true);
    // Every new declaration restarts the timer or, when it is no longer atrasada, stops it; the
    // first look comes one full PAUSA after the declaration, not at once. While a look is still
    // running, exhaustMap ignores further ticks, so slow answers don't pile up.
    const atrasada = toObservable(this.declaracao).pipe(
      switchMap((declaracao) => (declaracao.atrasada ? interval(PAUSA) : EMPTY)),
      exhaustMap(() => emSilencio(quieta(), this.entrada)),
      takeUntilDestroyed(),
    );
    merge(deVolta(this, this.entrada, quieta), atrasada).subscribe((declaracao) => this.declaracao.set(declaracao));
  }

  /**
   * Needs a session with the permission to list declarations, a declaration among the parameters,
   * and an app not opened by the portal. Without a token the permission is undefined, which
   * Boolean turns into a refusal.
   */
  podeEntrar(): boolean {
    const permitida = this.autenticacao.tokenSessao?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES);
    return Boolean(permitida && this.declaracao()) && !abertoPorPortal();
  }

  ionViewWillEnter(): void {
    // Fired before the new look below subscribes. A Subject doesn't replay, so this entry reaches
    // the looks already running but not the one it is about to start.
    this.entrada.next();
    void this.extratoHelper.atualizaBadges();
    if (this.primeiroAcesso) {
      this.primeiroAcesso = false;
      this.avisarSituacaoDesconhecida();
      // The statement may have been read before another device delivered.
      emSilencio(this.obterAtual(true), this.entrada)
        .pipe(takeUntilDestroyed(this.destruicao))
        .subscribe((declaracao) => this.declaracao.set(declaracao));
    } else {
      // Unlike the silent look of the first entry, this one shows the loading indicator, and a
      // failure closes the page.
      this.recarregar();
    }
  }

  /** What was done on the pages above may have changed the declaration. */
  private recarregar(): void {
    this.obterAtual()
      .pipe(this.carregando.durante(), takeUntilDestroyed(this.destruicao))
      .subscribe({
        next: (declaracao) => {
          // Set before the warning, which reads the situation from the signal and would otherwise
          // judge the old one.
          this.declaracao.set(declaracao);
          this.avisarSituacaoDesconhecida();
        },
        // The page above may still be going, and a second step back counts as its double press.
        error: () => void this.pilha.pop({ semPerguntar: true }),
      });
  }

  /**
   * With conferida the caller asks the statement service for a checked read; the silent looks do
   * so, the reload does not. The session must exist, which podeEntrar has required.
   */
  private obterAtual(conferida = false): Observable<DeclaracaoExtrato> {
    return this.extrato.obterPorExercicio(this.autenticacao.tokenSessao!, this.declaracao().exercicio, { conferida });
  }

  private avisarSituacaoDesconhecida(): void {
    const { codigo } = this.declaracao().situacaoProcessamento;
    // Warns only if there is a code, no section is known for it, and the texts for "declaracao"
    // have arrived. While that list is absent or empty nothing is said, as a missing text would
    // then prove nothing about the situation.
    if (codigo && !this.secaoSituacao() && this.textos.mensagens()?.declaracao?.length) {
      // The code comes with the declaration, so its markup characters are escaped before it enters
      // the message.
      this.notificacao.exibirMensagem(
        `Mensagem não cadastrada para a situação do processamento da declacação: ${escaparMarcacao(codigo)}`,
        'Atenção!',
      );
    }
  }

  executarAcao(acao: AcaoExtrato): void {
    void this.fluxo.executarAcaoDoExtratoMobile(acao, this.declaracao());
  }

  limparDeclaracao(): void {
    // This action is built here and not looked up in acoesExercicio, whose filter doesn't let
    // LIMPAR through; hence habilitada is set by hand.
    this.executarAcao({ codigo: TipoAcao.LIMPAR, descricao: 'Limpar Declaração', habilitada: true });
  }

  voltar(): void {
    void this.pilha.pop();
  }
}
