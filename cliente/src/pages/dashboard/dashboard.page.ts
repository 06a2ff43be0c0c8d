import { AfterViewInit, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  IonButton,
  IonButtons,
  IonFooter,
  IonHeader,
  IonIcon,
  IonMenu,
  IonSplitPane,
  IonTitle,
  IonToolbar,
} from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronBackOutline, chevronDownOutline, chevronUpOutline, menuOutline } from 'ionicons/icons';
import { BehaviorSubject, EMPTY, filter, firstValueFrom, merge, Observable, switchMap, timer } from 'rxjs';

import { AjudaComponent } from '@components/ajuda/ajuda.component';
import { ConfigButtonComponent } from '@components/config-button/config-button.component';
import { LabelVersionComponent } from '@components/label-version/label-version.component';
import { PilhaComponent } from '@components/pilha/pilha.component';
import { QuadroResumoTributacaoMobileComponent } from '@components/quadro-tributacao/quadro-resumo-tributacao-mobile.component';
import { TempoRelativoPipe } from '@pipes/tempo-relativo.pipe';
import { AcaoFactory } from '@services/acoes/acao-factory';
import { telaCelular } from '@services/ambiente/tela-celular';
import { NomeLista } from '@services/declaracao/declaracao';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { TecladoService } from '@services/dispositivo/teclado.service';
import { AppWorkflowService } from '@services/navegacao/app-workflow.service';
import { DashboardService } from '@services/navegacao/dashboard.service';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { CicloPagina, PaginaDestino, ParametrosPagina } from '@services/navegacao/pagina';
import { configDaEntrada, PaginaMenu } from '@services/navegacao/pagina-menu';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { BadgePendenciasComponent } from './badge-pendencias.component';
import { CargaDeclaracao } from './carga-declaracao.service';
import { MenuComponent } from './menu.component';
import { MenuService } from './menu.service';
import { descreverTela, TelaFicha } from './tela-ficha';

/** The phone's choice of taxation closes by itself after this time. */
const TEMPO_TRIBUTACAO = 10_000;

/** One declaration being worked on: its menu, and the stack of its record pages. */
@Component({
  selector: 'page-dashboard',
  imports: [
    IonButton,
    IonButtons,
    IonFooter,
    IonHeader,
    IonIcon,
    IonMenu,
    IonSplitPane,
    IonTitle,
    IonToolbar,
    AjudaComponent,
    BadgePendenciasComponent,
    ConfigButtonComponent,
    LabelVersionComponent,
    MenuComponent,
    PilhaComponent,
    QuadroResumoTributacaoMobileComponent,
    TempoRelativoPipe,
  ],
  templateUrl: './dashboard.page.html',
  styleUrl: './dashboard.page.css',
  host: { class: 'ion-page' },
})
export class DashboardPage implements CicloPagina, AfterViewInit {
  private readonly parametros = inject(ParametrosPagina);
  private readonly carga = inject(CargaDeclaracao);
  private readonly menuService = inject(MenuService);
  private readonly paginas = inject(FabricaPaginas);
  private readonly acoes = inject(AcaoFactory);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly dashboardService = inject(DashboardService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly destruicao = inject(DestroyRef);
  private readonly fichas = viewChild.required<PilhaComponent>('fichas');

  protected menu: readonly PaginaMenu[] = [];
  protected readonly menuAoLado = signal(false);
  protected readonly celular = telaCelular();
  protected readonly showTributacao = signal(false);
  protected readonly tela = signal<TelaFicha>({ modalLike: false, podeVoltar: false, comCabecalho: true });
  protected readonly titulo = toSignal(this.dashboardService.title$);
  protected readonly horaSalvamento = toSignal(this.notificacao.horaSalvamento$);
  protected readonly tecladoAberto = toSignal(inject(TecladoService).aberto$);
  protected readonly isIVEX = this.autenticacao.isIVEX();
  /** A field waits for an answer about what was typed: the record is not complete yet. */
  private readonly consultando = new BehaviorSubject(false);

  constructor() {
    addIcons({ chevronBackOutline, chevronDownOutline, chevronUpOutline, menuOutline });
  }

  async podeEntrar(): Promise<boolean> {
    const { exercicio } = await firstValueFrom(this.carga.carregar());
    this.menu = this.menuService.montarMenu(exercicio);
    return true;
  }

  podeSair(): Promise<boolean> {
    return this.pilha.podeSair();
  }

  ngAfterViewInit(): void {
    this.ouvir(this.pilha.mudou, () => void this.acompanhar());
    this.ouvir(this.notificacao.abrirPagina, (nome) => void this.abrirPagina(nome));
    this.ouvir(this.notificacao.eventoFecharDeclaracao, () => void this.fechar());
    const { consultandoDadosDiretiva, editandoConsultaDadosDiretiva, retornoDadosDiretiva, consultaCanceladaDiretiva } =
      this.notificacao;
    this.ouvir(merge(consultandoDadosDiretiva, editandoConsultaDadosDiretiva), () => this.consultando.next(true));
    this.ouvir(merge(retornoDadosDiretiva, consultaCanceladaDiretiva), () => this.consultando.next(false));
    this.fecharTributacaoComTempo();
    this.acompanharSalvamento();
    void this.abrirPagina(this.parametros.get<string>('nomeFicha') ?? 'inicio', false);
  }

  protected get pilha(): Pilha {
    return this.fichas().pilha;
  }

  /** Opens a menu entry, with the declaration as it stands on the back end now. */
  async abrirPagina(nome: string, recarregar = true): Promise<void> {
    const entrada = this.menu.find(({ name }) => name === nome);
    if (!entrada || (nome === 'bens' && this.dashboardService.recusaFichaBens())) {
      return;
    }
    if (!entrada.component) {
      await this.exibirTermos();
      return;
    }
    if ((await this.jaAberta(entrada)) || !(await this.pilha.podeSair())) {
      return;
    }
    this.showTributacao.set(false);
    if (!recarregar || (await this.recarregar())) {
      this.dashboardService.ligarContadorPendencias();
      await this.pilha.setRoot(this.paginaDe(entrada), this.parametrosDe(entrada), { animated: false, semPerguntar: true });
    }
  }

  toggleTributacao(): void {
    this.showTributacao.update((aberta) => !aberta);
  }

  async fecharTela(): Promise<void> {
    await this.pilha.pop();
  }

  /** Item pages ask something first, or save at once. Saving waits for what a look-up still brings. */
  async adicionarItem(): Promise<void> {
    if (this.consultando.value) {
      const resposta = this.consultando.pipe(filter((consultando) => !consultando));
      await firstValueFrom(resposta.pipe(this.carregando.durante()));
    }
    const { save } = (this.tela().pagina?.instancia ?? {}) as { save?: () => void };
    if (save) {
      save.call(this.tela().pagina!.instancia);
    } else {
      this.notificacao.eventoItemClicouConfirmacao.next();
    }
  }

  async fechar(): Promise<void> {
    if (await this.pilha.podeSair()) {
      this.dashboardService.limpar();
      await this.fluxo.fecharDashboard();
    }
  }

  /** A list without records starts with the choice of what to add. */
  private paginaDe({ name, list, component }: PaginaMenu): PaginaDestino {
    const vazia = list && this.declaracaoService.obterLista(name as NomeLista).length === 0;
    return vazia ? 'TiposPage' : component!;
  }

  private parametrosDe(entrada: PaginaMenu): Record<string, unknown> {
    const { list, component } = entrada;
    return { ...configDaEntrada(entrada, this.menu), viewCtrl: list ? { component } : undefined };
  }

  private async jaAberta(entrada: PaginaMenu): Promise<boolean> {
    const destino = this.paginaDe(entrada);
    const ativa = await this.pilha.ativa();
    return destino !== 'TiposPage' && !!ativa && (await this.paginas.resolver(destino)).classe === ativa.classe;
  }

  private async recarregar(): Promise<boolean> {
    const pedido = this.declaracaoService
      .recarregarDeclaracao(this.autenticacao.tokenSessao, true)
      .pipe(this.carregando.durante('Obtendo dados da declaração...'));
    try {
      await firstValueFrom(pedido);
      return true;
    } catch (falha) {
      if (!falhaAvisada(falha)) {
        this.notificacao.exibirAlertaRapido(textoFalha(falha) || 'Não foi possível atualizar a declaração.');
      }
      return false;
    }
  }

  private async exibirTermos(): Promise<void> {
    const acao = await this.acoes.get(TipoAcao.EXIBIR_TERMO);
    acao?.validarPermissoes(
      this.autenticacao.tokenSessao!,
      this.declaracaoService.declaracaoCorrente as unknown as DeclaracaoExtrato,
    );
  }

  private async acompanhar(): Promise<void> {
    const tela = descreverTela(await this.pilha.paginas(), this.menu);
    this.tela.set(tela);
    this.dashboardService.setTitle(tela.titulo);
  }

  private fecharTributacaoComTempo(): void {
    const espera = this.notificacao.eventoAbrirTributacaoMobile.pipe(
      switchMap((aberta) => (aberta ? timer(TEMPO_TRIBUTACAO) : EMPTY)),
    );
    this.ouvir(espera, () => this.showTributacao.set(false));
  }

  private acompanharSalvamento(): void {
    let fechar: (() => void) | undefined;
    const terminar = () => {
      fechar?.();
      fechar = undefined;
    };
    this.ouvir(this.notificacao.eventoItemIniciouSalvamento, () => {
      terminar();
      fechar = this.carregando.showLoadingIndicator();
    });
    this.ouvir(this.notificacao.eventoItemFinalizouSalvamento, terminar);
    this.destruicao.onDestroy(terminar);
  }

  private ouvir<T>(fonte: Observable<T>, reagir: (valor: T) => void): void {
    fonte.pipe(takeUntilDestroyed(this.destruicao)).subscribe(reagir);
  }
}
