/*
 * Runs the work on one declaration: it loads it, builds the menu, and keeps a stack of record
 * pages beside it. `podeEntrar` must have filled the menu before the view starts, since the first
 * page is looked up there. Wishes to open a page or to close the declaration go through `atender`,
 * which lets one run at a time. Whatever moves in the stack comes back through `acompanhar`, which
 * works out the open pages and the look of the screen. The guards against loss and the Enter key
 * rely on that state.
 */
import { afterNextRender, AfterViewInit, Component, DestroyRef, ElementRef, inject, signal, viewChild } from '@angular/core';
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
import { chevronBackOutline, menuOutline } from 'ionicons/icons';
import { firstValueFrom, merge, Observable } from 'rxjs';

import { AjudaComponent } from '@components/ajuda/ajuda.component';
import { levarLetras } from '@components/campo/letras-perdidas';
import { proximoAlvo } from '@components/campo/proximo-campo';
import { ConfigButtonComponent } from '@components/config-button/config-button.component';
import { PilhaComponent } from '@components/pilha/pilha.component';
import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { telaCelular, telaLarga } from '@services/ambiente/tela-celular';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { TecladoService } from '@services/dispositivo/teclado.service';
import { AcaoFactory } from '@services/fluxo/acao-factory';
import { Adiantamento } from '@services/fluxo/adiantamento.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { paginaDoTipo } from '@services/formulario/pagina-do-tipo';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { TiposConfig } from '@services/formulario/tipos-config';
import { EntregaSemResposta } from '@services/informacoes-bancarias/entrega-sem-resposta';
import { RespostasBancarias } from '@services/informacoes-bancarias/respostas-bancarias';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { conduzirFoco } from '@services/navegacao/foco-pagina';
import { CicloPagina, PaginaAberta, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { EscolhaTributacaoService } from '@services/resumo/escolha-tributacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { BadgePendenciasComponent } from './badge-pendencias.component';
import { BarraEstadoComponent } from './barra-estado.component';
import { CargaDeclaracao } from './carga-declaracao.service';
import { destinoDaEntrada } from './destino-entrada';
import { FalaComponent } from './fala.component';
import { MenuComponent } from './menu.component';
import { MenuService } from './menu.service';
import { Fichas, OutrosDispositivos } from './outros-dispositivos.service';
import { ResultadoEntrega } from './resultado-entrega.service';
import { RetomadaRegistro } from './retomada-registro.service';
import { Salvamento } from './salvamento.service';
import { descreverTela, TelaFicha } from './tela-ficha';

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
    BarraEstadoComponent,
    ConfigButtonComponent,
    FalaComponent,
    MenuComponent,
    PilhaComponent,
  ],
  providers: [EntregaSemResposta, OutrosDispositivos, RespostasBancarias, ResultadoEntrega, RetomadaRegistro, Salvamento],
  templateUrl: './dashboard.page.html',
  styleUrl: './dashboard.page.css',
  host: { class: 'ion-page', '[attr.data-exercicio]': 'exercicio', '(window:beforeunload)': 'avisarPerda($event)' },
})
export class DashboardPage implements CicloPagina, Fichas, AfterViewInit {
  private readonly parametros = inject(ParametrosPagina);
  private readonly carga = inject(CargaDeclaracao);
  private readonly menuService = inject(MenuService);
  private readonly paginas = inject(FabricaPaginas);
  private readonly adiantamento = inject(Adiantamento);
  private readonly carregando = inject(LoadingIndicator);
  private readonly configuracao = inject(ConfiguracaoPlataforma);
  private readonly acoes = inject(AcaoFactory);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly escolha = inject(EscolhaTributacaoService);
  private readonly dashboardService = inject(DashboardService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly retomada = inject(RetomadaRegistro);
  private readonly outros = inject(OutrosDispositivos);
  private readonly destruicao = inject(DestroyRef);
  private readonly fichas = viewChild.required<PilhaComponent>('fichas');

  /**
   * The stack from its root up to the page shown, renewed by `acompanhar`. The question about
   * unsaved changes goes through these.
   */
  abertas: PaginaAberta[] = [];
  /**
   * True from the start of a wish until it ends, also when it fails.
   */
  atendendo = false;
  /** Ends with the last wish. */
  private atendimento = Promise.resolve();
  /**
   * Undefined until `podeEntrar` has loaded a declaration.
   */
  protected exercicio?: number;
  /** An entry of the menu has been pressed since it began to open. */
  protected escolhida = false;
  /**
   * Empty until `podeEntrar`; no page can be opened before that, as each is found here by name.
   */
  protected menu: readonly PaginaMenu[] = [];
  protected readonly menuAoLado = telaLarga();
  protected readonly celular = telaCelular();
  readonly tela = signal<TelaFicha>({ modalLike: false, podeVoltar: false, comCabecalho: true });
  protected readonly titulo = toSignal(this.dashboardService.title$);
  protected readonly salvamento = inject(Salvamento);
  protected readonly tecladoAberto = toSignal(inject(TecladoService).aberto$);
  protected readonly isIVEX = this.autenticacao.isIVEX();

  constructor() {
    addIcons({ chevronBackOutline, menuOutline });
    // Asked for only so that it exists: this page provides it, and an instance is made when
    // somebody first injects it.
    inject(ResultadoEntrega);
    // Not in a template: each key would have the whole page checked.
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => levarLetras(elemento));
  }

  /**
   * Without a session nothing is loaded and the page is refused. A failed load rejects instead of
   * giving false.
   */
  async podeEntrar(): Promise<boolean> {
    const sessao = this.autenticacao.tokenSessao;
    if (sessao) {
      this.exercicio = (await firstValueFrom(this.carga.carregar(sessao))).exercicio;
      this.menu = this.menuService.montarMenu(this.exercicio);
    }
    return Boolean(sessao);
  }

  /** A declaration that another device has delivered or deleted takes nothing more: there is nothing to ask. */
  async podeSair(): Promise<boolean> {
    // The order matters: a declaration that is closed elsewhere skips both questions, and an
    // unfinished choice of taxation stops the leaving before the pages are asked.
    return (await this.declaracaoService.encerrada()) || ((await this.escolha.concluir()) && this.pilha.podeSair());
  }

  isFormAlterado(): boolean {
    // A page without the method counts as unchanged.
    return this.abertas.some(({ instancia }) => instancia.isFormAlterado?.());
  }

  ngAfterViewInit(): void {
    // Listening starts before the first page is opened below, or that page would go by without
    // title and state.
    this.ouvir(merge(this.pilha.entrando, this.pilha.mudou), (pagina) => void this.acompanhar(pagina));
    this.ouvir(this.notificacao.abrirPagina, (pedido) => {
      // A request is either a bare name or a name with a filter; a bare name leaves the filter
      // undefined, and `abrirPagina` then takes an empty one.
      const { nome, filtro } = typeof pedido === 'string' ? { nome: pedido } : pedido;
      void this.abrirPagina(nome, true, filtro);
    });
    this.ouvir(this.notificacao.eventoFecharDeclaracao, () => void this.fechar());
    this.outros.acompanhar(this);
    this.destruicao.onDestroy(() => this.dashboardService.limpar());
    // Entries without a component, which show the terms, have no page to fetch ahead.
    void this.adiantamento.buscarPaginas(this.menu.flatMap(({ component }) => component ?? []));
    const pedida = this.menu.find(({ name }) => name === this.parametros.get('nomeFicha'));
    this.retomada.acompanhar(this.menu, () => this.abertas);
    // An unknown or absent name leads to 'inicio'. Nothing is fetched again, because `podeEntrar`
    // has just done so, and a record is offered for resuming only once the first page has been
    // dealt with.
    void this.abrirPagina(pedida?.name ?? 'inicio', false).then(() => this.retomada.oferecer(this.pilha, this.menu));
  }

  /**
   * The required view child throws when read before the view exists, so neither the constructor
   * nor `podeEntrar` may use this.
   */
  get pilha(): Pilha {
    return this.fichas().pilha;
  }

  /** A menu that is still opening takes no order: it closes once it is open. */
  protected fecharMenu(gaveta: IonMenu): void {
    // Set before closing, because `aoFecharMenu` reads it to choose where the focus goes.
    this.escolhida = true;
    void gaveta.close(true, 'selected');
  }

  /** The keyboard goes to the page that was chosen, else back to the button of the menu. */
  protected async aoFecharMenu(ficha: HTMLElement): Promise<void> {
    // Until the wish has ended the active page may still be the former one. Its failure is of no
    // concern here: the focus must go somewhere all the same.
    await this.atendimento.catch(() => undefined);
    conduzirFoco((this.escolhida && (await this.pilha.ativa())?.elemento) || ficha);
  }

  /** Opens a menu entry, with the declaration as it stands on the back end now. */
  abrirPagina(nome: string, recarregar = true, filtro = ''): Promise<void> {
    // While another wish runs this does nothing, and its promise is fulfilled at once.
    return this.atender(async () => {
      const entrada = this.menu.find(({ name }) => name === nome);
      // An unknown name and a refused list of assets both end quietly, with the present page left
      // as it is.
      if (!entrada || (nome === 'bens' && this.dashboardService.recusaFichaBens())) {
        return;
      }
      if (!entrada.component) {
        await this.exibirTermos();
      } else if (await this.jaAberta(entrada)) {
        // The page stays and takes the new filter, and the declaration is fetched again even when
        // `recarregar` is false.
        this.configuracao.opcaoFiltro.set(filtro);
        void this.outros.atualizar(entrada);
      } else if ((await this.pilha.podeSair()) && !(await this.trocarFicha(entrada, recarregar, filtro))) {
        // The page was ready to go, and stays: a record form stops the counter of pendências again.
        (await this.pilha.ativa())?.instancia.ionViewWillEnter?.();
      }
    });
  }

  /** Closes the declaration. */
  fechar(): Promise<void> {
    return this.atender(async () => {
      if (await this.podeSair()) {
        // Asked again because `podeSair` says true in two cases, and they leave by different ways:
        // a closed declaration, and one whose pages agreed to go.
        const encerrada = await this.declaracaoService.encerrada();
        await (encerrada ? this.fluxo.sairDaDeclaracao() : this.fluxo.fecharDashboard());
      }
    });
  }

  async fecharTela(): Promise<void> {
    await this.pilha.recuar();
  }

  /** In the last field of a record Enter has no field to go on to: it does what the button below does. */
  protected salvarComEnter(evento: Event): void {
    const campo = evento.target as HTMLElement;
    // A key held down repeats its event, and would save more than once.
    const novo = !(evento as KeyboardEvent).repeat;
    // A textarea does not match, so Enter there still begins a new line.
    if (novo && this.tela().modalLike && campo.matches('input:not([readonly])') && !proximoAlvo(campo)) {
      // A look-up begins when the field is left.
      campo.blur();
      void this.salvamento.salvar(this.tela().pagina);
    }
  }

  /** Closing the browser's tab would lose what was typed, or is still being saved: the browser asks in its own words. */
  protected avisarPerda(evento: Event): void {
    // Once the session has ended the tab closes without a question.
    if (this.autenticacao.tokenSessao && (this.declaracaoService.gravando || this.isFormAlterado())) {
      evento.preventDefault();
    }
  }

  /** One wish at a time: a second press, while the taxpayer is being asked or the first is on its way, is the same wish. */
  private async atender(desejo: () => Promise<void>): Promise<void> {
    // A wish made from inside another one is dropped too, so a step of a running wish must call
    // the inner methods and not `abrirPagina` or `fechar`.
    if (!this.atendendo) {
      // Raised before the wish is called: it runs at once up to its first wait, and a second press
      // must find the flag up. `finally` lowers it after a failure as well, or the menu would stay
      // dead.
      this.atendendo = true;
      this.atendimento = desejo().finally(() => (this.atendendo = false));
      await this.atendimento;
    }
  }

  private async trocarFicha(entrada: PaginaMenu, recarregar: boolean, filtro: string): Promise<boolean> {
    // Set before the page opens, so that an old filter is not in force when it does.
    this.configuracao.opcaoFiltro.set(filtro);
    const fechar = this.carregando.showLoadingIndicator();
    // The indicator is closed in each case, also when the page fails to open.
    const abriu = await this.mostrar(entrada).finally(fechar);
    if (abriu && recarregar) {
      // Not waited for: the page is already usable with the declaration at hand.
      void this.outros.atualizar(entrada);
    }
    return abriu;
  }

  mostrar(entrada: PaginaMenu): Promise<boolean> {
    const { pagina, parametros } = this.destino(entrada);
    // `abrirPagina` has already asked whether the present page may go; without `semPerguntar` the
    // taxpayer could be asked twice.
    return this.pilha.setRoot(pagina, parametros, { animated: false, semPerguntar: true });
  }

  destino(entrada: PaginaMenu) {
    // Worked out at each call, since the current declaration may have been replaced by a fetch.
    return destinoDaEntrada(entrada, this.menu, this.declaracaoService.declaracaoCorrente);
  }

  private async jaAberta(entrada: PaginaMenu): Promise<boolean> {
    const { pagina } = this.destino(entrada);
    const ativa = await this.pilha.ativa();
    // Pages are compared by class alone. 'TiposPage' never counts as open, so an entry that leads
    // there is opened anew.
    return pagina !== 'TiposPage' && !!ativa && (await this.paginas.resolver(pagina)).classe === ativa.classe;
  }

  private async exibirTermos(): Promise<void> {
    // The cast changes nothing in the object; it only satisfies the type that the action expects.
    const declaracao = this.declaracaoService.declaracaoCorrente as unknown as DeclaracaoExtrato;
    await this.acoes.executar(TipoAcao.EXIBIR_TERMO, this.autenticacao.tokenSessao!, declaracao);
  }

  private async acompanhar(pagina: PaginaAberta): Promise<void> {
    // With three pages in the stack and the second one shown, `indexOf` gives 1 and the slice
    // keeps two. A page that is not found gives -1 + 1 = 0, which becomes `undefined` and keeps
    // the whole stack.
    const abertas = await this.pilha.paginas();
    // A page that is being left stays in the stack until it is out of sight.
    this.abertas = abertas.slice(0, abertas.indexOf(pagina) + 1 || undefined);
    // Only after `abertas` is renewed: whoever hears this reads the list through the function
    // given in `ngAfterViewInit`.
    this.retomada.abriu.next();
    const tela = descreverTela(this.abertas, this.menu);
    this.tela.set(tela);
    this.dashboardService.setTitle(tela.titulo);
    const config: TiposConfig = pagina.parametros.data;
    // A page without types gives an empty list, and nothing is fetched ahead for it.
    const tipos = Object.keys(config.tipos ?? {});
    // Only the page of each type is wanted, not a record, so the first index will do.
    const registros = await Promise.all(tipos.map((id) => paginaDoTipo(config, { id, indiceItem: 0 })));
    void this.adiantamento.buscarPaginas(registros);
    await this.outros.aoAbrir(pagina);
  }

  /**
   * The owner is named because this is called outside the constructor, where `takeUntilDestroyed`
   * cannot find it by itself.
   */
  private ouvir<T>(fonte: Observable<T>, reagir: (valor: T) => void): void {
    fonte.pipe(takeUntilDestroyed(this.destruicao)).subscribe(reagir);
  }
}
