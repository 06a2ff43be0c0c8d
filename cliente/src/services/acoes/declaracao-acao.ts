import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { AppWorkflowService } from '@services/navegacao/app-workflow.service';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { SolicitacaoAutorizacao } from '@services/sessao/solicitacao-autorizacao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { escaparMarcacao } from '@services/texto/marcacao';

import type { Acao } from './acao-factory';

export type Credenciais = Pick<SolicitacaoAutorizacao, 'tokenTransmissao' | 'conteudoArqDEC'>;

/**
 * The run that all actions share: ask the back end for the authorisation, look at what the new session token permits, act or
 * refuse. The waiting box covers the page until the action has ended, so one that first asks the user returns and goes on later.
 */
export abstract class DeclaracaoAcao implements Acao {
  protected readonly autenticacao = inject(AutenticacaoService);
  protected readonly notificacao = inject(NotificacaoService);
  protected readonly carregando = inject(LoadingIndicator);
  protected readonly fluxo = inject(AppWorkflowService);

  /** The code under which the back end authorises the action. */
  protected abstract readonly tipo: TipoAcao;
  /** Any one of these will do. */
  protected abstract readonly permissoes: PermissaoSessao[];

  validarPermissoes(_sessao: TokenSessao, declaracao: DeclaracaoExtrato): void {
    void this.autorizar(declaracao);
  }

  /** Why the action is refused to this taxpayer. */
  protected abstract textoRecusa(declaracao: DeclaracaoExtrato): string;

  protected abstract executar(
    declaracao: DeclaracaoExtrato,
    autorizada: TokenSessao,
    credenciais: Credenciais,
  ): Promise<void> | void;

  protected async autorizar(declaracao: DeclaracaoExtrato, credenciais: Credenciais = {}): Promise<void> {
    const fechar = this.carregando.showLoadingIndicator();
    try {
      const pedido = { cpf: this.autenticacao.tokenSessao!.sub, declaracaoExtrato: declaracao, ...credenciais };
      const autorizada = await firstValueFrom(this.autenticacao.validarAutorizacao(pedido, this.tipo));
      if (this.permite(autorizada, declaracao)) {
        await this.executar(declaracao, autorizada, credenciais);
      } else {
        this.recusar(declaracao);
      }
    } catch (falha) {
      this.avisarFalha(falha, this.textoRecusa(declaracao));
    } finally {
      fechar();
    }
  }

  protected recusar(declaracao: DeclaracaoExtrato): void {
    this.notificacao.exibirAlertaRapido(this.textoRecusa(declaracao));
  }

  protected avisarFalha(falha: unknown, padrao: string): void {
    if (!falhaAvisada(falha)) {
      this.notificacao.exibirMensagem(escaparMarcacao(textoFalha(falha)) || padrao, 'Atenção!');
    }
  }

  /** All that follows goes to the exercise that the token names: one for another exercise permits nothing here. */
  private permite({ permissions, exercicio }: TokenSessao, declaracao: DeclaracaoExtrato): boolean {
    return Number(exercicio) === declaracao.exercicio && this.permissoes.some((permissao) => permissions.includes(permissao));
  }
}
