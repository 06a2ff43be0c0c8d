import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import { decodificarToken, TokenSessao } from './token-sessao';

const CHAVES = {
  token: 'tokenSessaoCorrente',
  state: 'selon-zefo-state',
  gact: 'selon-zefo-gact',
  foto: 'qab-foto-perfil',
  portal: 'zefo-token-extrato',
  entrega: 'zefo-entrega-portal',
  saida: 'zefo-saida',
} as const;

/** Outlives the app. */
const LOGIN_ABERTO = 'zefo-login-aberto';

/** Keeps the session for as long as the browser tab, or the phone app, stays open. */
@Injectable({ providedIn: 'root' })
export class AutenticacaoStorage {
  /** Somebody has logged in, or acts for somebody else now. */
  readonly abertura = new Subject<void>();
  /** The session has ended, and nobody can go on with it. */
  readonly fim = new Subject<void>();
  /** Nothing waits for the taxpayer's next login, either: whoever holds something of him lets go of it. */
  readonly limpeza = new Subject<void>();
  private token = sessionStorage.getItem(CHAVES.token);
  /** What the token says, or said when the session was interrupted; pages ask at every change of the screen. */
  private tokenSessao: TokenSessao | null = null;
  private state = sessionStorage.getItem(CHAVES.state);
  private contador = 0;
  private recusada?: number;
  /** This tab was duplicated from one in which somebody may go on working: that one never left its page. */
  private copia = this.temToken() && sessionStorage.getItem(CHAVES.saida) === null;

  constructor() {
    sessionStorage.removeItem(CHAVES.saida);
    addEventListener('pagehide', () => this.temToken() && sessionStorage.setItem(CHAVES.saida, 'sim'));
    addEventListener('pageshow', ({ persisted }) => {
      // The browser shows a page again as it was left. Its session may have ended since.
      if (persisted && sessionStorage.getItem(CHAVES.token) !== this.token) {
        location.reload();
      }
      sessionStorage.removeItem(CHAVES.saida);
    });
  }

  /** Grows with every login, logout, change of profile and change of exercise. */
  get sessao(): number {
    return this.contador;
  }

  /** The back end has refused the session, and its taxpayer was told: he may be logging in by now, on a phone over the open page. */
  get expirada(): boolean {
    return this.recusada === this.contador;
  }

  marcarExpirada(): void {
    this.recusada = this.contador;
  }

  /** Opens a session. */
  setToken(token: string): void {
    this.contador++;
    this.copia = false;
    this.guardarToken(token);
    this.abertura.next();
  }

  /**
   * Keeps the token that an answer renewed, but only while the session that sent the request lasts: a late answer must not
   * revive a closed session or bring back the taxpayer before. Nor may it take back what has been granted since: `enviado` is the token
   * that the request had, and which is as good as the new one.
   */
  renovarToken(token: string, sessao: number, enviado = this.token): void {
    const novo = decodificarToken(token);
    if (sessao !== this.contador || (enviado !== this.token && direitos(decodificarToken(enviado ?? '')) === direitos(novo))) {
      return;
    }
    if (dono(this.getTokenSessao()) !== dono(novo)) {
      this.contador++;
    }
    this.recusada = undefined;
    this.guardarToken(token);
  }

  getToken(): string | null {
    return this.token;
  }

  temToken(): boolean {
    return this.token !== null;
  }

  /** The token whose session ends with this one's end here. */
  getTokenProprio(): string | null {
    return this.copia ? null : this.token;
  }

  getTokenSessao(): TokenSessao | null {
    if (this.token !== null && this.tokenSessao?.raw !== this.token) {
      this.tokenSessao = decodificarToken(this.token);
    }
    return this.tokenSessao;
  }

  setState(state: string): void {
    this.state = state;
    sessionStorage.setItem(CHAVES.state, state);
  }

  getState(): string | null {
    return this.state;
  }

  /** The state of a login on the provider's page, which lies over the app: the system may end the app meanwhile. */
  abrirLogin(state: string): void {
    this.setState(state);
    localStorage.setItem(LOGIN_ABERTO, state);
  }

  /** Takes up the login that was open when the app ended, if there was one. */
  retomarLogin(): void {
    const state = localStorage.getItem(LOGIN_ABERTO);
    localStorage.removeItem(LOGIN_ABERTO);
    if (state) {
      this.setState(state);
    }
  }

  setGACT(gact: string): void {
    sessionStorage.setItem(CHAVES.gact, gact);
  }

  getGACT(): string | null {
    return sessionStorage.getItem(CHAVES.gact);
  }

  salvarFotoPerfil(foto: string): void {
    sessionStorage.setItem(CHAVES.foto, foto);
  }

  obterFotoPerfil(): string | null {
    return sessionStorage.getItem(CHAVES.foto);
  }

  /** The token with which a portal opened this session. */
  setTokenPortal(token: string): void {
    sessionStorage.setItem(CHAVES.portal, token);
    sessionStorage.removeItem(CHAVES.entrega);
  }

  getTokenPortal(): string | null {
    return sessionStorage.getItem(CHAVES.portal);
  }

  /** Gives the delivery that stood there when the portal opened this session, which is `atual` the first time. */
  entregaAoEntrar(atual = ''): string {
    const entrega = sessionStorage.getItem(CHAVES.entrega) ?? atual;
    sessionStorage.setItem(CHAVES.entrega, entrega);
    return entrega;
  }

  /** Forgets what belongs to the person and not to the token. */
  limparPerfil(): void {
    localStorage.removeItem(LOGIN_ABERTO);
    sessionStorage.removeItem(CHAVES.portal);
    sessionStorage.removeItem(CHAVES.entrega);
    sessionStorage.removeItem(CHAVES.gact);
    sessionStorage.removeItem(CHAVES.foto);
  }

  limpar(): Promise<void> {
    this.interromper();
    this.tokenSessao = null;
    this.limpeza.next();
    return Promise.resolve();
  }

  /** Nobody can go on with the session; the pages that wait for its taxpayer's next one still know whose they are. */
  interromper(): void {
    this.contador++;
    this.token = null;
    this.state = null;
    Object.values(CHAVES).forEach((chave) => sessionStorage.removeItem(chave));
    this.fim.next();
  }

  private guardarToken(token: string): void {
    this.token = token;
    sessionStorage.setItem(CHAVES.token, token);
  }
}

const dono = (token: TokenSessao | null): string => [token?.sub, token?.cpfAutorizador, token?.exercicio].join();
const direitos = (token: TokenSessao | null): string => [dono(token), token?.permissions].join();
