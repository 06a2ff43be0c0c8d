import { HttpResponse } from '@angular/common/http';
import { inject, Injectable, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, firstValueFrom, map, Observable, startWith, Subject, tap, throwError } from 'rxjs';

import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TokenSessao } from '@services/sessao/token-sessao';
import { removeEmptyStrings } from '@services/texto/texto';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import {
  Declaracao,
  ListasDeclaracao,
  NomeFicha,
  NomeLista,
  OpcaoCompletoResumido,
  OpcaoTributacao,
  Registro,
} from './declaracao';
import { DeclaracaoCorrenteService, sessaoEncerrada } from './declaracao-corrente.service';
import { emPreenchimento } from './declaracao-extrato';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { ExtratoDeclaracoesService } from './extrato-declaracoes.service';
import { falhaGravacao } from './falha-gravacao';
import { ExclusaoItem, ExclusaoItens, FichaDeclaracao, ListasAposExclusao } from './ficha-declaracao';
import { refazer } from './refazer';
import { indicadorIdentificacao } from './indicador-identificacao';
import { eventoInclusao } from './tipos-registro';

type Mudanca<T> = (versao: string | undefined, declaracao: Declaracao) => Observable<T>;

/** The back end replaces the records of this list at the address of the list. */
const ID_SO_NO_REGISTRO: NomeLista = 'rendaVariavel';
const LISTAS: ReadonlySet<NomeFicha> = new Set<NomeLista>(['terceiros', 'rendimentos', 'pagamentos', 'bens', 'rendaVariavel']);

/** The one door to the declaration being edited, for every screen. */
@Injectable({ providedIn: 'root' })
export class DeclaracaoService {
  private readonly corrente = inject(DeclaracaoCorrenteService);
  private readonly rest = inject(DeclaracaoRestService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly analytics = inject(AnalyticsService);
  private readonly validador = inject(ValidadorDeclaracaoService);

  /** The declaration was loaded: time to draw it again. */
  readonly subjectRecarregar: Subject<void> = this.corrente.subjectRecarregar;

  /** Read it at every use and keep no reference: each load replaces it whole. */
  get declaracaoCorrente(): Declaracao | null {
    return this.corrente.declaracao;
  }

  set declaracaoCorrente(declaracao: Declaracao | null) {
    this.corrente.declaracao = declaracao;
  }

  /** For pages that stay open while another one is loaded: each load replaces the declaration. */
  acompanhar(): Signal<Declaracao> {
    const declaracao = this.subjectRecarregar.pipe(
      startWith(undefined),
      map(() => this.declaracaoCorrente!),
    );
    return toSignal(declaracao, { requireSync: true });
  }

  get gravando(): boolean {
    return this.corrente.gravando;
  }

  /** Whoever delivers it needn't load it again. */
  get emDia(): boolean {
    return this.corrente.emDia;
  }

  obterDeclaracao(sessao: TokenSessao | null, validar = true): Observable<Declaracao> {
    return sessao ? this.corrente.carregar(sessao, validar) : throwError(sessaoEncerrada);
  }

  recarregarDeclaracao(sessao: TokenSessao | null, validar = false): Observable<Declaracao> {
    return this.obterDeclaracao(sessao, validar).pipe(tap(() => this.subjectRecarregar.next()));
  }

  /** For who writes a record whole: first brings what other windows have changed. It never fails, as the write tells what is wrong. */
  atualizarDeclaracao(): Observable<unknown> {
    return this.corrente.atualizar();
  }

  /** Tells of a session that has ended, and leaves the declaration as it is. */
  conferirSessao(): Observable<unknown> {
    return this.corrente.conferirSessao();
  }

  /** The declaration's own list: a change in place changes the declaration. */
  obterLista<N extends NomeLista>(nome: N): NonNullable<ListasDeclaracao[N]> {
    const listas: ListasDeclaracao = this.declaracaoCorrente ?? {};
    return (listas[nome] ??= [] as ListasDeclaracao[N]) as NonNullable<ListasDeclaracao[N]>;
  }

  // Records

  /**
   * Creates the record, or replaces it when `substituir`. Delivers it as saved, with its `id`; the caller's own stays as it is.
   * What replaces another is made from fresh data, and both are repeated with `refazer`.
   */
  atualizarFichaDeclaracao<T extends Registro>(ficha: FichaDeclaracao<T>, substituir = false, atalho = false): Observable<T> {
    const ehLista = LISTAS.has(ficha.nome);
    const conteudo = removeEmptyStrings(ficha.conteudo);
    const limpa = { ...ficha, conteudo };
    return this.corrente
      .gravar(
        (declaracao): Observable<HttpResponse<unknown>> =>
          substituir
            ? this.substituirFicha(limpa, ehLista, this.corrente.versaoDe(ficha.sobre ?? declaracao))
            : this.rest
                .postFichaDeclaracao(limpa, this.corrente.versaoDe(declaracao))
                .pipe(tap(() => this.registrarInclusao(conteudo, declaracao.exercicio, atalho))),
        (declaracao, resposta) => {
          if (!ehLista) {
            Object.assign(declaracao, { [ficha.nome]: conteudo });
          }
          // A record replaced in a list may have changed others.
          if (!ehLista || !substituir) {
            this.corrente.seguirVersao(declaracao, resposta);
          }
        },
      )
      .pipe(
        map(({ body }) => Object.assign(conteudo, substituir ? {} : { id: (body as Registro).id })),
        catchError((falha) => throwError(() => falhaGravacao(falha))),
      );
  }

  private substituirFicha(ficha: FichaDeclaracao, ehLista: boolean, versao?: string): Observable<HttpResponse<unknown>> {
    return ehLista
      ? this.rest.putItemFichaDeclaracao(ficha, ficha.nome !== ID_SO_NO_REGISTRO, versao)
      : this.rest.putFichaUnica(ficha, versao);
  }

  private registrarInclusao({ tipo, codigo }: Registro, exercicio: number, atalho: boolean): void {
    this.analytics.logEvent(eventoInclusao(tipo, atalho), exercicio, codigo);
  }

  /** Delivers the list as it is afterwards; the caller puts it into the declaration. */
  excluirItemFichaDeclaracao(exclusao: ExclusaoItem): Observable<ListasAposExclusao> {
    return this.excluir((versao) => this.rest.deleteItemFichaDeclaracao(exclusao, versao), exclusao.nome);
  }

  excluirItensFichaDeclaracao(exclusao: ExclusaoItens): Observable<ListasAposExclusao> {
    return this.excluir((versao) => this.rest.deleteItensFichaDeclaracao(exclusao, versao), `os ${exclusao.nome}`);
  }

  private excluir(pedido: Mudanca<HttpResponse<unknown>>, oQue: string): Observable<ListasAposExclusao> {
    return this.mudar(pedido).pipe(map(({ body }) => comListas(body, oQue)));
  }

  // The declaration as a whole

  alterarTextoCompletoResumido(opcao: OpcaoCompletoResumido): Observable<HttpResponse<unknown>> {
    return this.alterar((versao) => this.rest.putDeclaracaoTextoCompletoResumido(opcao, versao));
  }

  alterarOpcaoInteresseExterior(opcao: boolean): Observable<HttpResponse<unknown>> {
    return this.alterar((versao) => this.rest.putDeclaracaoOpcaoInteresseExterior(opcao, versao));
  }

  alterarIdadeNaturezaOcupacao(opcao: boolean): Observable<HttpResponse<unknown>> {
    return this.alterar((versao) => this.rest.putDeclaracaoIdadeNaturezaOcupacao(opcao, versao));
  }

  alterarOpcaoTributacao(opcao: OpcaoTributacao): Observable<HttpResponse<unknown>> {
    return this.alterar(
      (versao, { resumo, informacoesBancarias }) =>
        this.rest.putDeclaracaoOpcaoTributacao(opcao, resumo, informacoesBancarias, versao),
      (declaracao) => (declaracao.opcaoTributacao = opcao),
    );
  }

  private alterar<T>(pedido: Mudanca<T>, aplicar?: (declaracao: Declaracao) => void): Observable<T> {
    return this.mudar(pedido, (declaracao, resposta) => {
      aplicar?.(declaracao);
      this.corrente.seguirVersao(declaracao, resposta);
    }).pipe(catchError((falha) => throwError(() => falhaGravacao(falha))));
  }

  /** Sends what holds whatever else is in the declaration. Where others were faster it goes again. */
  private mudar<T>(pedido: Mudanca<T>, aplicar?: (declaracao: Declaracao, resposta: T) => void): Observable<T> {
    return this.corrente
      .gravar((declaracao) => pedido(this.corrente.versaoDe(declaracao), declaracao), aplicar)
      .pipe(refazer(() => this.corrente.atualizar()));
  }

  /** Whether another device has delivered or deleted the declaration on the screen. Nobody is asked before a change has been refused. */
  async encerrada(): Promise<boolean> {
    const { declaracaoCorrente } = this;
    if (!declaracaoCorrente || !this.corrente.conflito) {
      return false;
    }
    const atual = firstValueFrom(this.extrato.obterPorExercicio(this.token, declaracaoCorrente.exercicio));
    return atual.then((declaracao) => !emPreenchimento(declaracao)).catch(() => false);
  }

  /** How many of the mandatory identification fields are filled in without error; nothing when nobody can tell. */
  descreverIdentificacao(declaracao: Declaracao): string | undefined {
    const erros = this.validador.errosDe(declaracao);
    return erros && `${indicadorIdentificacao(declaracao, erros, this.validador.vigiloValidator)}% campos obrigatórios`;
  }

  /** Imports the monthly self-employment records of that person; the answer's body sums the import up. */
  importarCarneLeao<T>(cpfContribuinte: string): Observable<HttpResponse<T>> {
    // "Tue Dec 22 2026 18:40:24 GMT-0300", without the name of the time zone.
    const dataAtualizacao = new Date().toString().split(' ').slice(0, 6).join(' ');
    const arquivo = { cpfContribuinte, dataAtualizacao };
    return this.mudar((versao, { exercicio, tipo }) =>
      this.rest.putConteudoDeclaracao<T>(this.token.sub, exercicio, tipo, arquivo, 'TipoCarneLeao', versao),
    );
  }

  obterRelatorio<T>(nome: string): Observable<T> {
    return this.corrente.consultar(() => this.rest.obterRelatorio<T>(nome));
  }

  /** The operations that read it run inside a session. */
  private get token(): TokenSessao {
    return this.autenticacao.tokenSessao!;
  }
}

function comListas(listas: unknown, oQue: string): ListasAposExclusao {
  if (!listas || typeof listas !== 'object') {
    throw new Error(`Erro no processamento.\nNão foi possível excluir ${oQue} da declaração.`);
  }
  return listas;
}
