import { computed, DestroyRef, Directive, inject, OnInit, signal, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { merge } from 'rxjs';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { OpcoesNavegacao, Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { ConfiguracaoLista, OpcaoFiltro } from './configuracao-lista';
import { LinhaRegistro } from './linha-registro';
import { ListController } from './list-controller';
import { ordenarRegistros } from './listas';
import { paginaDoTipo } from './pagina-do-tipo';
import { TiposConfig } from './tipos-config';

/** `antes`: what to consider first. */
export type PerguntaExclusao = [titulo?: string, pergunta?: string, antes?: string];

/**
 * Base of a page that lists records of the declaration. The page says which list (`provideLista`) and how a record reads
 * (`descreverItem`); `zefo-lista` draws it.
 */
@Directive()
export abstract class ListaBasePage implements OnInit {
  readonly sempreAtual = true;
  readonly listController = inject(ListController);
  readonly configuracaoPlataforma = inject(ConfiguracaoPlataforma);
  protected readonly declaracaoService = inject(DeclaracaoService);
  protected readonly notificacaoService = inject(NotificacaoService);
  protected readonly pilha = inject(Pilha);
  protected readonly parametros = inject(ParametrosPagina);
  protected readonly destruicao = inject(DestroyRef);
  protected readonly exercicio = this.declaracaoService.declaracaoCorrente?.exercicio ?? 0;

  /** What the list is about and which types of record it takes. */
  readonly tiposConfig: TiposConfig = this.parametros.get<TiposConfig>('params') ?? this.parametros.data;

  protected readonly configParams: ConfiguracaoLista = { pagina: this };
  /** How often the page has come to the front. */
  readonly visitas = signal(0);
  /** About which the taxpayer was asked last. */
  private aExcluir: Registro[] = [];
  /** Records change in place. */
  private readonly mudancas = signal(0);
  private readonly lista = computed(() => {
    this.mudancas();
    return this.ordenar(this.montarLista(this.listController.getLista()));
  });

  ngOnInit(): void {
    const { opcaoCompletoResumido, textosPadrao } = this.configuracaoPlataforma;
    const { textosCompletoResumido } = this.declaracaoService.declaracaoCorrente?.configuracao ?? {};
    opcaoCompletoResumido.set(textosCompletoResumido?.opcaoCompletoResumido ?? textosPadrao);
    const { itemExcluido } = this.listController;
    merge(this.declaracaoService.subjectRecarregar, itemExcluido)
      .pipe(takeUntilDestroyed(this.destruicao))
      .subscribe(() => this.remontarLista());
    itemExcluido.pipe(takeUntilDestroyed(this.destruicao)).subscribe((listas) => {
      // They may still be there, when the deletion has failed.
      const excluidos = this.aExcluir.filter(({ id }) => !this.listController.getLista().some((item) => item.id === id));
      this.aExcluir = [];
      this.voltarATodos();
      if (excluidos.length > 0) {
        this.aposExcluir?.(excluidos);
      }
      if (listas[this.ficha]?.length === 0) {
        void this.oferecerTipos();
      }
    });
  }

  ionViewWillEnter(): void {
    if (this.visitas() > 0) {
      // Pages above may have changed records.
      this.remontarLista();
      if (this.listController.getLista().length === 0) {
        void this.oferecerTipos();
      }
    }
    this.voltarATodos();
    this.visitas.update((vezes) => vezes + 1);
  }

  /** The last record that the list was narrowed to has been seen to: the others must not seem to be gone. */
  private voltarATodos(): void {
    if (this.mostrados.length === 0) {
      this.configuracaoPlataforma.opcaoFiltro.set('');
    }
  }

  /** An empty list leads on to its types. Its last deletion may be known of only when somebody is typing the next record already. */
  private async oferecerTipos(): Promise<void> {
    const se: OpcoesNavegacao['se'] = (ativa) => ativa?.instancia === (this as unknown);
    await this.pilha.setRoot('TiposPage', { ...this.tiposConfig }, { se });
  }

  /** How a record reads in the list. */
  abstract descreverItem(item: Registro): LinhaRegistro;

  /** For the dashboard's options button, which offers full or short texts and what a page adds here: how to sort and filter. */
  obterConfiguracao(): object {
    return this.configParams;
  }

  get ficha() {
    return this.listController.nomeLista;
  }

  /** What the list shows, in the order that its options mark. */
  get data(): Registro[] {
    return this.lista();
  }

  /** The entries for the declaration's records; a page may fold several into one, or leave some out. */
  protected montarLista(registros: Registro[]): Registro[] {
    return registros;
  }

  remontarLista(): void {
    this.mudancas.update((vezes) => vezes + 1);
  }

  private ordenar(entradas: Registro[]): Registro[] {
    const { items, lastSelectedOrder = items?.find(({ check }) => check) } = this.configParams;
    const { value: campo = 'dataAtualizacao', order } = lastSelectedOrder ?? {};
    const ordenadas = [...entradas];
    ordenarRegistros(ordenadas, campo, order);
    return ordenadas;
  }

  /** What the list is narrowed to. A page that offers no such choice shows all of its records. */
  get filtro(): OpcaoFiltro | undefined {
    const escolhida = this.configuracaoPlataforma.opcaoFiltro();
    return this.configParams.filtrar?.find(({ value }) => value === escolhida);
  }

  get mostrados(): Registro[] {
    const { data, filtro } = this;
    return filtro ? data.filter(filtro.mostra ?? (({ tipo }) => tipo === filtro.value)) : data;
  }

  /** For pages that show their records in turn: what was chosen before is deleted, too. */
  get escolhiveis(): Registro[] | undefined {
    return undefined;
  }

  /** Full texts rather than short ones. */
  get descricaoCompleta(): boolean {
    return this.configuracaoPlataforma.opcaoCompletoResumido() === 'completo';
  }

  /** Opens the page of a record. */
  async exibirFormulario(item: Registro): Promise<void> {
    const indiceItem = this.listController.getLista().findIndex(({ id }) => id === item.id);
    await this.pilha.push(await paginaDoTipo(this.tiposConfig, { id: item.tipo, indiceItem }), {
      params: this.tiposConfig,
      indiceItem,
      item: { ...item },
      isTelaCadastro: true,
      viewCtrl: this.vista,
    });
  }

  /** Lets the user choose what to add. */
  async exibirPaginaTipos(parametros: Record<string, unknown> = {}): Promise<void> {
    await this.pilha.push('TiposPage', { params: this.tiposConfig, isTelaCadastro: true, viewCtrl: this.vista, ...parametros });
  }

  excluirItem(item: Registro): void {
    this.confirmarExclusao([item], () => this.listController.confirmarExclusaoItem(item));
  }

  /** `motivo` stands before the question. */
  excluirItems(itens: Registro[], motivo = ''): void {
    const exclusao = { nome: this.ficha, conteudo: itens };
    this.confirmarExclusao(itens, () => this.listController.confirmarExclusaoItens(exclusao), motivo);
  }

  /** For lists where more goes than the records themselves. It is asked about the declaration as the back end has it now. */
  protected perguntaExclusao?(itens: Registro[]): PerguntaExclusao;

  /** Something in the declaration may depend on the records that have gone. */
  protected aposExcluir?(itens: Registro[]): void;

  private confirmarExclusao(itens: Registro[], excluir: () => void, motivo = ''): void {
    this.aExcluir = itens;
    const perguntar = ([titulo, pergunta, antes = '']: PerguntaExclusao) => {
      // One that is out of sight may have been chosen before.
      const quantos = itens.length > 1 && !motivo ? `Você escolheu ${itens.length} registros.<br>` : '';
      const texto = motivo + antes + quantos + (pergunta ?? `Deseja excluir esse(s) ${this.listController.labelLista}?`);
      this.notificacaoService.exibirCaixaMensagem(AlertFactory.confirmacaoExclusao('', excluir, undefined, titulo, texto));
    };
    if (this.perguntaExclusao) {
      this.listController.atualizar().subscribe(() => {
        const lista = this.listController.getLista();
        this.aExcluir = itens.map((item) => lista.find(({ id }) => id === item.id) ?? item);
        perguntar(this.perguntaExclusao!(this.aExcluir));
      });
    } else {
      perguntar([]);
    }
  }

  /** After a record for a family member: gives his `id` when the taxpayer wants to add another one. */
  protected async oferecerOutro(mensagem: string): Promise<string | undefined> {
    const idTerceiro = this.parametros.get<string>('idTerceiro');
    if (!idTerceiro) {
      return undefined;
    }
    delete this.parametros.data['idTerceiro'];
    const aviso = this.notificacaoService.exibirAlertaRapido(mensagem, {
      botao: 'INCLUIR OUTRO',
      fecharAoMudarPagina: true,
      duracao: 10_000,
      posicao: 'bottom',
    });
    return (await aviso.onDescartado) === 'close' ? idTerceiro : undefined;
  }

  /** Where the pages opened from here return to. */
  private get vista() {
    return { component: this.constructor as Type<unknown> };
  }
}
