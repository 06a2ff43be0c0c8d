import { inject, Injectable, OnDestroy } from '@angular/core';
import { filter, firstValueFrom, Observable, retry, Subscription, takeWhile } from 'rxjs';

import { AppPlugin } from '@nativo/app-plugin';
import { DeepLinksPlugin } from '@nativo/deep-links-plugin';
import { WebAuthenticationSession } from '@nativo/web-authentication-session';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoCorrenteService } from '@services/declaracao/declaracao-corrente.service';
import { emPreenchimento } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { Navegador } from '@services/navegacao/navegador';
import { BrowserUtils } from '@services/navegador/browser-utils';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { AlertFactory, COBRE } from '@services/notificacao/alert-factory';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { fecharPerguntas } from '@services/notificacao/fechar-perguntas';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { foiRecusado, statusDe } from '@services/rest/erro-rest';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import {
  CNPJNaoPermitidoError,
  CPFNaoEncontradoError,
  PERFIL_NAO_AUTORIZADO,
  UsuarioGovAutenticadoError,
} from '@services/sessao/erros-selon';
import { ModoAcesso, NivelAcesso, NivelAcessoGov } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { RascunhoStorage } from '@services/sessao/rascunho-storage.service';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { escaparMarcacao } from '@services/texto/marcacao';

const ROTAS = { login: '/sso-callback-login', logout: '/sso-callback-logout', token: '/token' } as const;

const CONTA_FORTE = 'entre com uma conta Selon de nível prata ou ouro.';
const DE_OUTRO = 'Outra pessoa deixou alterações não salvas.';
const NAO_RETOMADA = 'Não foi possível retomar a declaração.';
const SEM_RETORNO = 'A declaração foi entregue ou excluída em outra tela. O que você digitou não pode mais ser salvo.';
/** A new session has to show the file or the proof of the delivery that it amends once more. */
const SEM_PROVA =
  'A declaração continua em preenchimento, mas este login ainda não pode salvar nela. Anote o que você digitou, feche a declaração e continue o preenchimento: a tela dirá o que falta.';

/** Time for the app to come to the front after another app has opened it. */
const ESPERA_OUTRO_APP = 500;

/** Logs in and out with the identity provider, whose pages open outside the app and call back with a link. */
@Injectable({ providedIn: 'root' })
export class LoginHelper implements OnDestroy {
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly storage = inject(AutenticacaoStorage);
  private readonly rascunhos = inject(RascunhoStorage);
  private readonly corrente = inject(DeclaracaoCorrenteService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly navegador = inject(Navegador);
  private readonly plataforma = inject(Plataforma);
  private readonly app = inject(AppPlugin);
  private readonly janelas = inject(WindowOpennerService);
  private readonly sessaoWeb = inject(WebAuthenticationSession);
  private readonly deepLinks = inject(DeepLinksPlugin);
  private outroApp?: Subscription;
  /** The session that a new login takes the place of, until one has led somewhere. */
  private anterior?: (Pick<TokenSessao, 'sub' | 'nome' | 'cpfAutorizador'> & { nivelAcesso?: NivelAcesso }) | null;
  /** One callback for the login or logout begun last. At any other time a link may come from any page or app. */
  private retorno?: Subscription;
  /** A login is on its way to its page: the login page may come to the front before, and must leave the new session alone. */
  entrando = false;

  ngOnDestroy(): void {
    this.outroApp?.unsubscribe();
    this.retorno?.unsubscribe();
  }

  /** Opens the provider's login. Outside the phone shell there is none: the way in is the login page. */
  logarComSelon(): void {
    if (!this.plataforma.is('nativo')) {
      void this.aguardarLogin();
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
    this.sairDoProvedor(() => this.encerrar(aoTerminar));
  }

  /** Shows the login page and then ends the session: the pages before it live on what the session holds. */
  async encerrar(aoTerminar?: () => void): Promise<void> {
    try {
      await this.tirarPerguntas();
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
    // A login page that was left open may be finished first, and any app may send a refusal: only the answer to the login opened last
    // ends the waiting.
    this.aguardarRetorno(ROTAS.login, (endereco) => this.tratarRetorno(endereco, this.esperado(endereco)), this.esperado);
  }

  /** The system may have ended the app while the provider's page was open. Its link starts the app anew, and comes but once. */
  retomarLogin(): void {
    if (this.plataforma.is('nativo')) {
      this.storage.retomarLogin();
      this.aguardarRetorno(
        ROTAS.login,
        (endereco) => {
          if (this.esperado(endereco)) {
            this.tratarRetorno(endereco);
          } else if (!this.autenticacao.tokenSessao) {
            void this.exibirErro(new Error('O login não foi concluído. Entre novamente.'));
          }
        },
        () => true,
      );
    }
  }

  handleDeepLinksGovLogout(aoSair: () => void): void {
    this.aguardarRetorno(ROTAS.logout, aoSair);
  }

  /** Completes a login with the outcome of an exchange. */
  async efetivarLoginEIrParaExtrato(troca: Observable<unknown>): Promise<void> {
    this.entrando = true;
    try {
      await this.concluirLogin(troca);
    } finally {
      this.entrando = false;
    }
  }

  private async concluirLogin(troca: Observable<unknown>): Promise<void> {
    if ((await this.navegador.raiz.ativa())?.nome === 'AtualizarAppPage') {
      // Another app has opened a build that the agency no longer accepts.
      return;
    }
    this.anterior ??= this.autenticacao.tokenSessao;
    try {
      await firstValueFrom(troca);
    } catch (falha) {
      if (this.storage.temToken()) {
        // The open session goes on, and its taxpayer may change his profile or log out.
        this.anterior = undefined;
      }
      if (falha instanceof CPFNaoEncontradoError || falha instanceof CNPJNaoPermitidoError) {
        void this.pedirOutraConta(() => void this.exibirErro(falha));
      } else if (!(falha instanceof UsuarioGovAutenticadoError)) {
        void this.exibirErro(falha);
      }
      return;
    }
    const { tokenSessao } = this.selon;
    if (!tokenSessao?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES)) {
      void this.exibirErro(new Error('Usuário sem autorização para acessar o extrato das declarações'));
      return;
    }
    // A phone may have ended the client, and with it the session.
    this.anterior ??= await this.perfilInterrompido(tokenSessao);
    const impedimento =
      (await this.navegador.raiz.possuiDigitado()) &&
      ((await this.retomarPerfil(tokenSessao)) || (await this.retomarDeclaracao(tokenSessao)));
    if (impedimento === '') {
      const { raiz } = this.navegador;
      if ((await raiz.ativa())?.nome === 'LoginPage') {
        await raiz.pop({ animated: false, semPerguntar: true });
      }
      this.notificacao.conferirEntrega?.();
    } else if (impedimento && !(await this.aceitaPerda(impedimento))) {
      void this.pedirOutraConta();
      return;
    } else {
      const motivo = !impedimento && this.agiaPorOutro(tokenSessao) && (await this.agirDeNovo(tokenSessao));
      const sessao = this.selon.tokenSessao!;
      // It is on its way while the page is made.
      const declaracoes = firstValueFrom(this.extrato.obterTodas(sessao));
      declaracoes.catch(() => undefined);
      await this.tirarPerguntas();
      await this.navegador.raiz.setRoot('ExtratoPage', { tokenSessao: sessao, declaracoes }, { semPerguntar: true });
      this.corrente.declaracao = null;
      if (motivo) {
        this.notificacao.exibirMensagem(motivo, 'Atenção!');
      }
    }
    this.anterior = undefined;
  }

  private async tirarPerguntas(): Promise<void> {
    // A receipt can still be read: some logins never get it again.
    if (!this.notificacao.lendoEntrega) {
      await fecharPerguntas();
    }
  }

  /**
   * Shows the login page. What was typed and is not saved waits below it for its taxpayer, in this window's memory only; without
   * any, the session ends.
   */
  private async aguardarLogin(aoTerminar?: () => void): Promise<void> {
    if (!(await this.navegador.raiz.possuiDigitado())) {
      this.anterior ??= this.autenticacao.tokenSessao;
      return this.encerrar(aoTerminar);
    }
    const { raiz } = this.navegador;
    if ((await raiz.ativa())?.nome !== 'LoginPage') {
      await this.tirarPerguntas();
      await raiz.push('LoginPage', { retomada: true }, { animated: false });
    }
    this.autenticacao.interromperSessao();
    aoTerminar?.();
  }

  /** The provider would go on with the account that is not to be used here. Its session ends first: the provider's page may never return. */
  private async pedirOutraConta(aoTerminar?: () => void): Promise<void> {
    await this.aguardarLogin(aoTerminar);
    this.sairDoProvedor(async () => undefined);
  }

  private sairDoProvedor(aoSair: () => Promise<void>): void {
    if (!this.plataforma.is('nativo')) {
      void aoSair();
      return;
    }
    this.selon.recuperarUrlLogoutSelon().subscribe({
      next: ({ url }) => void this.abrirLogout(url, aoSair),
      error: (falha) => void this.exibirErro(falha).then(aoSair),
    });
  }

  private async abrirLogin(endereco: string): Promise<void> {
    if (this.plataforma.is('ios')) {
      this.retorno?.unsubscribe();
      // A user who closes the provider's page stays where he was.
      const retorno = await this.sessaoWeb.start(`zefo:/${ROTAS.login}`, endereco).catch(() => undefined);
      if (retorno) {
        this.tratarRetorno(retorno);
      }
      return;
    }
    this.handleDeepLinksGovLogin();
    this.janelas.abrirJanelaNavegador(endereco);
  }

  private async abrirLogout(endereco: string, encerrar: () => Promise<void>): Promise<void> {
    if (this.plataforma.is('ios')) {
      await this.sessaoWeb.start(`zefo:/${ROTAS.logout}`, endereco).catch(() => undefined);
      await encerrar();
      return;
    }
    this.handleDeepLinksGovLogout(() => void encerrar());
    this.janelas.abrirJanelaNavegador(endereco);
  }

  private tratarRetorno(endereco: string, esperado = true): void {
    const [code, state, error] = ['code', 'state', 'error'].map((nome) => BrowserUtils.getQueryParam(endereco, nome));
    if (code && state) {
      void this.efetivarLoginEIrParaExtrato(this.selon.autenticarComSelon(code, state));
    } else if (error !== 'access_denied') {
      void this.exibirErro(new Error('Não foi possível autenticar o usuário no acesso Selon'));
    } else if (esperado && !this.autenticacao.tokenSessao) {
      // A session that is open stays.
      void this.pedirOutraConta();
    }
  }

  /**
   * The session ended while something was being typed, and its taxpayer is back: he goes on where he was. A weaker login than the one that
   * opened it shows what that could see only where it may do the same; gives the reason why not, else an empty text.
   */
  private async retomarDeclaracao(login: TokenSessao): Promise<string> {
    const { nivelAcesso } = login;
    const { cpf, exercicio, tipo, indicadorMalha } = this.corrente.declaracao!;
    const forte = nivelAcesso === NivelAcesso.CERTIFICADO;
    const maisFraco = !forte && nivelAcesso !== this.anterior?.nivelAcesso;
    const declaracaoExtrato = { exercicio: Number(exercicio), tipo: tipo === 'R' ? 'R' : 'O' } as const;
    const permissao = this.autenticacao.validarAutorizacao(
      { cpf: cpf.replace(/\D/g, ''), declaracaoExtrato },
      TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL,
    );
    let falha: unknown;
    const sessao = await firstValueFrom(permissao.pipe(retry(1), this.carregando.durante())).catch(
      (motivo) => void (falha = motivo),
    );
    if (statusDe(falha) !== undefined && !foiRecusado(falha)) {
      // Without the permission nothing could be saved, and the next try may bring it.
      return NAO_RETOMADA;
    }
    if (falha && !maisFraco) {
      explicarFalha(this.notificacao, falha, 'Atenção!', NAO_RETOMADA);
    }
    const permitida = sessao?.permissions.includes(PermissaoSessao.ACESSAR_DECLARACAO);
    if (maisFraco && (!permitida || indicadorMalha)) {
      return `Para continuar esta declaração, ${CONTA_FORTE}`;
    }
    // What was typed can still be read there, though not saved: the same login could before. It may just have been delivered from there,
    // which is told then.
    if (sessao && !permitida && !this.notificacao.conferirEntrega) {
      const entrada = firstValueFrom(this.extrato.obterPorExercicio(login, Number(exercicio), { conferida: true }));
      this.notificacao.exibirMensagem((await entrada.then(emPreenchimento, () => false)) ? SEM_PROVA : SEM_RETORNO, 'Atenção!');
    }
    return '';
  }

  /** Why this login can't go on with what was typed; an empty text when it can. Who acted for somebody else takes that up again. */
  private async retomarPerfil(sessao: TokenSessao): Promise<string> {
    const cpf = this.corrente.declaracao?.cpf.replace(/\D/g, '');
    if (cpf === sessao.sub) {
      return '';
    }
    return this.anterior?.sub === cpf && this.agiaPorOutro(sessao) ? this.agirDeNovo(sessao) : DE_OUTRO;
  }

  private async perfilInterrompido({ sub }: TokenSessao): Promise<typeof this.anterior> {
    const rascunho = await this.rascunhos.representado(sub);
    return rascunho && { sub: rascunho.cpf, nome: rascunho.nome, cpfAutorizador: sub };
  }

  /** His own declarations would look like the answer to what he was doing for the other. */
  private agiaPorOutro({ sub }: TokenSessao): boolean {
    return this.anterior?.cpfAutorizador === sub && this.anterior.sub !== sub;
  }

  /** Gives the reason why not, else an empty text. */
  private async agirDeNovo(sessao: TokenSessao): Promise<string> {
    const { sub, nome } = this.anterior!;
    if (sessao.nivelAcesso !== NivelAcesso.CERTIFICADO) {
      return escaparMarcacao(`Para voltar ao perfil de ${nome}, ${CONTA_FORTE}`);
    }
    try {
      await firstValueFrom(this.selon.tokenAutorizacao(sessao, sub, false, true).pipe(this.carregando.durante()));
      return '';
    } catch (falha) {
      const { message } = falha as Error;
      const motivo = message === PERFIL_NAO_AUTORIZADO ? 'A autorização terminou.' : message;
      return escaparMarcacao(`Não foi possível voltar ao perfil de ${nome}. ${motivo}`);
    }
  }

  /** Who may not go on with what was typed never sees it, but may have taken the wrong account, or try again. */
  private async aceitaPerda(motivo: string): Promise<boolean> {
    const mensagem = `${motivo} Se você seguir com o login atual, o que não foi salvo será perdido. Deseja continuar?`;
    // On a phone no login page lies between.
    const cssClass = motivo === DE_OUTRO ? COBRE : '';
    const aceita = await this.notificacao.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Atenção!', mensagem, sim, nao, 'Sim', 'Não', cssClass),
    );
    return aceita === true;
  }

  private readonly esperado = (endereco: string): boolean =>
    BrowserUtils.getQueryParam(endereco, 'state') === this.storage.getState();

  private aguardarRetorno(rota: string, acao: (endereco: string) => void, esperado = (_endereco: string) => true): void {
    this.retorno?.unsubscribe();
    const ateOEsperado = takeWhile((endereco: string) => !esperado(endereco), true);
    this.retorno = this.deepLinks.match(rota).pipe(ateOEsperado).subscribe(acao);
  }

  private exibirErro(falha: unknown): Promise<unknown> {
    return this.notificacao.exibirMensagem(escaparMarcacao((falha as Error).message), 'Erro').onDescartado;
  }
}
