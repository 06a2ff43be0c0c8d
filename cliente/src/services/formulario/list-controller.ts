import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defer, EMPTY, filter, map, Observable, of, Subject, switchMap, take, tap, throwError } from 'rxjs';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ExclusaoItens, ListasAposExclusao } from '@services/declaracao/ficha-declaracao';
import { momentoAtual, momentoDe } from '@services/declaracao/momento';
import { ouAvisar } from '@services/declaracao/ou-avisar';
import { foiUltrapassado } from '@services/declaracao/refazer';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService, OpcoesAlertaRapido } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { foiRecusado, naoExiste, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { LABEL_LISTA, ZEFO_NOME_LISTA } from './listas';

const NAO_ENCONTRADO = 404;
const EXCLUSAO_INCERTA = 'Ainda não se sabe se a exclusão foi feita. Espere a lista se atualizar.';
const EXCLUIDO = 'A exclusão foi feita.';
const NAO_EXCLUIDO = 'A exclusão não foi feita. Tente novamente.';

/** Amounts, CPF and CNPJ: a record that has none of another's was typed by somebody else. */
const NUMERO = /^(?=.*[1-9])[\d./]+[,-]\d\d$/;
const numerosDe = (item: Registro): unknown[] => Object.values(item).filter((valor) => NUMERO.test(String(valor)));

/**
 * One list of the declaration on one page: its records, the ones chosen for deletion, saving and deleting. It works on the
 * declaration's own list, and loads the declaration again after every change.
 */
@Injectable()
export class ListController {
  readonly nomeLista = inject(ZEFO_NOME_LISTA);
  readonly labelLista = LABEL_LISTA[this.nomeLista];
  /** Gives the back end's answer to every successful deletion. */
  readonly itemExcluido = new Subject<ListasAposExclusao>();

  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacaoService = inject(NotificacaoService);
  private readonly indicador = inject(LoadingIndicator);
  private readonly tradutorMensagens = inject(TradutorMensagensService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly pilha = inject(Pilha);
  private readonly parametros = inject(ParametrosPagina);
  private readonly configuracao = inject(ConfiguracaoPlataforma);

  private emEdicao = false;
  /**
   * A record that was sent without being taken or refused: the back end may have it all the same, or store it yet. It has the time of
   * change of one of these sends, to the second, and a new one is none of the records known before. Another device may have added one
   * in the same second, or an equal one at any time: two tenants pay the same rent.
   */
  private incerto?: { edicao: boolean; momentos: number[]; ids: unknown[]; numeros: unknown[] };
  private readonly selecao = new Map<string | undefined, Registro>();

  constructor() {
    const envios = this.parametros.get<[momento: number, igual: boolean][]>('envios');
    if (envios?.length) {
      // The client has ended since, and the back end may not have come to it yet.
      const { id } = this.parametros.get<Registro>('item') ?? {};
      const ids = id ? [id] : this.getLista().map((item) => item.id);
      this.incerto = { edicao: Boolean(id), momentos: envios.map(([momento]) => momento), ids, numeros: [] };
    }
  }

  get data(): Registro[] {
    return this.getLista();
  }

  getLista(nome = this.nomeLista): Registro[] {
    return this.declaracaoService.obterLista(nome);
  }

  // Records chosen for deletion

  getSelecionados(): Registro[] {
    return [...this.selecao.values()];
  }

  isSelecionado(item: Registro): boolean {
    return this.selecao.has(item.id);
  }

  selecionarItem(item: Registro): void {
    this.selecao.set(item.id, item);
  }

  desselecionarItem(item: Registro): void {
    this.selecao.delete(item.id);
  }

  desselecionarTodos(): void {
    this.selecao.clear();
  }

  // Saving

  /** The next save replaces the record of that `id` instead of adding one. */
  prepararEdicao(_item: Registro): void {
    this.emEdicao = true;
  }

  /**
   * Saves a record and gives its `id`; nothing where another device has deleted it meanwhile. The list shows the change at once and
   * takes it back when the back end refuses it. Once the back end has the record, the save has succeeded, whatever becomes of the
   * reload: a second try would make a second record. `sobre` is the declaration that an edited record was made from: where others were
   * faster nobody is told, for it can be made anew.
   */
  confirmarItem(item: Registro, atalho = false, sobre?: Declaracao | null): Observable<string | undefined> {
    const edicao = this.emEdicao;
    item['dataAtualizacao'] = momentoAtual();
    const ids = edicao ? [item.id] : this.getLista().map(({ id }) => id);
    const desfazer = this.mostrarMudanca(item, edicao);
    let feito: string | undefined;
    return this.declaracaoService.atualizarFichaDeclaracao({ nome: this.nomeLista, conteudo: item, sobre }, edicao, atalho).pipe(
      map((salvo) => {
        feito = 'O registro foi salvo';
        this.anotarSalvo(edicao);
        return (item.id = salvo.id);
      }),
      catchError((falha) => {
        desfazer();
        // Browsers send again what has broken off: others were faster than the second one, and the first may have been among them.
        if (!foiRecusado(falha) || (foiUltrapassado(falha) && !edicao)) {
          const antes = this.incerto ?? { momentos: [], numeros: [], ids };
          const momentos = [...antes.momentos, momentoDe(item)];
          this.incerto = { edicao, momentos, ids: antes.ids, numeros: [...antes.numeros, ...numerosDe(item)] };
        }
        if (foiUltrapassado(falha)) {
          return throwError(() => falha);
        }
        return edicao && naoExiste(falha) ? this.conferirInexistente(item, falha) : this.recusar(falha);
      }),
      switchMap((id) => this.recarregar(feito).pipe(map(() => id))),
      tap({
        next: (id) => this.notificacaoService.eventoItemFinalizouSalvamento.next(id !== undefined),
        error: () => this.notificacaoService.eventoItemFinalizouSalvamento.next(false),
      }),
    );
  }

  /** The last save had no answer; sent again, a new record might stand there twice. */
  get possuiInclusaoIncerta(): boolean {
    return this.incerto?.edicao === false;
  }

  get possuiGravacaoIncerta(): boolean {
    return this.incerto !== undefined;
  }

  /** The record that was saved without an answer, where the list has it. Its time of change tells by which send. */
  get gravadoSemResposta(): Registro | undefined {
    const { edicao, momentos, ids, numeros } = this.incerto!;
    const parecido = (item: Registro) => !numeros.length || numerosDe(item).some((numero) => numeros.includes(numero));
    return this.getLista().find(
      (item) => momentos.includes(momentoDe(item)) && ids.includes(item.id) === edicao && parecido(item),
    );
  }

  /** Looks whether the last save has worked, though nobody said so. */
  procurarGravacaoIncerta(): Observable<Registro | undefined> {
    return this.carregarDeclaracao().pipe(
      this.indicador.durante(),
      map(() => {
        const salvo = this.gravadoSemResposta;
        if (salvo) {
          this.anotarSalvo(this.incerto!.edicao);
        }
        return salvo;
      }),
      catchError((falha) => this.recusar(falha)),
    );
  }

  private anotarSalvo(edicao: boolean): void {
    this.incerto = undefined;
    this.notificacaoService.horaSalvamento = new Date();
    if (!edicao) {
      // A new one shows in the list, whatever that was narrowed to: who misses it would enter it again.
      this.configuracao.opcaoFiltro.set('');
    }
  }

  // Deleting

  /** Brings the list up to date for a question about it; nothing when that fails, which the taxpayer has been told then. */
  atualizar(): Observable<unknown> {
    return this.recarregar().pipe(filter(Boolean), this.indicador.durante());
  }

  confirmarExclusaoItem(item: Registro): void {
    const pedido = this.declaracaoService.excluirItemFichaDeclaracao({ nome: this.nomeLista, item });
    this.excluir(pedido, [item], 'gerais.erroExcluirItem');
  }

  confirmarExclusaoItens(exclusao: ExclusaoItens): void {
    this.excluir(this.declaracaoService.excluirItensFichaDeclaracao(exclusao), exclusao.conteudo, 'gerais.erroExcluirItens');
  }

  private excluir(pedido: Observable<ListasAposExclusao>, itens: Registro[], chaveErro: string): void {
    const feito = pedido.pipe(
      catchError((falha) => this.conferirExclusao(itens, falha)),
      switchMap((listas) => {
        const ficam = new Set(listas[this.nomeLista]?.map(({ id }) => String(id)));
        // As they were put in order when the declaration was loaded: the answer may have them as another program wrote them.
        const restantes = this.data.filter(({ id }) => ficam.has(id!));
        Object.assign(this.declaracaoService.declaracaoCorrente ?? {}, { [this.nomeLista]: restantes });
        this.notificacaoService.horaSalvamento = new Date();
        // Until it has come, the former tax and what went with the records would pass for what is there.
        return this.recarregar('A exclusão foi feita').pipe(
          map(() => listas),
          takeUntilDestroyed(this.declaracaoAberta),
        );
      }),
    );
    feito.pipe(this.indicador.durante('Processando...')).subscribe({
      next: (listas) => {
        this.notificacaoService.eventoItemFinalizouSalvamento.next(true);
        this.itemExcluido.next(listas);
      },
      error: (falha) => {
        const inexistente = naoExiste(falha) && !this.possui(itens);
        // Gone all the same, as whoever waits for it wants it to be.
        this.notificacaoService.eventoItemFinalizouSalvamento.next(inexistente);
        this.explicar(falha, inexistente ? 'gerais.erroExcluirItemInexistente' : chaveErro);
        // Without an answer the declaration is loaded again as soon as that can be done.
        const carga: Observable<unknown> = inexistente
          ? of(null)
          : foiRecusado(falha)
            ? EMPTY
            : this.declaracaoService.subjectRecarregar;
        carga.pipe(take(1), takeUntilDestroyed(this.declaracaoAberta)).subscribe(() => {
          this.itemExcluido.next({ [this.nomeLista]: this.getLista() });
          if ((falha as Error).message === EXCLUSAO_INCERTA) {
            this.notificacaoService.exibirAlertaRapido(this.possui(itens) ? NAO_EXCLUIDO : EXCLUIDO);
          }
        });
      },
    });
  }

  /** Its end is also that of what is still to be said. The page of the list may go before, with its last record. */
  private get declaracaoAberta(): DestroyRef {
    return this.pilha.injetor.get(DestroyRef);
  }

  /** Unless the back end has refused it nobody knows whether the records have gone: the declaration tells. */
  private conferirExclusao(itens: Registro[], falha: unknown): Observable<ListasAposExclusao> {
    const falhar = () => throwError(() => falha);
    if (foiRecusado(falha) && !naoExiste(falha)) {
      return falhar();
    }
    return this.carregarDeclaracao().pipe(
      catchError(() => (foiRecusado(falha) ? falhar() : throwError(() => new AppError(EXCLUSAO_INCERTA)))),
      switchMap(() => (naoExiste(falha) || this.possui(itens) ? falhar() : of({ [this.nomeLista]: this.data }))),
    );
  }

  private possui(itens: Registro[]): boolean {
    return this.data.some(({ id }) => itens.some((item) => item.id === id));
  }

  /** Changes the list before the back end has answered; gives the way back. */
  private mostrarMudanca(item: Registro, edicao: boolean): () => void {
    const lista = this.data;
    const indice = edicao ? lista.findIndex(({ id }) => id === item.id) : lista.length;
    if (indice < 0) {
      return () => undefined;
    }
    const anterior = lista.splice(indice, 1, item);
    return () => {
      const atual = lista.indexOf(item);
      if (atual >= 0) {
        lista.splice(atual, 1, ...anterior);
      }
    };
  }

  /** What stands in front of the back end may have said so, while that is started anew: only the declaration tells. */
  private conferirInexistente(item: Registro, falha: unknown): Observable<string | undefined> {
    return this.carregarDeclaracao().pipe(
      catchError(() => of(null)),
      switchMap(() => (this.possui([item]) ? this.recusar(falha) : this.avisarInexistente(falha))),
    );
  }

  /** The record is gone, and with the last one the list gives way to the types. */
  private avisarInexistente(falha: unknown): Observable<string | undefined> {
    this.notificacaoService.exibirAlertaRapido(this.tradutorMensagens.obterTexto('gerais.erroAlterarItemInexistente'));
    if (this.data.length > 0) {
      return of(undefined);
    }
    const params = this.parametros.get<Record<string, unknown>>('params') ?? this.parametros.data;
    void this.pilha.setRoot('TiposPage', params, { semPerguntar: true });
    return throwError(() => falha);
  }

  private recusar(falha: unknown): Observable<never> {
    // It is about the form, which goes once the record is saved or given up.
    this.explicar(falha, 'gerais.erroSalvarItem', { fecharAoMudarPagina: true });
    return throwError(() => falha);
  }

  /** A refusal has a text of its own, a broken back end has none. */
  private explicar(falha: unknown, chave: string, ...opcoes: OpcoesAlertaRapido[]): void {
    if (!falhaAvisada(falha)) {
      const status = statusDe(falha) ?? 0;
      const motivo = status < 500 && status !== NAO_ENCONTRADO ? textoFalha(falha) : '';
      this.notificacaoService.exibirAlertaRapido(motivo || this.tradutorMensagens.obterTexto(chave), ...opcoes);
    }
  }

  private carregarDeclaracao(): Observable<unknown> {
    return defer(() => this.declaracaoService.obterDeclaracao(this.sessao.getTokenSessao()!));
  }

  /** `feito`: what has succeeded already, whatever becomes of this. */
  private recarregar(feito?: string): Observable<unknown> {
    return this.carregarDeclaracao().pipe(ouAvisar(this.notificacaoService, feito));
  }
}
