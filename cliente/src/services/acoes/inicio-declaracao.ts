import { inject } from '@angular/core';
import { firstValueFrom, Observable } from 'rxjs';

import { CriacaoDeclaracaoService } from '@services/declaracao/criacao-declaracao.service';
import { DadosCriacao } from '@services/declaracao/dados-criacao';
import { DeclaracaoExtrato, emPreenchimento } from '@services/declaracao/declaracao-extrato';
import { EventoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { Navegador } from '@services/navegacao/navegador';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { statusDe } from '@services/rest/erro-rest';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';

import { DeclaracaoAcao } from './declaracao-acao';
import { palavraChave } from './palavra-chave';

/** The ways to begin a declaration differ in what its content comes from. */
export abstract class InicioDeclaracao extends DeclaracaoAcao {
  protected readonly criacao = inject(CriacaoDeclaracaoService);
  protected readonly navegador = inject(Navegador);
  protected readonly permissoes: PermissaoSessao[] = [PermissaoSessao.CRIAR_PALAVRA_CHAVE, PermissaoSessao.ACESSAR_DECLARACAO];

  /** Creates the declaration and opens it; one that exists already is opened as it is. */
  protected async criar(declaracao: DeclaracaoExtrato, evento: EventoAnalytics, dados?: DadosCriacao): Promise<void> {
    const { exercicio } = declaracao;
    const pedido = { ...palavraChave(exercicio), ...dados, exercicio, operacao: this.tipo };
    try {
      await firstValueFrom(this.criacao.criarDeclaracao(pedido));
    } catch (falha) {
      if (statusDe(falha) === 403) {
        await this.fluxo.irParaDashboard();
      } else if (!(await this.comecouSemResposta(falha, declaracao))) {
        throw falha;
      }
      return;
    }
    await this.abrir(exercicio, evento);
  }

  protected async abrir(exercicio: number, evento: EventoAnalytics, operacao?: Observable<unknown>): Promise<void> {
    if (await this.fluxo.irParaDashboard(operacao)) {
      void this.analytics.logEvent(evento, exercicio);
    }
  }

  /** What has begun although no answer came is opened, before anybody begins it again. */
  protected async comecouSemResposta(falha: unknown, declaracao: DeclaracaoExtrato): Promise<boolean> {
    const atual = await this.conferirSemResposta(falha, declaracao);
    if (!atual || !emPreenchimento(atual)) {
      return false;
    }
    this.fluxo.continuarDeclaracao(atual);
    return true;
  }

  /** The taxpayer looks for his declaration file, and the action goes on with it; or without, where the page allows that. */
  protected pedirArquivo(declaracao: DeclaracaoExtrato): void {
    void this.navegador.raiz.push('EnviarArquivoPage', {
      cpf: this.autenticacao.tokenSessao!.sub,
      exercicio: declaracao.exercicio,
      operacao: this.tipo,
      callbackValidarAutorizacao: (arquivo?: string) => this.continuarComArquivo(declaracao, arquivo),
    });
  }

  private async continuarComArquivo(declaracao: DeclaracaoExtrato, conteudoArqDEC?: string): Promise<void> {
    if (
      !this.declaracaoService.possuiRegistrosNaoSuportados(conteudoArqDEC) ||
      (await this.perguntar((onSim) => AlertFactory.confirmacaoRegistrosNaoSuportados(onSim)))
    ) {
      await this.autorizar(declaracao, { conteudoArqDEC });
    }
  }
}
