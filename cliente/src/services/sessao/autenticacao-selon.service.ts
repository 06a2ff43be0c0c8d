import { HttpClient, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, EMPTY, map, MonoTypeOperatorFunction, Observable, of, tap, throwError } from 'rxjs';

import { URL_BASE } from '@services/ambiente/ambiente';
import { EventoAnalytics, TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';

import { AutenticacaoStorage } from './autenticacao-storage';
import { NAO_AUTORIZADO, traduzirFalhaSelon } from './erros-selon';
import { ModoAcesso, NivelAcessoGov } from './niveis';
import { decodificarToken, semBearer, TokenSessao } from './token-sessao';

const AUTENTICACAO = `${URL_BASE}/autenticacao`;

interface Endereco {
  url: string;
}

/** The taxpayer whom the session may act for. */
export interface DadosRepresentado {
  nome: string;
  dataExpiracao: string;
  representadoPor: string;
  cpf: string;
}

/** The same page once more, and neither one that its window brings back nor an address out of the browser's history. */
function carregadaDeNovo(): boolean {
  const [navegacao] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  // A frame that comes anew with the page around it says of itself that somebody went to it.
  const tipos = parent === window ? ['reload'] : ['reload', 'navigate'];
  // The browser puts tabs away that nobody looks at, and loads them when somebody does.
  return tipos.includes(navegacao?.type) || (document as { wasDiscarded?: boolean }).wasDiscarded === true;
}

/** 13 random bytes. */
const sortear = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(13)), (byte) => byte.toString(16).padStart(2, '0')).join('');

/**
 * Client of the endpoints that open a session. Each exchange sends a fresh `state`, and the token that comes back counts only when
 * it carries that state. Requests go out without a session, so a refusal here never counts as an expired one.
 */
@Injectable({ providedIn: 'root' })
export class AutenticacaoSelonService {
  private readonly http = inject(HttpClient);
  private readonly storage = inject(AutenticacaoStorage);
  private readonly carregando = inject(LoadingIndicator);
  private aceita: TokenSessao | null = null;

  /** The claims of the last exchange; a reload forgets them. */
  get tokenSessao(): TokenSessao | null {
    return this.aceita;
  }

  /** The provider's login page. */
  recuperarUrlAuthorizeSelon(): Observable<Endereco> {
    const state = sortear();
    return this.http.get<Endereco>(`${AUTENTICACAO}/authorize`, { params: { nonce: sortear(), state } }).pipe(
      tap(() => this.storage.abrirLogin(state)),
      this.comAviso(),
    );
  }

  /** Exchanges what the provider called back with for a session. */
  autenticarComSelon(code: string, state: string): Observable<void> {
    return defer(() => {
      if (state !== this.storage.getState()) {
        throw new Error(NAO_AUTORIZADO);
      }
      return this.http.post<{ gact?: string } | null>(`${AUTENTICACAO}/token`, { code, state }, { observe: 'response' });
    }).pipe(
      map((resposta) => {
        this.aceitar(resposta);
        if (resposta.body?.gact) {
          this.storage.setGACT(resposta.body.gact);
        }
      }),
      this.comAviso(true),
    );
  }

  /** Exchanges the statement token of a portal. It is good once: a page that is loaded again goes on with the session it gave. */
  autenticarComTokenExtrato(tokenExtrato: string): Observable<void> {
    return this.storage.getTokenPortal() === tokenExtrato && carregadaDeNovo()
      ? of(undefined)
      : this.abrirSessao('token-extrato', { tokenExtrato }).pipe(tap(() => this.storage.setTokenPortal(tokenExtrato)));
  }

  /** Development builds only. */
  autenticarMocado(cpf: string, modoAcesso: ModoAcesso, nivelAcessoGov: NivelAcessoGov | 'codigo-acesso'): Observable<void> {
    return AMBIENTE === 'production' ? EMPTY : this.abrirSessao('mocado', { cpf, modoAcesso, nivelAcessoGov });
  }

  /** Makes the session act for another taxpayer, or again for its own; with `obterDados` only tells who that would be. */
  tokenAutorizacao(
    tokenJWTQAB: TokenSessao,
    cpfContribuinte: string,
    retornarPerfil = false,
    ignorarState = false,
    obterDados = false,
  ): Observable<DadosRepresentado | void> {
    return this.trocar<DadosRepresentado>('tokenAutorizacao', { tokenJWTQAB, cpfContribuinte, retornarPerfil, obterDados }).pipe(
      map((resposta) => {
        if (obterDados && resposta.body?.cpf) {
          return resposta.body;
        }
        return this.guardar(this.tokenAceito(resposta, ignorarState));
      }),
      catchError((falha) => throwError(() => traduzirFalhaSelon(falha))),
    );
  }

  /** The provider's logout page. */
  recuperarUrlLogoutSelon(): Observable<Endereco> {
    return this.http.get<Endereco>(`${AUTENTICACAO}/logout`).pipe(this.comAviso());
  }

  /** Ends a session for good. The window may close meanwhile, and nobody waits: the token has gone from here already. */
  encerrarSessao(token: string): void {
    const headers = { Authorization: `Bearer ${semBearer(token)}` };
    fetch(`${AUTENTICACAO}/logout`, { headers, keepalive: true }).catch(() => undefined);
  }

  /** Where the taxpayer lets others act for him. */
  obterUrlCentralDeAutorizacao(): Observable<Endereco> {
    return this.http.get<Endereco>(`${AUTENTICACAO}/central-autorizacao`).pipe(this.comAviso());
  }

  /** The analytics event of a login; other ways in than an account have none. */
  getNivelAcessoGovPorPlataforma(nivel: string | undefined): EventoAnalytics {
    switch (nivel) {
      case NivelAcessoGov.OURO:
        return TipoAcaoAnalytics.LOGIN_APP_OURO;
      case NivelAcessoGov.PRATA:
        return TipoAcaoAnalytics.LOGIN_APP_PRATA;
      case NivelAcessoGov.BRONZE:
        return TipoAcaoAnalytics.LOGIN_APP_BRONZE;
      default:
        throw new Error('Não foi possível obter Tipo de Ação do analytics');
    }
  }

  /** The taxpayer's photo as an image source; nothing when there is none, or when the session has passed to someone else since. */
  obterAvatar(): Observable<string | null> {
    const gact = this.storage.getGACT();
    const guardada = this.storage.obterFotoPerfil();
    if (!gact || guardada) {
      return of(gact ? guardada : null);
    }
    const sessao = this.storage.sessao;
    const Authorization = `Bearer ${semBearer(this.storage.getToken() ?? '')}`;
    return this.http
      .get(`${URL_BASE}/listar/avatar/${encodeURIComponent(gact)}`, { headers: { Authorization }, responseType: 'text' })
      .pipe(
        map((foto) => (sessao === this.storage.sessao ? foto : null)),
        tap((foto) => foto && this.storage.salvarFotoPerfil(foto)),
        catchError(() => of(null)),
      );
  }

  private abrirSessao(caminho: string, corpo: object): Observable<void> {
    return this.trocar(caminho, corpo).pipe(
      map((resposta) => this.aceitar(resposta)),
      this.comAviso(),
    );
  }

  /** An exchange that draws its own state and keeps it when the answer is there. */
  private trocar<T>(caminho: string, corpo: object): Observable<HttpResponse<T>> {
    return defer(() => {
      const state = sortear();
      return this.http
        .post<T>(`${AUTENTICACAO}/${caminho}`, { ...corpo, state }, { observe: 'response' })
        .pipe(tap(() => this.storage.setState(state)));
    });
  }

  /** Someone logged in: nothing of the person before may stay. */
  private aceitar(resposta: HttpResponse<unknown>): void {
    const token = this.tokenAceito(resposta);
    this.storage.limparPerfil();
    this.guardar(token);
  }

  private guardar(token: TokenSessao): void {
    this.storage.setToken(token.raw);
    this.aceita = token;
  }

  private tokenAceito(resposta: HttpResponse<unknown>, ignorarState = false): TokenSessao {
    const token = decodificarToken(resposta.headers.get('authorization')?.split(' ')[1] ?? '');
    if (!token) {
      throw new Error('no session token in the answer');
    }
    if (!token.state || (token.state !== this.storage.getState() && !ignorarState)) {
      throw new Error(NAO_AUTORIZADO);
    }
    return token;
  }

  private comAviso<T>(trocaDeCodigo = false): MonoTypeOperatorFunction<T> {
    return (fonte) =>
      fonte.pipe(
        catchError((falha) => throwError(() => traduzirFalhaSelon(falha, trocaDeCodigo))),
        this.carregando.durante(),
      );
  }
}
