import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato, momentoDaEntrega, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import type { Acao } from '@services/fluxo/acao-factory';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { Navegador } from '@services/navegacao/navegador';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NAO_CONCLUIDA } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { semResposta, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { SolicitacaoAutorizacao } from '@services/sessao/solicitacao-autorizacao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { escaparMarcacao } from '@services/texto/marcacao';

/** What the taxpayer brings to prove that the declaration is his. */
export type Credenciais = Pick<SolicitacaoAutorizacao, 'tokenTransmissao' | 'conteudoArqDEC'>;

/** A dialog whose "yes" runs what it is given. */
export type Pergunta = (onSim: () => void) => OpcoesDialogo;

/**
 * The run that all actions share: ask the back end for the authorisation, look at what the new session token permits, act or
 * refuse. The waiting box covers the page meanwhile; a question to the taxpayer comes between two such runs.
 */
export abstract class DeclaracaoAcao implements Acao {
  protected readonly autenticacao = inject(AutenticacaoService);
  protected readonly notificacao = inject(NotificacaoService);
  protected readonly textos = inject(ProcessamentoSemExercicioRestService);
  protected readonly analytics = inject(AnalyticsService);
  protected readonly fluxo = inject(AppWorkflowService);
  protected readonly navegador = inject(Navegador);
  private readonly carregando = inject(LoadingIndicator);
  private readonly extrato = inject(ExtratoDeclaracoesService);

  /** The code under which the back end authorises the action. */
  protected abstract readonly tipo: TipoAcao;
  /** Any one of these will do. */
  protected abstract readonly permissoes: PermissaoSessao[];

  /** Why the action is refused to this taxpayer. */
  protected abstract textoRecusa(declaracao: DeclaracaoExtrato): string;

  async validarPermissoes(_sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    await this.autorizar(declaracao);
  }

  /** What follows the authorisation. */
  protected async executar(
    _declaracao: DeclaracaoExtrato,
    _autorizada: TokenSessao,
    _credenciais: Credenciais,
  ): Promise<unknown> {
    return undefined;
  }

  /** Answers whether the action was permitted and came to its end. */
  protected autorizar(declaracao: DeclaracaoExtrato, credenciais: Credenciais = {}): Promise<boolean> {
    return this.comEspera(async () => {
      const pedido = { cpf: this.autenticacao.tokenSessao!.sub, declaracaoExtrato: declaracao, ...credenciais };
      const autorizada = await firstValueFrom(this.autenticacao.validarAutorizacao(pedido, this.tipo)).catch((falha) => {
        throw textoFalha(falha) ? falha : new AppError(this.textoRecusa(declaracao), undefined, falha);
      });
      if (!this.permite(autorizada, declaracao)) {
        const entregue = await this.entregueDesde(declaracao);
        if (entregue) {
          void this.fluxo.avisarEntrega(entregue);
        } else {
          await this.recusar(declaracao);
        }
        return false;
      }
      return this.executar(declaracao, autorizada, credenciais);
    });
  }

  /** Runs a part of the action under the waiting box, and tells the taxpayer when it fails. */
  protected async comEspera(parte: () => Promise<unknown>): Promise<boolean> {
    const fechar = this.carregando.showLoadingIndicator();
    try {
      return (await parte()) !== false;
    } catch (falha) {
      if (!falhaAvisada(falha)) {
        this.exibirMensagem(escaparMarcacao(textoFalha(falha)) || NAO_CONCLUIDA);
      } else if (statusDe(falha) !== 401 && !(await this.navegador.raiz.ativa())) {
        // A portal has asked for this alone: what was told in passing would leave an empty window.
        this.exibirMensagem(NAO_CONCLUIDA);
      }
      return false;
    } finally {
      fechar();
    }
  }

  /** What was offered may be out of date: another device has gone on with the declaration. */
  protected recusar(declaracao: DeclaracaoExtrato): void | Promise<void> {
    this.notificacao.exibirAlertaRapido(this.textoRecusa(declaracao));
    void this.mostrarAtual();
  }

  /** The page from which the action was asked shows the declaration as it is now. */
  protected async mostrarAtual(): Promise<void> {
    (await this.navegador.raiz.ativa())?.instancia.ionViewWillEnter?.();
  }

  protected exibirMensagem(mensagem: string, titulo = 'Atenção!'): void {
    void this.notificacao.exibirMensagem(mensagem, titulo).onDescartado.then(() => this.aoFecharMensagem());
  }

  /** The way out, where a message leaves nothing to do. */
  protected aoFecharMensagem(): unknown {
    return undefined;
  }

  /** Leaving the question without a choice is a no. */
  protected async perguntar(pergunta: Pergunta): Promise<boolean> {
    return (await this.notificacao.perguntar((sim) => pergunta(sim))) === true;
  }

  /**
   * After a change without an answer: the declaration as the back end has it now, since the change may have been made all the same.
   * Nothing when there was an answer. Who can't be told fails as this question did.
   */
  protected async conferirSemResposta(falha: unknown, declaracao: DeclaracaoExtrato): Promise<DeclaracaoExtrato | undefined> {
    return semResposta(falha) ? this.obterAtual(declaracao) : undefined;
  }

  /** The entry at hand may be older than what other devices, or this one, have done since. */
  protected obterAtual({ exercicio }: DeclaracaoExtrato): Promise<DeclaracaoExtrato> {
    return firstValueFrom(this.extrato.obterPorExercicio(this.autenticacao.tokenSessao!, exercicio));
  }

  /** The proof that the taxpayer delivered from here. A phone needs a moment to read it, and nothing may be pressed again meanwhile. */
  protected async lerTokenTransmissao(cpf: string, exercicio: number): Promise<string | null> {
    const fechar = this.carregando.showLoadingIndicator();
    return this.autenticacao.getTokenTransmissao(cpf, exercicio).finally(fechar);
  }

  /** The entry as it is now, if what it offered to fill in has been delivered elsewhere meanwhile. */
  private async entregueDesde(declaracao: DeclaracaoExtrato): Promise<DeclaracaoExtrato | undefined> {
    if (declaracao.statusPreenchimento.codigo === StatusPreenchimento.TRANSMITIDA) {
      return undefined;
    }
    const atual = await this.obterAtual(declaracao).catch(() => declaracao);
    return momentoDaEntrega(atual) === momentoDaEntrega(declaracao) ? undefined : atual;
  }

  /** All that follows goes to the exercise that the token names: one for another exercise permits nothing here. */
  private permite({ permissions, exercicio }: TokenSessao, declaracao: DeclaracaoExtrato): boolean {
    return exercicio === declaracao.exercicio && this.permissoes.some((permissao) => permissions.includes(permissao));
  }
}
