/*
 * Deletes a declaration in progress after comparing the page with the back end's current state.
 * Each step hands on the state just fetched, so the question and the deletion concern what is
 * there now and not what the page showed. The confirmation is also used by other actions, which
 * replace content instead of deleting it.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato, emPreenchimento, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { DeclaracaoAcao, Pergunta } from './declaracao-acao';

/** Deletes what has been filled in and not delivered. */
@Injectable({ providedIn: 'root' })
export class Limpar extends DeclaracaoAcao {
  private readonly rest = inject(DeclaracaoRestService);
  protected readonly tipo = TipoAcao.LIMPAR;
  protected readonly permissoes = [PermissaoSessao.EXCLUIR_DECLARACAO];

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para limpar a declaração ${exercicio}.`;
  }

  override async validarPermissoes(_sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    const atual = await this.conferir(declaracao);
    // The order matters: the question comes after the check, and nothing is deleted without a yes.
    // The page is refreshed only if comEspera gives a truthy answer.
    if (atual && (await this.confirmar(atual)) && (await this.comEspera(() => this.excluir(atual)))) {
      await this.mostrarAtual();
    }
  }

  /** The page may be older than a delivery from elsewhere: what is being filled in since then is another declaration. */
  private async conferir(declaracao: DeclaracaoExtrato): Promise<DeclaracaoExtrato | undefined> {
    let atual: DeclaracaoExtrato | undefined;
    await this.comEspera(async () => (atual = await this.obterAtual(declaracao)));
    // A different moment of delivery means that the page is out of date. The taxpayer is told of
    // the delivery, and undefined stops the deletion.
    if (atual && momentoDaEntrega(atual) !== momentoDaEntrega(declaracao)) {
      void this.fluxo.avisarEntrega(atual);
      return undefined;
    }
    return atual;
  }

  /** Answers whether the content may go, and the taxpayer lets it go. */
  async confirmar(declaracao: DeclaracaoExtrato): Promise<boolean> {
    // Type 'R' changes the wording, since an amendment's removal leaves the delivered declaration
    // in force.
    const pergunta: Pergunta = (onSim) => AlertFactory.confirmacaoExclusaoDeclaracao(onSim, undefined, declaracao.tipo === 'R');
    return (await this.autorizar(declaracao)) && (await this.perguntar(pergunta));
  }

  private async excluir(declaracao: DeclaracaoExtrato): Promise<void> {
    try {
      const { sub } = this.autenticacao.tokenSessao!;
      // The version sent is that of the state the taxpayer was asked about.
      await firstValueFrom(this.rest.deleteDeclaracao(sub, declaracao.exercicio, declaracao.versao));
    } catch (falha) {
      // The deletion may have worked although its answer got lost, so the current state decides
      // what is reported.
      const atual = await this.conferirSemResposta(falha, declaracao);
      // Unknown, or still in progress: the failure stands and is thrown on.
      if (!atual || emPreenchimento(atual)) {
        throw falha;
      }
      // No longer in progress, but with a new moment of delivery: it was delivered and not
      // deleted, so the message of success below must not appear. With the same moment it counts
      // as deleted.
      if (momentoDaEntrega(atual) !== momentoDaEntrega(declaracao)) {
        void this.fluxo.avisarEntrega(atual);
        return;
      }
    }
    this.notificacao.exibirAlertaRapido(
      declaracao.tipo === 'R'
        ? 'Retificação excluída. A declaração que você já entregou continua valendo.'
        : 'Declaração excluída com sucesso!',
    );
  }
}
