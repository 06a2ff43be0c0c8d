import { inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom, Observable, of } from 'rxjs';

import { cascaSimulada } from '@nativo/simulacao';
import { SplashScreenPlugin } from '@nativo/splash-screen-plugin';
import { idVersaoFrontend, isDesenvolvimento } from '@services/ambiente/ambiente';
import { Plataforma } from '@services/ambiente/plataforma';
import { abertoPorPortal } from '@services/ambiente/portal';
import {
  AcaoExtrato,
  DeclaracaoExtrato,
  emPreenchimento,
  momentoDaEntrega,
  SituacaoProcessamento,
  StatusPreenchimento,
} from '@services/declaracao/declaracao-extrato';
import { CloudService } from '@services/dispositivo/cloud.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { VersaoRestService } from '@services/dominio/versao-rest.service';
import { Navegador } from '@services/navegacao/navegador';
import { OpcoesNavegacao } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { OnlineOfflineDetectionService } from '@services/rede/online-offline-detection.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { escaparMarcacao } from '@services/texto/marcacao';

import { AcaoFactory } from './acao-factory';
import { AcaoPortal, lerAcessoPortal } from './acesso-portal';
import type { PortalService } from './portal.service';

/** Amending is refused while the agency looks into the declaration by hand. */
const SEM_RETIFICACAO = [
  SituacaoProcessamento.TRATAMENTO_MANUAL,
  SituacaoProcessamento.INTIMACAO_EMITIDA,
  SituacaoProcessamento.NOTIFICACAO_EMITIDA,
];

const SEM_ABERTURA = 'Não foi possível abrir a declaração. Tente novamente mais tarde!';

/** Pages that only wait for a new start. */
const INICIO_PARADO = ['ErrorPage', 'ErroIvexPage', 'AtualizarAppPage'];

/** Both names of the page on which a declaration is open. */
const DECLARACAO_ABERTA = ['DashboardPage', 'DeclaracaoPage'];

/** News of these are read once the action has been opened. */
const COM_PUSH = [TipoAcao.EXTRATO_ZEFO, TipoAcao.DEBITOS_ZEFO, TipoAcao.IMPRIMIR_RECIBO];

/** Leads through the client: from the start to the first page, into a declaration and out again, one page back. */
@Injectable({ providedIn: 'root' })
export class AppWorkflowService {
  private readonly navegador = inject(Navegador);
  private readonly plataforma = inject(Plataforma);
  private readonly injetor = inject(Injector);
  private readonly acoes = inject(AcaoFactory);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly versao = inject(VersaoRestService);
  private readonly cloud = inject(CloudService);
  private readonly splash = inject(SplashScreenPlugin);
  private readonly rede = inject(OnlineOfflineDetectionService);
  private readonly log = LoggerFactory('appWorkFlowService');

  /** Only a stay in a portal needs this code, and all that it stands on. */
  private async portal(): Promise<PortalService> {
    return this.injetor.get((await import('./portal.service')).PortalService);
  }

  /** Chooses the first page. A retry runs all of it again. */
  async iniciarContexto(textos = this.carregarTextos()): Promise<void> {
    let aceita = true;
    try {
      if (!(await textos)) {
        throw new Error('no texts');
      }
      aceita = await this.versaoAceita();
    } catch (falha) {
      this.log(`O contexto não foi iniciado: ${(falha as Error).name}`, 'error');
      await this.abrirPrimeira('ErrorPage');
      return;
    } finally {
      void this.splash.hide();
    }
    if (!aceita) {
      await this.abrirPrimeira('AtualizarAppPage');
    } else if (abertoPorPortal()) {
      await this.validarAcessoPeloPortal();
    } else {
      // Meanwhile the page of a login that another app has started may have come, or the one that tells of a lost connection.
      const parado = (nome: string) => INICIO_PARADO.includes(nome) && this.rede.isOnline !== false;
      await this.abrirPrimeira('LoginPage', (ativa) => !ativa || parado(ativa.nome));
    }
  }

  /** The texts of all pages; false when the back end serves none. */
  carregarTextos(): Promise<boolean> {
    return firstValueFrom(this.textos.inicializar());
  }

  /** Only phones keep old builds. */
  private async versaoAceita(): Promise<boolean> {
    if (!this.plataforma.is('nativo') || (isDesenvolvimento() && !cascaSimulada())) {
      return true;
    }
    return (await firstValueFrom(this.versao.getVersao(idVersaoFrontend))).atualizada === true;
  }

  private async abrirPrimeira(pagina: string, se?: OpcoesNavegacao['se']): Promise<void> {
    await this.navegador.raiz.setRoot(pagina, {}, { semPerguntar: true, se });
  }

  async validarAcessoPeloPortal(): Promise<void> {
    try {
      const pedido = await (await this.portal()).entrar();
      if (pedido?.entregue && pedido.acao === AcaoPortal.RETIFICAR) {
        // It would begin another amending declaration.
        await this.avisarEntrega(pedido.declaracao);
      } else if (pedido) {
        await this.executarAcaoDoPortalExtrato(pedido.declaracao, pedido.acao);
        await this.retirarInicioParado();
      }
    } catch (falha) {
      void this.oferecerRepeticao(falha, () => this.validarAcessoPeloPortal());
    }
  }

  /** Nobody goes back from a portal's first page to the one that told of a failed start. */
  private async retirarInicioParado(): Promise<void> {
    const { raiz } = this.navegador;
    const [primeira, segunda] = await raiz.paginas();
    if (segunda && INICIO_PARADO.includes(primeira.nome)) {
      await raiz.remover(0);
    }
  }

  async executarAcaoDoPortalExtrato(declaracao: DeclaracaoExtrato, acao: AcaoPortal): Promise<void> {
    const { codigo } = declaracao.statusPreenchimento;
    const perguntar = () => this.continuarOuReiniciar(declaracao, true);
    const iniciar = () => {
      if (codigo === StatusPreenchimento.RETIFICADORA_EM_PREENCHIMENTO) {
        // Of an exercise that has been delivered nothing but the amending declaration can be meant.
        return perguntar();
      }
      // The page was loaded again after the delivery, or the portal still shows how it was before.
      return codigo === StatusPreenchimento.TRANSMITIDA ? this.avisarEntrega(declaracao) : this.iniciarDeclaracao(declaracao);
    };
    const operacoes: Record<AcaoPortal, () => Promise<void>> = {
      [AcaoPortal.INICIAR]: iniciar,
      [AcaoPortal.CONTINUAR]: () => (emPreenchimento(declaracao) ? perguntar() : iniciar()),
      // One that has been begun would be replaced.
      [AcaoPortal.RETIFICAR]: () => (emPreenchimento(declaracao) ? perguntar() : this.retificarDeclaracao(declaracao)),
      [AcaoPortal.IMPRIMIR_DECLARACAO]: () => this.imprimirDeclaracao(declaracao),
      [AcaoPortal.MAED]: () => this.imprimirDarf(declaracao),
      [AcaoPortal.DARF]: () => this.imprimirDarf(declaracao),
    };
    await operacoes[acao]();
  }

  /** Whether a portal opened the client for this. */
  possuiParametroExtrato(acao: string): boolean {
    const acesso = lerAcessoPortal();
    return typeof acesso === 'object' && acesso.acao === acao;
  }

  /** The way out after a message that leaves nothing to do: in a portal the window closes, elsewhere nothing happens. */
  async fecharPaginaAoFecharAlerta(): Promise<void> {
    if (abertoPorPortal()) {
      await this.sairDoPortal();
    }
  }

  async sairDoPortal(): Promise<void> {
    await (await this.portal()).sair();
  }

  /** Opens the declaration, once `operacao` has answered where there is one. Answers whether it is open. */
  async irParaDashboard(operacao: Observable<unknown> = of(undefined), nomeFicha?: string): Promise<boolean> {
    const fechar = this.carregando.showLoadingIndicator();
    let concluida = false;
    try {
      await firstValueFrom(operacao, { defaultValue: undefined });
      concluida = true;
      return await this.navegador.raiz.push('DashboardPage', { nomeFicha }, { animated: false });
    } catch (falha) {
      if (concluida) {
        void this.oferecerRepeticao(falha, () => this.irParaDashboard(undefined, nomeFicha));
      } else {
        explicarFalha(this.notificacao, falha, 'Atenção!', SEM_ABERTURA);
      }
      return false;
    } finally {
      fechar();
    }
  }

  /** Nothing was refused, and something that the pages need did not come. A portal may have no page to go back to. */
  private async oferecerRepeticao(falha: unknown, abrir: () => Promise<unknown>): Promise<void> {
    const temPagina = Boolean(await this.navegador.raiz.ativa());
    if (temPagina && falhaAvisada(falha)) {
      return;
    }
    const repetir = () => void abrir();
    const desistir = () => void (temPagina || this.fecharPaginaAoFecharAlerta());
    const texto = escaparMarcacao(textoFalha(falha)) || SEM_ABERTURA;
    this.notificacao.exibirCaixaMensagem(
      AlertFactory.confirmacao('Atenção!', texto, repetir, desistir, 'Tentar novamente', 'Cancelar'),
    );
  }

  /** Closes the declaration, whose pages have been asked before: back to the exercise it belongs to. */
  async fecharDashboard(forcar = false): Promise<void> {
    if (abertoPorPortal()) {
      if (!forcar) {
        await (await this.portal()).perguntarAntesDeSair();
      }
      return;
    }
    if ((await this.navegador.raiz.paginas()).some(({ nome }) => DECLARACAO_ABERTA.includes(nome))) {
      await this.voltarAoExercicio();
    }
  }

  /** What was to be filled in has been delivered meanwhile, maybe from here: says so, and leads to what can be done with it now. */
  async avisarEntrega(declaracao: DeclaracaoExtrato): Promise<void> {
    const { exercicio } = declaracao;
    const mensagem = `A declaração de ${exercicio} já foi entregue, em ${momentoDaEntrega(declaracao)}.`;
    await this.notificacao.exibirMensagem(escaparMarcacao(mensagem), 'Atenção!').onDescartado;
    await this.sairDaDeclaracao();
  }

  /** Leaves what can't be filled in any more, without a question. */
  sairDaDeclaracao(): Promise<void> {
    return abertoPorPortal() ? this.sairDoPortal() : this.voltarAoExercicio();
  }

  /** Its page shows it as it is now. */
  private async voltarAoExercicio(): Promise<void> {
    const { raiz } = this.navegador;
    const paginas = await raiz.paginas();
    const exercicio = Math.max(paginas.map(({ nome }) => nome).lastIndexOf('InformacoesExercicioPage'), 0);
    if (exercicio < paginas.length - 1) {
      await raiz.popTo(exercicio, { animated: false, semPerguntar: true });
    } else {
      paginas[exercicio]?.instancia.ionViewWillEnter?.();
    }
  }

  async visualizarInformacoes(declaracao: DeclaracaoExtrato): Promise<void> {
    await this.navegador.raiz.push('InformacoesExercicioPage', { declaracao });
  }

  /**
   * One press of the phone's back button; like any other it waits for the end of what is on its way. A page that is returned to
   * finds `voltar` among its parameters meanwhile.
   */
  async voltarPagina(paginaPadrao: string): Promise<void> {
    if (this.carregando.visivel) {
      return;
    }
    const pilha = this.navegador.ativa;
    const paginas = await pilha.paginas();
    const atual = paginas.at(-1);
    if (await pilha.podeVoltar()) {
      const { data } = paginas.at(-2)!.parametros;
      data['voltar'] = true;
      await pilha.recuar();
      delete data['voltar'];
      return;
    }
    const comVoltar = [atual, await this.navegador.raiz.ativa()].find(
      (pagina) => typeof pagina?.instancia['voltar'] === 'function',
    );
    if (comVoltar) {
      (comVoltar.instancia as unknown as { voltar(): void }).voltar();
    } else {
      await pilha.setRoot(paginaPadrao);
    }
  }

  /** Starts what the user picked for a declaration. */
  async executarAcaoDoExtratoMobile(acao: AcaoExtrato, declaracao: DeclaracaoExtrato): Promise<void> {
    const { codigo } = acao;
    if (codigo === TipoAcao.RETIFICAR && SEM_RETIFICACAO.includes(declaracao.situacaoProcessamento.codigo)) {
      this.notificacao.exibirMensagem(
        this.textos.texto('retificacao', 'texto-sem-permissao') ??
          'Mensagem não cadastrada para a chave  <b>texto-sem-permissao</b>',
      );
    } else if (
      codigo === TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL ||
      (codigo === TipoAcao.RETIFICAR && emPreenchimento(declaracao))
    ) {
      await this.continuarOuReiniciar(declaracao);
    } else if (codigo === TipoAcao.INICIAR_ZERADA) {
      await this.iniciarDeclaracao(declaracao);
    } else {
      if (COM_PUSH.includes(codigo)) {
        await this.cloud.removerPush(this.autenticacao.tokenSessao!.sub, declaracao.exercicio);
      }
      await this.executar(codigo, declaracao, acao.descricao);
    }
  }

  async iniciarDeclaracao(declaracao: DeclaracaoExtrato): Promise<void> {
    const codigos = [TipoAcao.INICIAR_ZERADA, TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL];
    if (this.oferecida(declaracao, codigos, 'Não é possível iniciar essa declaração.')) {
      await this.navegador.raiz.push('RelatorioIniciarDeclaracaoPage', { declaracaoExtrato: declaracao });
    }
  }

  async continuarDeclaracao(declaracao: DeclaracaoExtrato): Promise<void> {
    const codigos = [TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL, TipoAcao.RETIFICAR];
    if (this.oferecida(declaracao, codigos, 'Não foi possível continuar a declaração.')) {
      await this.executar(TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL, declaracao);
    }
  }

  reiniciarDeclaracao(declaracao: DeclaracaoExtrato): Promise<void> {
    return declaracao.tipo === 'O' ? this.iniciarDeclaracao(declaracao) : this.retificarDeclaracao(declaracao);
  }

  retificarDeclaracao(declaracao: DeclaracaoExtrato): Promise<void> {
    return this.executarSeOferecida(declaracao, TipoAcao.RETIFICAR, 'Não foi possível retificar a declaração.');
  }

  imprimirDeclaracao(declaracao: DeclaracaoExtrato): Promise<void> {
    return this.executarSeOferecida(declaracao, TipoAcao.IMPRIMIR_DECLARACAO, 'Não foi possível imprimir a declaração.');
  }

  imprimirDarf(declaracao: DeclaracaoExtrato): Promise<void> {
    return this.executarSeOferecida(declaracao, TipoAcao.IMPRIMIR_DARF_ZEFO, 'Não foi possível imprimir DARF.');
  }

  /** `direto` opens the page that asks, instead of a dialog. */
  async continuarOuReiniciar(declaracao: DeclaracaoExtrato, direto = false): Promise<void> {
    if (direto) {
      await this.navegador.ativa.push('ConfirmarPreenchimentoPage', { declaracao });
      return;
    }
    this.notificacao.exibirCaixaMensagem(
      AlertFactory.confirmacaoComTresBotoes(
        'Atenção!',
        this.textos.texto('continuar-preenchimento', 'continuar-ou-reiniciar') ??
          'Mensagem não encontrada para a chave <b>continuar-ou-reiniciar</b>',
        () => this.continuarDeclaracao(declaracao),
        () => this.reiniciarDeclaracao(declaracao),
        undefined,
        'Continuar',
        'Reiniciar',
        'tela-extrato',
      ),
    );
  }

  private async executarSeOferecida(declaracao: DeclaracaoExtrato, codigo: TipoAcao, recusa: string): Promise<void> {
    if (this.oferecida(declaracao, [codigo], recusa)) {
      await this.executar(codigo, declaracao);
    }
  }

  private oferecida({ acoes }: DeclaracaoExtrato, codigos: TipoAcao[], recusa: string): boolean {
    const oferecida = acoes.some(({ codigo }) => codigos.includes(codigo));
    if (!oferecida) {
      void this.notificacao.exibirMensagem(recusa).onDescartado.then(() => this.fecharPaginaAoFecharAlerta());
    }
    return oferecida;
  }

  private async executar(codigo: TipoAcao, declaracao: DeclaracaoExtrato, descricao = String(codigo)): Promise<void> {
    if (!(await this.acoes.executar(codigo, this.autenticacao.tokenSessao!, declaracao))) {
      throw new Error(`Não há como executar a ação "${descricao}"`);
    }
  }
}
