import { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, retry, Subject, tap, throwError, timer } from 'rxjs';

import { AppError } from '@services/rest/app-error';
import { corpoFalha, corpoJson, foiRecusado, semResposta, statusDe } from '@services/rest/erro-rest';
import { lerJson } from '@services/rest/ler-json';
import { OpcoesRest } from '@services/rest/monitored-http';
import { registroDe, RestBaseService } from '@services/rest/rest-base.service';
import { falhaAvisada, textoRecusa } from '@services/rest/texto-falha';
import { chaveDoRegistro, RascunhoStorage } from '@services/sessao/rascunho-storage.service';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { decodificarToken, TokenSessao } from '@services/sessao/token-sessao';

import { ATRASO } from './copias-atrasadas';
import { DadosCriacao, DadosDeclaracao, DestinoConteudo } from './dados-criacao';
import { DadosDarfs, ParametrosDarf, RetornoDarf } from './darf';
import { Configuracao, Declaracao, InformacoesBancarias, OpcaoCompletoResumido, OpcaoTributacao, Registro } from './declaracao';
import { DeclaracaoExtrato } from './declaracao-extrato';
import { ArquivoDeclaracao, DocumentoArquivo, DocumentoImpressao, ServicoZefo, SERVICOS_ZEFO } from './documentos';
import { ExclusaoItem, ExclusaoItens, FichaDeclaracao } from './ficha-declaracao';
import { Resumo } from './resumo';

type Resposta<T = unknown> = Observable<HttpResponse<T>>;

/** Credentials of a declaration's owner; a missing one travels as the text "null". */
type Credencial = string | null | undefined;

const caminhoDeclaracao = (cpf: string, exercicio: number) => `api/contribuintes/${cpf}/declaracoes/${exercicio}`;

/** For paths that stand as given, without the prepared declaration in front. */
const SEM_RECURSO = { concatBaseUrl: false };

/** Who starts or deletes something looks at what is there when the answer gets lost. */
const CONFERIDA = { conferida: true };

/**
 * The header that brings a declaration's version, and takes it back with each change: the back end refuses with 412 what was meant for
 * another one, also what it comes to when everybody has given up waiting. Not an ETag: what compresses answers on their way rewrites those.
 */
export const VERSAO = 'Versao-Declaracao';
export const comVersao = (versao?: string): OpcoesRest => (versao ? { headers: { [VERSAO]: versao } } : {});

export const PRE_PREENCHIDA_INDISPONIVEL = 'Consulta aos dados da pré-preenchida não disponível. Tente novamente mais tarde!';

const PARAMETROS_DARF = [
  'valorDarf',
  'nomeContribuinte',
  'ufFundo',
  'tipoFundo',
  'cnpjFundo',
  'nomeMunicipio',
  'quotaUnica',
  'dataVencimento',
  'idDoacao',
] as const;

/**
 * The back end's declaration resource. It works on the declaration that was prepared last: loading, creating, replacing or deleting
 * a whole declaration prepares it, and the operations on records follow.
 */
@Injectable({ providedIn: 'root' })
export class DeclaracaoRestService extends RestBaseService {
  private readonly rascunhos = inject(RascunhoStorage);
  private preparada?: { cpf: string; exercicio: number };
  private iniciadaEm = -Infinity;
  /** A declaration has begun anew. */
  readonly iniciada = new Subject<void>();

  constructor() {
    super('api');
  }

  protected override getResourcePath(): string {
    return this.preparada ? caminhoDeclaracao(this.preparada.cpf, this.preparada.exercicio) : super.getResourcePath();
  }

  prepararParaDeclaracao(cpf: string, exercicio: number): void {
    this.preparada = { cpf, exercicio };
  }

  // The declaration as a whole

  getDeclaracao(cpf: string, exercicio: number): Resposta<Declaracao | null> {
    this.prepararParaDeclaracao(cpf, exercicio);
    // One that has just begun may not be known yet where it is read.
    const nova = (falha: unknown) => statusDe(falha) === 404 && Date.now() - this.iniciadaEm < ATRASO;
    return this.getResposta<Declaracao | null>().pipe(
      retry({ delay: (falha) => (nova(falha) ? timer(1000) : throwError(() => falha)) }),
      catchError((falha) => {
        const naoEncontrada = statusDe(falha) === 404 && "'Erro no processamento.\nDeclaração não encontrada.";
        throw naoEncontrada
          ? new AppError(naoEncontrada, '', falha)
          : comTexto(falha, 'Ocorreu um erro no servidor. Tente novamente mais tarde!');
      }),
    );
  }

  /** The same request without a word to anyone when it fails. */
  conferirDeclaracao(cpf: string, exercicio: number): Resposta<Declaracao | null> {
    return this.http
      .get(caminhoDeclaracao(cpf, exercicio))
      .pipe(map((resposta) => resposta.clone({ body: lerJson<Declaracao | null>(resposta.body || 'null') })));
  }

  postDeclaracao(
    cpf: string,
    dataNascimento: string,
    exercicio: number,
    { versao, ...dados }: DadosCriacao,
  ): Observable<TokenSessao> {
    this.prepararParaDeclaracao(cpf, exercicio);
    const corpo = { ...dados, cpf, dataNascimento, exercicio };
    const enviar = (opcoes?: OpcoesRest) => this.post('', corpo, { ...comVersao(versao), ...opcoes });
    return (dados.substituir ? duasVezes(enviar) : enviar(CONFERIDA)).pipe(
      tap(() => {
        this.iniciadaEm = Date.now();
        this.iniciada.next();
        this.esquecerRascunho(cpf, exercicio);
      }),
      map((resposta) => {
        const token = decodificarToken(resposta.headers.get('Authorization') ?? '');
        if (!token) {
          throw new AppError('erros.autenticacao.token_nao_retornado', '', resposta);
        }
        return token;
      }),
    );
  }

  putConteudoDeclaracao<T>(
    cpf: string,
    exercicio: number,
    tipo: string,
    arquivo: unknown,
    destino: DestinoConteudo,
    versao?: string,
  ): Resposta<T> {
    this.prepararParaDeclaracao(cpf, exercicio);
    return this.substituir<T>('/atualiza-conteudo', { cpf, exercicio, tipo, arquivo, destino }, versao);
  }

  deleteDeclaracao(cpf: string, exercicio: number, versao?: string): Observable<void> {
    this.prepararParaDeclaracao(cpf, exercicio);
    return this.delete('', { ...CONFERIDA, ...comVersao(versao) }).pipe(map(() => this.esquecerRascunho(cpf, exercicio)));
  }

  /** What was being typed belonged to the content that has gone. */
  esquecerRascunho(cpf: string, exercicio: number): void {
    void this.rascunhos.excluirSe((dono) => dono.cpf === cpf && dono.exercicio === exercicio);
  }

  // Options of the whole declaration

  putDeclaracaoTextoCompletoResumido(opcaoCompletoResumido: OpcaoCompletoResumido, versao?: string): Resposta {
    return this.putConfiguracao('textosCompletoResumido', { opcaoCompletoResumido }, versao);
  }

  putDeclaracaoOpcaoInteresseExterior(opcaoInteresseExterior: boolean, versao?: string): Resposta {
    return this.putConfiguracao('interesseExterior', { opcaoInteresseExterior }, versao);
  }

  putDeclaracaoIdadeNaturezaOcupacao(opcaoIdadeNaturezaOcupacao: boolean, versao?: string): Resposta {
    return this.putConfiguracao('naturezaOcupacao', { opcaoIdadeNaturezaOcupacao }, versao);
  }

  putDeclaracaoOpcaoTributacao(
    opcaoTributacao: OpcaoTributacao,
    resumo?: Resumo,
    informacoesBancarias?: InformacoesBancarias,
    versao?: string,
  ): Resposta {
    return this.put('/opcao-tributacao', { opcaoTributacao, resumo, informacoesBancarias }, comVersao(versao));
  }

  private putConfiguracao<N extends keyof Configuracao>(nomeConfiguracao: N, valor: Configuracao[N], versao?: string): Resposta {
    return this.put('/configuracao', { nomeConfiguracao, valor }, comVersao(versao));
  }

  // Records

  /** The answer brings the `id` of the new record. */
  postFichaDeclaracao({ nome, conteudo }: FichaDeclaracao, versao?: string): Resposta<{ id?: unknown }> {
    return this.post<{ id?: unknown }>(`/conteudo/${nome}`, conteudo, comVersao(versao)).pipe(
      tap((resposta) => registroDe(resposta)),
    );
  }

  /** `versao`: of the declaration that the record was made from. The back end refuses it with 412 once it has another one. */
  putItemFichaDeclaracao({ nome, conteudo }: FichaDeclaracao, comId: boolean, versao?: string): Resposta {
    return this.put(`/conteudo/${nome}${comId ? `/${encodeURIComponent(conteudo.id!)}` : ''}`, conteudo, comVersao(versao)).pipe(
      tap(() => this.rascunhos.esquecer(chaveDoRegistro(nome, conteudo.id))),
    );
  }

  putFichaUnica({ nome, conteudo }: FichaDeclaracao, versao?: string): Resposta {
    return this.substituir(`/conteudo/${nome}`, conteudo, versao).pipe(tap(() => this.rascunhos.esquecer(chaveDoRegistro(nome))));
  }

  private substituir<T = unknown>(caminho: string, conteudo: unknown, versao?: string): Resposta<T> {
    return duasVezes((opcoes) => this.put<T>(caminho, conteudo, { ...comVersao(versao), ...opcoes }));
  }

  deleteItemFichaDeclaracao({ nome, item }: ExclusaoItem, versao?: string): Resposta {
    return this.delete(`/conteudo/${nome}/${encodeURIComponent(item.id!)}`, { ...CONFERIDA, ...comVersao(versao) });
  }

  deleteItensFichaDeclaracao({ nome, conteudo }: ExclusaoItens, versao?: string): Resposta {
    const ids = conteudo.map(({ id }) => id);
    return this.post(`/conteudo/${nome}/solicitacao-exclusao`, ids, { ...CONFERIDA, ...comVersao(versao) });
  }

  // Statement

  getDeclaracoesExtrato({ sub }: TokenSessao, opcoes?: OpcoesRest): Observable<DeclaracaoExtrato[]> {
    return this.get(`listar/contribuintes/${sub}/declaracoes`, opcoes, SEM_RECURSO);
  }

  getDeclaracoesExtratoPorExercicio({ sub }: TokenSessao, exercicio: number, opcoes?: OpcoesRest): Observable<DeclaracaoExtrato> {
    return this.get(`listar/contribuintes/${sub}/declaracoes/${exercicio}`, opcoes, SEM_RECURSO);
  }

  // Checks and queries

  /** True when there are records that this client may not keep, although the back end's name for it says the opposite. */
  possuiRegistrosNaoPermitidos(cpf: string, exercicio: number): Observable<boolean> {
    const resposta = this.consultar<{ 'registros-permitidos': boolean }>(cpf, exercicio, 'verifica-registros-nao-permitidos');
    return resposta.pipe(map((resultado) => resultado['registros-permitidos']));
  }

  estaEmMalha(cpf: string, exercicio: number): Observable<boolean> {
    return this.consultar<{ malha: boolean }>(cpf, exercicio, 'malha').pipe(map(({ malha }) => malha));
  }

  tokenTransmissaoEhValido(cpf: string, exercicio: number, token: string): Observable<boolean> {
    return this.consultar(cpf, exercicio, `token-transmissao/${encodeURIComponent(token)}`);
  }

  consultarDadosDeclaracao(
    cpf: string,
    exercicio: number,
    acao: TipoAcao,
    recurso = 'dados-declaracao',
  ): Observable<DadosDeclaracao<Declaracao>> {
    return this.consultar<DadosDeclaracao<Declaracao>>(cpf, exercicio, `acao/${acao}/${recurso}`).pipe(
      catchError((falha) => throwError(() => comTexto(falha, PRE_PREENCHIDA_INDISPONIVEL))),
    );
  }

  avaliarAplicacao(
    cpf: string,
    exercicio: number,
    protocolo: string,
    canalAvaliacao: number,
    canalPrestacao: number,
  ): Observable<{ url: string }> {
    const params = { protocolo, canalAvaliacao, canalPrestacao };
    return this.consultar<{ url: string }>(cpf, exercicio, 'avaliacao', { params }).pipe(
      catchError((falha) => throwError(() => comTexto(falha, 'Falha ao iniciar avaliação. Por favor tente novemente!'))),
    );
  }

  obterRelatorio<T>(nome: string): Observable<T> {
    return this.get(`/relatorios/${nome}`);
  }

  obterImpostoRra<T>(dados: Registro, exercicio: number): Observable<T> {
    return this.post<T>(`api/rra/calcular-imposto/${exercicio}`, dados, { params: { replaceUrl: true } }).pipe(map(registroDe));
  }

  private consultar<T>(cpf: string, exercicio: number, recurso: string, opcoes?: OpcoesRest): Observable<T> {
    return this.get<T>(`${caminhoDeclaracao(cpf, exercicio)}/${recurso}`, opcoes, SEM_RECURSO);
  }

  // Documents and the agency's own pages

  baixarArquivoDeclaracao(
    cpf: string,
    exercicio: number,
    documento: DocumentoImpressao | DocumentoArquivo,
    token: Credencial,
    uuid: Credencial,
  ): Observable<ArquivoDeclaracao> {
    const params = { tokenTransmissao: String(token ?? null), uuid: String(uuid ?? null) };
    const semTexto = `Falha ao recuperar ${documento.toUpperCase()}. Tente novamente mais tarde.`;
    return this.get<ArquivoDeclaracao>(
      `/salvar-recuperar/arquivo/${documento}/${cpf}/${exercicio}`,
      { params },
      SEM_RECURSO,
    ).pipe(catchError((falha) => throwError(() => (semTextoParaUsuario(falha) ? falha : comTexto(falha, semTexto)))));
  }

  /** Forgets the prepared declaration: what follows concerns a delivered one. */
  obterUrlZefo(
    servico: ServicoZefo,
    cpf: string,
    exercicio: number,
    dados: { tokenTransmissao?: Credencial; tokenAtivacaoIVEX?: Credencial; uuid?: Credencial },
  ): Observable<{ url: string }> {
    this.preparada = undefined;
    const corpo = {
      tokenTransmissao: dados.tokenTransmissao ?? null,
      tokenAtivacaoIVEX: dados.tokenAtivacaoIVEX ?? null,
      uuid: dados.uuid ?? null,
      operacao: SERVICOS_ZEFO[servico] ?? null,
    };
    const caminho = `${caminhoDeclaracao(cpf, exercicio)}/${servico}`;
    return this.post<{ url: string }>(caminho, corpo, { params: { replaceUrl: true } }).pipe(map(registroDe));
  }

  obterDadosDarfDeclaracao(cpf: string, exercicio: number, token: Credencial): Observable<DadosDarfs> {
    const params = { tokenTransmissao: String(token ?? null) };
    return this.get(`/salvar-recuperar/darfs/${cpf}/${exercicio}`, { params }, SEM_RECURSO);
  }

  obterDarfPlumo(
    cpf: string,
    exercicio: number,
    token: Credencial,
    { tipoDarf, ...parametros }: ParametrosDarf,
    codigoBarras: boolean,
  ): Observable<RetornoDarf> {
    const informados = PARAMETROS_DARF.map((nome) => [nome, parametros[nome]]).filter(
      ([, valor]) => valor != null && valor !== '',
    );
    const params = { ...Object.fromEntries(informados), tokenTransmissao: String(token ?? null) };
    const recurso = codigoBarras ? 'codBarras' : 'pdf';
    return this.get(`/salvar-recuperar/${recurso}/${cpf}/${exercicio}/${tipoDarf}`, { params }, SEM_RECURSO);
  }
}

/**
 * Puts something whole in the place of what is there. That can be done twice: nobody hears of a lost answer, or of an error that may be a
 * gateway's, before the second one.
 */
const duasVezes = <T>(enviar: (opcoes?: OpcoesRest) => Resposta<T>): Resposta<T> => {
  const explicada = (falha: unknown) =>
    foiRecusado(falha) || falhaAvisada(falha) || (!semResposta(falha) && (corpoJson(falha) || textoRecusa(falha)));
  return enviar(CONFERIDA).pipe(catchError((falha) => (explicada(falha) ? throwError(() => falha) : enviar())));
};

/** An error with the text that the back end sent with its refusal, or with the one that stands in for it. */
function comTexto(falha: unknown, semTexto: string): AppError {
  return new AppError(textoRecusa(falha) || semTexto, '', falha);
}

/** No answer, or a server's error page: nothing in it is meant for the user. */
function semTextoParaUsuario(falha: unknown): boolean {
  const status = statusDe(falha);
  return !status || (status >= 500 && corpoFalha(falha)!.includes('html'));
}
