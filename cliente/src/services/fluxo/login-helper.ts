import { inject, Injectable, OnDestroy } from '@angular/core';
import { filter, firstValueFrom, Observable, Subscription, take } from 'rxjs';

import { AppPlugin } from '@nativo/app-plugin';
import { BrowserTabPlugin } from '@nativo/browser-tab-plugin';
import { DeepLinksPlugin } from '@nativo/deep-links-plugin';
import { InAppBrowserPlugin } from '@nativo/in-app-browser-plugin';
import { WebAuthenticationSession } from '@nativo/web-authentication-session';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoCorrenteService } from '@services/declaracao/declaracao-corrente.service';
import { Navegador } from '@services/navegacao/navegador';
import { BrowserUtils } from '@services/navegador/browser-utils';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { CNPJNaoPermitidoError, CPFNaoEncontradoError, UsuarioGovAutenticadoError } from '@services/sessao/erros-selon';
import { ModoAcesso, NivelAcessoGov } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { escaparMarcacao } from '@services/texto/marcacao';

const ROTAS = { login: '/sso-callback-login', logout: '/sso-callback-logout', token: '/token' } as const;

/** Time for the app to come to the front after another app has opened it. */
const ESPERA_OUTRO_APP = 500;

/** Logs in and out with the identity provider, whose pages open outside the app and call back with a link. */
@Injectable({ providedIn: 'root' })
export class LoginHelper implements OnDestroy {
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly corrente = inject(DeclaracaoCorrenteService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly navegador = inject(Navegador);
  private readonly plataforma = inject(Plataforma);
  private readonly app = inject(AppPlugin);
  private readonly aba = inject(BrowserTabPlugin);
  private readonly navegadorSistema = inject(InAppBrowserPlugin);
  private readonly sessaoWeb = inject(WebAuthenticationSession);
  private readonly deepLinks = inject(DeepLinksPlugin);
  private outroApp?: Subscription;
  /** One callback for the login or logout begun last. At any other time a link may come from any page or app. */
  private retorno?: Subscription;

  ngOnDestroy(): void {
    this.outroApp?.unsubscribe();
    this.retorno?.unsubscribe();
  }

  /** Opens the provider's login. Outside the phone shell there is none: the way in is the login page. */
  logarComSelon(): void {
    if (!this.plataforma.is('nativo')) {
      void this.encerrar();
      return;
    }
    this.selon.recuperarUrlAuthorizeSelon().subscribe({
      next: ({ url }) => void this.abrirLogin(url),
      error: (falha) => this.exibirErro(falha),
    });
  }

  /** The login of development builds, without the provider. */
  logarMocado(cpf: string, modoAcesso: ModoAcesso, nivel: NivelAcessoGov | 'codigo-acesso'): void {
    void this.efetivarLoginEIrParaExtrato(this.selon.autenticarMocado(cpf, modoAcesso, nivel));
  }

  /** Ends the provider's session and then this one; `aoTerminar` runs once the login page is back. */
  deslogar(aoTerminar?: () => void): void {
    const encerrar = () => this.encerrar(aoTerminar);
    if (!this.plataforma.is('nativo')) {
      void encerrar();
      return;
    }
    this.selon.recuperarUrlLogoutSelon().subscribe({
      next: ({ url }) => void this.abrirLogout(url, encerrar),
      error: (falha) => void this.exibirErro(falha).then(encerrar),
    });
  }

  /** Shows the login page and then ends the session: the pages before it live on what the session holds. */
  async encerrar(aoTerminar?: () => void): Promise<void> {
    try {
      await this.navegador.raiz.setRoot('LoginPage', {}, { semPerguntar: true });
    } finally {
      await this.autenticacao.finalizarSessao();
    }
    aoTerminar?.();
  }

  /** The back action of the statement: a session that the agency's other app started goes back to that app. */
  voltarParaTelaLoginOuSairDoApp(): void {
    if (this.autenticacao.tokenSessao?.autenticadoComAppKVL && this.plataforma.is('nativo') && this.plataforma.is('android')) {
      void this.app.exitApp();
    } else {
      this.deslogar();
    }
  }

  /** The agency's other app opens this one to log in. */
  handleDeepLinksLoginAppKVL(): void {
    if (this.plataforma.is('nativo')) {
      this.outroApp?.unsubscribe();
      this.outroApp = this.deepLinks
        .match(ROTAS.token)
        .pipe(filter((endereco) => endereco.includes('token=')))
        .subscribe(() => setTimeout(() => this.logarComSelon(), ESPERA_OUTRO_APP));
    }
  }

  handleDeepLinksGovLogin(): void {
    this.aguardarRetorno(ROTAS.login, (endereco) => this.tratarRetorno(endereco));
  }

  handleDeepLinksGovLogout(aoSair: () => void): void {
    this.aguardarRetorno(ROTAS.logout, aoSair);
  }

  /** Completes a login with the outcome of an exchange. */
  async efetivarLoginEIrParaExtrato(troca: Observable<unknown>): Promise<void> {
    try {
      await firstValueFrom(troca);
    } catch (falha) {
      if (falha instanceof CPFNaoEncontradoError || falha instanceof CNPJNaoPermitidoError) {
        this.deslogar(() => this.exibirErro(falha));
      } else if (!(falha instanceof UsuarioGovAutenticadoError)) {
        void this.exibirErro(falha);
      }
      return;
    }
    const { tokenSessao } = this.selon;
    if (tokenSessao?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES)) {
      const retomada = await this.retomarDeclaracao(tokenSessao.sub);
      await this.navegador.raiz.setRoot('ExtratoPage', { tokenSessao }, { semPerguntar: !retomada });
      if (!retomada) {
        this.corrente.declaracao = null;
      }
    } else {
      void this.exibirErro(new Error('Usuário sem autorização para acessar o extrato das declarações'));
    }
  }

  private async abrirLogin(endereco: string): Promise<void> {
    if (this.plataforma.is('ios')) {
      // A user who closes the provider's page stays where he was.
      const retorno = await this.sessaoWeb.start(`zefo:/${ROTAS.login}`, endereco).catch(() => undefined);
      if (retorno) {
        this.tratarRetorno(retorno);
      }
      return;
    }
    this.handleDeepLinksGovLogin();
    await this.abrirForaDoApp(endereco);
  }

  private async abrirLogout(endereco: string, encerrar: () => Promise<void>): Promise<void> {
    if (this.plataforma.is('ios')) {
      await this.sessaoWeb.start(`zefo:/${ROTAS.logout}`, endereco).catch(() => undefined);
      await encerrar();
      return;
    }
    this.handleDeepLinksGovLogout(() => void encerrar());
    await this.abrirForaDoApp(endereco);
  }

  /** A phone without a browser for tabs still has one of its own; the link that calls back reaches the app from either. */
  private abrirForaDoApp(endereco: string): Promise<void> {
    return this.aba.openUrl(endereco).catch(() => this.navegadorSistema.create(endereco, '_system'));
  }

  private tratarRetorno(endereco: string): void {
    const [code, state, error] = ['code', 'state', 'error'].map((nome) => BrowserUtils.getQueryParam(endereco, nome));
    if (code && state) {
      void this.efetivarLoginEIrParaExtrato(this.selon.autenticarComSelon(code, state));
    } else if (error !== 'access_denied') {
      void this.exibirErro(new Error('Não foi possível autenticar o usuário no acesso Selon'));
    } else if (!this.autenticacao.tokenSessao) {
      // The provider would go on with the account that was refused. A session that is open, with what was typed in it, stays.
      this.deslogar();
    }
  }

  /**
   * The session ended while a declaration was open, and its taxpayer is back: the pages that go now may still save what was typed.
   * Anyone else must neither see it nor be asked about it.
   */
  private async retomarDeclaracao(cpf: string): Promise<boolean> {
    const { declaracao } = this.corrente;
    const paginas = await this.navegador.raiz.paginas();
    if (declaracao?.cpf.replace(/\D/g, '') !== cpf || !paginas.some(({ nome }) => nome === 'DashboardPage')) {
      return false;
    }
    const declaracaoExtrato = { exercicio: Number(declaracao.exercicio), tipo: declaracao.tipo === 'R' ? 'R' : 'O' } as const;
    const permissao = this.autenticacao.validarAutorizacao({ cpf, declaracaoExtrato }, TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL);
    // Without it saving fails, and the pages ask what to do.
    await firstValueFrom(permissao).catch(() => undefined);
    return true;
  }

  private aguardarRetorno(rota: string, acao: (endereco: string) => void): void {
    this.retorno?.unsubscribe();
    this.retorno = this.deepLinks.match(rota).pipe(take(1)).subscribe(acao);
  }

  private exibirErro(falha: unknown): Promise<unknown> {
    return this.notificacao.exibirMensagem(escaparMarcacao((falha as Error).message), 'Erro').onDescartado;
  }
}
