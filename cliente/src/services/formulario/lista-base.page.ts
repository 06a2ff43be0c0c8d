import { DestroyRef, Directive, inject, OnInit, Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { LinhaRegistro } from './linha-registro';
import { ListController } from './list-controller';
import { paginaDoTipo } from './pagina-do-tipo';
import { TiposConfig } from './tipos-config';

/**
 * Base of a page that lists records of the declaration. The page says which list (`provideLista`) and how a record reads
 * (`descreverItem`); `zefo-lista` draws it.
 */
@Directive()
export abstract class ListaBasePage implements OnInit {
  readonly listController = inject(ListController);
  readonly configuracaoPlataforma = inject(ConfiguracaoPlataforma);
  protected readonly declaracaoService = inject(DeclaracaoService);
  protected readonly notificacaoService = inject(NotificacaoService);
  protected readonly pilha = inject(Pilha);
  protected readonly parametros = inject(ParametrosPagina);
  protected readonly destruicao = inject(DestroyRef);

  /** What the list is about and which types of record it takes. */
  readonly tiposConfig: TiposConfig = this.parametros.get<TiposConfig>('params') ?? this.parametros.data;

  protected readonly configParams: object = { pagina: this };

  ngOnInit(): void {
    const escolha = this.declaracaoService.declaracaoCorrente?.configuracao?.textosCompletoResumido?.opcaoCompletoResumido;
    if (escolha) {
      this.configuracaoPlataforma.opcaoCompletoResumido.set(escolha);
    }
    this.listController.itemExcluido.pipe(takeUntilDestroyed(this.destruicao)).subscribe((listas) => {
      if (listas[this.ficha]?.length === 0) {
        void this.pilha.setRoot('TiposPage', { ...this.tiposConfig });
      }
    });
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

  get data(): Registro[] {
    return this.listController.data;
  }

  set data(lista: Registro[]) {
    this.listController.data = lista;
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

  excluirItem(item: Registro, recarregar = true): void {
    this.confirmarExclusao(() => this.listController.confirmarExclusaoItem(item, recarregar));
  }

  excluirItems(itens: Registro[], recarregar = true): void {
    const exclusao = { nome: this.ficha, conteudo: itens };
    this.confirmarExclusao(() => this.listController.confirmarExclusaoItens(exclusao, recarregar));
  }

  protected confirmarExclusao(excluir: () => void, titulo = 'Exclusão', mensagem?: string): void {
    const pergunta = mensagem ?? `Deseja excluir esse(s) ${this.listController.labelLista}?`;
    this.notificacaoService.exibirCaixaMensagem(AlertFactory.confirmacaoExclusao('', excluir, undefined, titulo, pergunta));
  }

  /** Where the pages opened from here return to. */
  private get vista() {
    return { component: this.constructor as Type<unknown> };
  }
}
