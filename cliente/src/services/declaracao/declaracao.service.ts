import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, firstValueFrom, map, Observable, of, Subject, switchMap, tap, throwError } from 'rxjs';

import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { OpcoesRest } from '@services/rest/monitored-http';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { removeEmptyStrings } from '@services/texto/texto';
import { Esquema } from '@services/validacao/esquema';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { ArquivosLocaisService } from './arquivos-locais.service';
import { DadosCriacao, DadosDeclaracao } from './dados-criacao';
import { DadosDarfs, ParametrosDarf, RetornoDarf } from './darf';
import { DarfsService } from './darfs.service';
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
import { DeclaracaoCorrenteService, sessaoEncerrada } from './declaracao-corrente.service';
import { DeclaracaoExtrato, emPreenchimento } from './declaracao-extrato';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { DocumentoArquivo, DocumentoImpressao, ServicoZefo } from './documentos';
import { DocumentosDeclaracaoService } from './documentos-declaracao.service';
import { montaListaParaExclusao, Pergunta, perguntaExclusaoTerceiro, perguntaExclusaoTerceiros } from './exclusao-terceiros';
import { ExtratoDeclaracoesService } from './extrato-declaracoes.service';
import { falhaGravacao } from './falha-gravacao';
import { ExclusaoItem, ExclusaoItens, FichaDeclaracao, ListasAposExclusao } from './ficha-declaracao';
import { esquemaDoExercicio, indicadorIdentificacao } from './indicador-identificacao';
import { possuiRegistrosNaoSuportados } from './registros-suportados';
import { Resumo } from './resumo';
import { OpcoesTransmissao, RetornoTransmissao } from './transmissao';
import { TransmissaoDeclaracaoService } from './transmissao-declaracao.service';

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
  private readonly transmissao = inject(TransmissaoDeclaracaoService);
  private readonly arquivos = inject(ArquivosLocaisService);
  private readonly documentos = inject(DocumentosDeclaracaoService);
  private readonly darfs = inject(DarfsService);

  /** The declaration was loaded: time to draw it again. */
  readonly subjectRecarregar: Subject<void> = this.corrente.subjectRecarregar;

  /** Read it at every use and keep no reference: each load replaces it whole. */
  get declaracaoCorrente(): Declaracao | null {
    return this.corrente.declaracao;
  }

  set declaracaoCorrente(declaracao: Declaracao | null) {
    this.corrente.declaracao = declaracao;
  }

  get gravando(): boolean {
    return this.corrente.gravando;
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

  /** The declaration's own list: a change in place changes the declaration. */
  obterLista<N extends NomeLista>(nome: N): NonNullable<ListasDeclaracao[N]> {
    const listas: ListasDeclaracao = this.declaracaoCorrente ?? {};
    return (listas[nome] ??= [] as ListasDeclaracao[N]) as NonNullable<ListasDeclaracao[N]>;
  }

  // Records

  /** Creates the record, or replaces it when `substituir`. Delivers it as saved, with its `id`; the caller's own stays as it is. */
  atualizarFichaDeclaracao<T extends Registro>(ficha: FichaDeclaracao<T>, substituir = false, atalho = false): Observable<T> {
    const ehLista = LISTAS.has(ficha.nome);
    const conteudo = removeEmptyStrings(ficha.conteudo);
    const limpa = { ...ficha, conteudo };
    return this.corrente
      .gravar(
        ({ exercicio }): Observable<unknown> =>
          substituir
            ? this.substituirFicha(limpa, ehLista)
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

  private substituirFicha(ficha: FichaDeclaracao, ehLista: boolean): Observable<unknown> {
    return ehLista ? this.rest.putItemFichaDeclaracao(ficha, ficha.nome !== ID_SO_NO_REGISTRO) : this.rest.putFichaUnica(ficha);
  }

  private registrarInclusao({ tipo, codigo }: Registro, exercicio: number, atalho: boolean): void {
    this.analytics.logEvent(TipoAcaoAnalytics.getTipoAcao(tipo, atalho), exercicio, codigo);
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

  /** Whether another device has delivered or deleted the declaration on the screen. Nobody is asked before a change has been refused. */
  async encerrada(): Promise<boolean> {
    const { declaracaoCorrente } = this;
    if (!declaracaoCorrente || !this.corrente.conflito) {
      return false;
    }
    const atual = firstValueFrom(this.obterDeclaracaoExtratoPorExercicio(this.token, declaracaoCorrente.exercicio));
    return atual.then((declaracao) => !emPreenchimento(declaracao)).catch(() => false);
  }

  /** Deletes the content of the session's declaration. */
  limparDeclaracao(): Observable<void> {
    return this.rest.deleteDeclaracao(this.token.sub, this.token.exercicio);
  }

  getSchema(nome: string, exercicio: number, validador: VigiloValidator): Esquema | undefined {
    return esquemaDoExercicio(nome, exercicio, validador);
  }

  /** How many of the mandatory identification fields are filled in without error; nothing when nobody can tell. */
  descreverIdentificacao(declaracao: Declaracao, validador: VigiloValidator): string | undefined {
    const erros = this.validador.errosDe(declaracao);
    return erros && `${indicadorIdentificacao(declaracao, erros, validador)}% campos obrigatórios`;
  }

  // Statement

  obterDeclaracoesExtrato(sessao: TokenSessao): Observable<DeclaracaoExtrato[]> {
    return this.extrato.obterTodas(sessao);
  }

  obterDeclaracaoExtratoPorExercicio(
    sessao: TokenSessao,
    exercicio: number,
    opcoes?: Pick<OpcoesRest, 'conferida'>,
  ): Observable<DeclaracaoExtrato> {
    return this.extrato.obterPorExercicio(sessao, exercicio, opcoes);
  }

  // Delivery and what proves it

  transmitir(exercicio: number, opcoes?: OpcoesTransmissao): Observable<RetornoTransmissao> {
    return this.transmissao.transmitir(exercicio, opcoes);
  }

  armazenarTokenTransmissao(token: string): Observable<boolean> {
    return this.transmissao.armazenarTokenTransmissao(token);
  }

  getTokenTransmissao(cpf?: string, exercicio?: number): Promise<string | null> {
    return this.autenticacao.getTokenTransmissao(cpf, exercicio);
  }

  tokenTransmissaoEhValido(cpf: string, exercicio: number): Observable<boolean> {
    return defer(() => this.autenticacao.getTokenTransmissao(cpf, exercicio)).pipe(
      switchMap((token) => (token ? this.rest.tokenTransmissaoEhValido(cpf, exercicio, token) : of(false))),
    );
  }

  avaliarAplicacao(
    cpf: string,
    exercicio: number,
    protocolo: string,
    canalAvaliacao: number,
    canalPrestacao: number,
  ): Observable<{ url: string }> {
    return this.rest.avaliarAplicacao(cpf, exercicio, protocolo, canalAvaliacao, canalPrestacao);
  }

  /** `arquivo`: a declaration file as base64. */
  possuiRegistrosNaoSuportados(arquivo?: string | null): boolean {
    return possuiRegistrosNaoSuportados(arquivo);
  }

  // Documents and payment forms of a delivered declaration

  imprimir(cpf: string, exercicio: number, documento: DocumentoImpressao): Observable<true> {
    return this.documentos.imprimir(cpf, exercicio, documento);
  }

  baixarArquivo(cpf: string, exercicio: number, documento: DocumentoArquivo): Observable<true> {
    return this.documentos.baixarArquivo(cpf, exercicio, documento);
  }

  obterUrlZefo(cpf: string, exercicio: number, servico: ServicoZefo): Observable<{ url: string }> {
    return this.documentos.obterUrlZefo(cpf, exercicio, servico);
  }

  obterDadosDarfsDeclaracao(exercicio: number): Observable<DadosDarfs> {
    return this.darfs.obterDados(exercicio);
  }

  obterDarfPlumo(
    parametros: ParametrosDarf,
    codigoBarras: boolean,
    retornarBytes = false,
  ): Observable<RetornoDarf | RetornoDarf<Uint8Array> | true> {
    return this.darfs.obterDarf(parametros, codigoBarras, retornarBytes);
  }

  // New content for a declaration

  /** Starts an amending declaration, from an uploaded file or from the delivered one. */
  iniciarRetificadora(cpf: string, exercicio: number, arquivo?: unknown, dados: DadosCriacao = {}): Observable<TokenSessao> {
    return defer(() =>
      Promise.all([
        this.autenticacao.getTokenTransmissao(cpf, exercicio),
        arquivo ? this.arquivos.obterNumeroRecibo(cpf, exercicio) : undefined,
        this.autenticacao.getFirebaseInstanceID(),
      ]),
    ).pipe(
      switchMap(([tokenTransmissao, numeroRecibo, uuid]) => {
        const membros = { numeroRecibo, arquivo, tokenTransmissao, uuid: uuid ?? '', ...dados };
        return this.rest.postDeclaracao(cpf, this.token.dataNascimento, exercicio, membros);
      }),
    );
  }

  /** Imports the monthly self-employment records of that person; the answer's body sums the import up. */
  importarCarneLeao<T>(cpfContribuinte: string): Observable<HttpResponse<T>> {
    // "Tue Dec 22 2026 18:40:24 GMT-0300", without the name of the time zone.
    const dataAtualizacao = new Date().toString().split(' ').slice(0, 6).join(' ');
    const arquivo = { cpfContribuinte, dataAtualizacao };
    return this.corrente.gravar(({ exercicio, tipo }) =>
      this.rest.putConteudoDeclaracao<T>(this.token.sub, exercicio, tipo, arquivo, 'TipoCarneLeao'),
    );
  }

  /** What the agency knows; the resource "acessar-dados-declaracao" is for a session that may only read. */
  consultarDadosDeclaracao(
    cpf: string,
    exercicio: number,
    acao: TipoAcao,
    recurso?: 'dados-declaracao' | 'acessar-dados-declaracao',
  ): Observable<DadosDeclaracao<Declaracao>> {
    return this.rest.consultarDadosDeclaracao(cpf, exercicio, acao, recurso);
  }

  // Checks

  estaEmMalha(cpf: string, exercicio: number): Observable<boolean> {
    return this.rest.estaEmMalha(cpf, exercicio).pipe(map(({ malha }) => malha));
  }

  /** True when there are records that this client may not keep, although the back end's name for it says the opposite. */
  possuiRegistrosNaoPermitidos(cpf: string, exercicio: number): Observable<boolean> {
    return this.rest.possuiRegistrosNaoPermitidos(cpf, exercicio).pipe(map((resposta) => resposta['registros-permitidos']));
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
