import { inject, Injectable, Injector } from '@angular/core';

import { SplashScreenPlugin } from '@nativo/splash-screen-plugin';
import { LOJA_ANDROID, LOJA_IOS } from '@services/ambiente/enderecos';
import { Plataforma } from '@services/ambiente/plataforma';
import { isPortalIvex, isPortalSimuladoSemToken, TOKEN_EXTRATO } from '@services/ambiente/portal';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { LoginHelper } from '@services/fluxo/login-helper';
import { EnderecoPagina } from '@services/navegacao/endereco-pagina';
import { Navegador } from '@services/navegacao/navegador';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { initVigiloValidator } from '@services/validacao/init-vigilo-validator';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { BotaoVoltar } from './botao-voltar';
import { PreparoAparelho } from './preparo-aparelho';
import { ReacoesGlobais } from './reacoes-globais';

const SO_NO_APP = {
  mensagem:
    'Para acessar esta funcionalidade em dispositivos móveis, utilize o app Quadrante.<br>Disponível nas lojas de aplicativos',
  links: [
    { texto: 'Android', endereco: LOJA_ANDROID },
    { texto: 'iOS', endereco: LOJA_IOS },
  ],
  mostraErroAcesso: true,
};

/** From the empty root stack to the first page. */
@Injectable({ providedIn: 'root' })
export class SequenciaInicio {
  private readonly navegador = inject(Navegador);
  private readonly endereco = inject(EnderecoPagina);
  private readonly plataforma = inject(Plataforma);
  private readonly aparelho = inject(PreparoAparelho);
  private readonly reacoes = inject(ReacoesGlobais);
  private readonly botaoVoltar = inject(BotaoVoltar);
  private readonly injetor = inject(Injector);
  private readonly loginHelper = inject(LoginHelper);
  private readonly notificacao = inject(NotificacaoService);
  private readonly workflow = inject(AppWorkflowService);
  private readonly validador = inject(VigiloValidator);
  private readonly splash = inject(SplashScreenPlugin);

  async iniciar(): Promise<void> {
    const { raiz } = this.navegador;
    // Each page shows an address of its own.
    const pedida = this.endereco.pedida();
    this.navegador.mudou.subscribe(() => {
      document.documentElement.classList.toggle('is-ivex', isPortalIvex());
      void this.endereco.mostrar();
    });
    if (this.plataforma.is('mobileweb')) {
      await raiz.push('ErrorPage', SO_NO_APP);
      return;
    }
    const bundle = initVigiloValidator(this.validador)();
    // Fetched meanwhile; a failure comes up again where they are needed.
    const textos = this.aparelho.descrever().then(() => this.workflow.carregarTextos());
    textos.catch(() => undefined);
    this.loginHelper.handleDeepLinksLoginAppKVL();
    this.loginHelper.retomarLogin();
    this.reacoes.iniciar();
    this.botaoVoltar.iniciar();
    this.avisarDesenvolvedor();
    await this.aparelho.preparar();
    if (await bundle) {
      // The page of a lost connection may stand there, and nobody has pressed anything.
      await raiz.setRoot('ErrorPage', {}, { semPerguntar: true });
      void this.splash.hide();
    } else {
      await this.workflow.iniciarContexto(textos);
      this.abrirPorEndereco(pedida);
      // An address that somebody types comes without a state; those that the browser goes back to would open their page again.
      addEventListener('popstate', ({ state }) => state || this.abrirPorEndereco(this.endereco.pedida()));
    }
    this.buscarDialogos();
    // The first page must not wait for it; without it each page waits for its own.
    import('@services/fluxo/adiantamento.service').then(
      ({ Adiantamento }) => this.injetor.get(Adiantamento).iniciar(),
      () => undefined,
    );
  }

  private abrirPorEndereco(pagina?: string): void {
    if (pagina) {
      void this.navegador.raiz.push(pagina);
    }
  }

  /** Dialogs must open when nothing can be fetched any more: they tell about it. */
  private buscarDialogos(): void {
    import('@ionic/angular/alert-controller').catch(() => undefined);
    import('@ionic/angular/toast-controller').catch(() => undefined);
    import('@ionic/angular/loading-controller').catch(() => undefined);
  }

  private avisarDesenvolvedor(): void {
    if (isPortalSimuladoSemToken()) {
      this.notificacao.exibirMensagem(
        `Você iniciou a aplicação usando o 'start:portal:extrato:web' ou 'start:portal:extrato:ivex' mas não passou o '${TOKEN_EXTRATO}' na url para autenticação.`,
        'Atenção Desenvolvedor!',
      );
    }
  }
}
