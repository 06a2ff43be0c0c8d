import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, Subject, tap, throwError } from 'rxjs';

import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { TokenSessao } from '@services/sessao/token-sessao';
import { removeEmptyStrings } from '@services/texto/texto';

import {
  Declaracao,
  InformacoesBancarias,
  ListasDeclaracao,
  NomeFicha,
  NomeLista,
  OpcaoCompletoResumido,
  OpcaoTributacao,
  Registro,
  Terceiro,
} from './declaracao';
import { DeclaracaoCorrenteService } from './declaracao-corrente.service';
import { DeclaracaoExtrato } from './declaracao-extrato';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { montaListaParaExclusao, Pergunta, perguntaExclusaoTerceiro, perguntaExclusaoTerceiros } from './exclusao-terceiros';
import { ExtratoDeclaracoesService } from './extrato-declaracoes.service';
import { falhaGravacao } from './falha-gravacao';
import { ExclusaoItem, ExclusaoItens, FichaDeclaracao, ListasAposExclusao } from './ficha-declaracao';
import { Resumo } from './resumo';

const LISTAS: ReadonlySet<NomeFicha> = new Set<NomeLista>(['terceiros', 'rendimentos', 'pagamentos', 'bens', 'rendaVariavel']);

/** The one door to the declaration being edited, for every screen. */
@Injectable({ providedIn: 'root' })
export class DeclaracaoService {
  private readonly corrente = inject(DeclaracaoCorrenteService);
  private readonly rest = inject(DeclaracaoRestService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly analytics = inject(AnalyticsService);

  /** The declaration was loaded: time to draw it again. */
  readonly subjectRecarregar: Subject<void> = this.corrente.subjectRecarregar;

  /** Read it at every use and keep no reference: each load replaces it whole. */
  get declaracaoCorrente(): Declaracao | null {
    return this.corrente.declaracao;
  }

  set declaracaoCorrente(declaracao: Declaracao | null) {
    this.corrente.declaracao = declaracao;
  }

  obterDeclaracao(sessao: TokenSessao | null, _validar = true): Observable<Declaracao> {
    if (!sessao) {
      return throwError(() => new Error('Sessão expirada'));
    }
    return this.corrente.carregar(sessao).pipe(map(({ declaracao }) => declaracao));
  }

  recarregarDeclaracao(sessao: TokenSessao | null, validar = false): Observable<Declaracao> {
    return this.obterDeclaracao(sessao, validar).pipe(tap(() => this.subjectRecarregar.next()));
  }

  /** The declaration's own list: a change in place changes the declaration. */
  obterLista<N extends NomeLista>(nome: N): NonNullable<ListasDeclaracao[N]> {
    const listas: ListasDeclaracao = this.declaracaoCorrente ?? {};
    return (listas[nome] ??= [] as ListasDeclaracao[N]) as NonNullable<ListasDeclaracao[N]>;
  }

  // Records

  /** Creates the record, or replaces it when `substituir`. Delivers it as saved, with its `id`; the caller's own stays as it is. */
  atualizarFichaDeclaracao<T extends Registro>(ficha: FichaDeclaracao<T>, substituir = false, atalho = false): Observable<T> {
    const ehLista = LISTAS.has(ficha.nome);
    const dados = removeEmptyStrings(ficha.conteudo);
    const conteudo = Array.isArray(dados) ? dados[0] : dados;
    const limpa = { ...ficha, conteudo };
    return this.corrente
      .gravar(
        ({ exercicio }): Observable<unknown> =>
          substituir
            ? this.rest.putItemFichaDeclaracao(limpa, ehLista && !ficha.fichaAtualizaMultiplosItens)
            : this.rest.postFichaDeclaracao(limpa).pipe(tap(() => this.registrarInclusao(conteudo, exercicio, atalho))),
        (declaracao) => {
          if (!ehLista) {
            Object.assign(declaracao, { [ficha.nome]: conteudo });
          }
        },
      )
      .pipe(
        map((resposta) => (typeof resposta === 'string' ? Object.assign(conteudo, { id: resposta }) : conteudo)),
        catchError((falha) => throwError(() => falhaGravacao(falha))),
      );
  }

  private registrarInclusao({ tipo, codigo }: Registro, exercicio: number, atalho: boolean): void {
    this.analytics.logEvent(TipoAcaoAnalytics.getTipoAcao(tipo, atalho), exercicio, codigo);
  }

  /** Replaces a whole list. */
  atualizarItemsFichaDeclaracao<T extends Registro>(ficha: FichaDeclaracao<T> & { conteudo: T[] }): Observable<T[]> {
    const conteudo = removeEmptyStrings(ficha.conteudo);
    return this.corrente
      .gravar(
        () => this.rest.patchItemsFichaDeclaracao({ ...ficha, conteudo }),
        (declaracao) => Object.assign(declaracao, { [ficha.nome]: conteudo }),
      )
      .pipe(map(() => conteudo));
  }

  /** Delivers the list as it is afterwards; the caller puts it into the declaration. */
  excluirItemFichaDeclaracao(exclusao: ExclusaoItem): Observable<ListasAposExclusao> {
    const pedido = () => this.rest.deleteItemFichaDeclaracao(exclusao);
    return this.corrente.gravar(pedido).pipe(map((listas) => comListas(listas, exclusao.nome)));
  }

  excluirItensFichaDeclaracao(exclusao: ExclusaoItens): Observable<ListasAposExclusao> {
    const pedido = () => this.rest.deleteItensFichaDeclaracao(exclusao);
    return this.corrente.gravar(pedido).pipe(map((listas) => comListas(listas, `os ${exclusao.nome}`)));
  }

  montaListaParaExclusao(terceiro?: Terceiro | null): string[] {
    return montaListaParaExclusao(this.declaracaoCorrente, terceiro);
  }

  obterMensagemConfirmacaoExclusaoTerceiro(terceiro?: Terceiro | null): Pergunta {
    return perguntaExclusaoTerceiro(this.declaracaoCorrente, terceiro);
  }

  obterMensagemConfirmacaoExclusaoTerceiros({ conteudo }: ExclusaoItens): Pergunta {
    return perguntaExclusaoTerceiros(this.declaracaoCorrente, conteudo as Terceiro[]);
  }

  // The declaration as a whole

  alterarTextoCompletoResumido(opcao: OpcaoCompletoResumido): Observable<HttpResponse<unknown>> {
    return this.alterar(() => this.rest.putDeclaracaoTextoCompletoResumido(opcao));
  }

  alterarOpcaoInteresseExterior(opcao: boolean): Observable<HttpResponse<unknown>> {
    return this.alterar(() => this.rest.putDeclaracaoOpcaoInteresseExterior(opcao));
  }

  alterarIdadeNaturezaOcupacao(opcao: boolean): Observable<HttpResponse<unknown>> {
    return this.alterar(() => this.rest.putDeclaracaoIdadeNaturezaOcupacao(opcao));
  }

  alterarOpcaoTributacao(
    opcao: OpcaoTributacao,
    resumo?: Resumo,
    informacoesBancarias?: InformacoesBancarias,
  ): Observable<HttpResponse<unknown>> {
    return this.alterar(
      () => this.rest.putDeclaracaoOpcaoTributacao(opcao, resumo, informacoesBancarias),
      (declaracao) => (declaracao.opcaoTributacao = opcao),
    );
  }

  private alterar<T>(pedido: () => Observable<T>, aplicar?: (declaracao: Declaracao) => void): Observable<T> {
    return this.corrente.gravar(pedido, aplicar).pipe(catchError((falha) => throwError(() => falhaGravacao(falha))));
  }

  /** Deletes the content of the session's declaration. */
  limparDeclaracao(): Observable<void> {
    const { sub, exercicio } = this.sessao.getTokenSessao()!;
    return this.rest.deleteDeclaracao(sub, exercicio);
  }

  obterDadosUltimaAlteracao(): Observable<unknown> {
    this.corrente.preparar();
    return this.rest.getDadosUltimaAlteracao();
  }

  // Statement

  obterDeclaracoesExtrato(sessao: TokenSessao): Observable<DeclaracaoExtrato[]> {
    return this.extrato.obterTodas(sessao);
  }

  obterDeclaracaoExtratoPorExercicio(sessao: TokenSessao, exercicio: number): Observable<DeclaracaoExtrato> {
    return this.extrato.obterPorExercicio(sessao, exercicio);
  }
}

function comListas(listas: ListasAposExclusao | null, oQue: string): ListasAposExclusao {
  if (!listas) {
    throw new Error(`Erro no processamento.\nNão foi possível excluir ${oQue} da declaração.`);
  }
  return listas;
}
