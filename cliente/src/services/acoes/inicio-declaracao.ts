import { inject } from '@angular/core';
import { defer, firstValueFrom, Observable, switchMap } from 'rxjs';

import { CriacaoDeclaracaoService } from '@services/declaracao/criacao-declaracao.service';
import { DadosCriacao } from '@services/declaracao/dados-criacao';
import { DeclaracaoExtrato, emPreenchimento } from '@services/declaracao/declaracao-extrato';
import { refazer } from '@services/declaracao/refazer';
import { possuiRegistrosNaoSuportados } from '@services/declaracao/registros-suportados';
import { EventoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { statusDe } from '@services/rest/erro-rest';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { Credenciais, DeclaracaoAcao, Pergunta } from './declaracao-acao';
import { Limpar } from './limpar';
import { palavraChave } from './palavra-chave';

export interface CredenciaisInicio extends Credenciais {
  /** The taxpayer lets go of what he has filled in, and of whatever else he was asked about. */
  substituir?: true;
}

/** The ways to begin a declaration differ in what its content comes from. */
export abstract class InicioDeclaracao extends DeclaracaoAcao {
  protected readonly criacao = inject(CriacaoDeclaracaoService);
  private readonly limpar = inject(Limpar);
  protected readonly permissoes: PermissaoSessao[] = [PermissaoSessao.CRIAR_PALAVRA_CHAVE, PermissaoSessao.ACESSAR_DECLARACAO];

  protected criar(declaracao: DeclaracaoExtrato, evento: EventoAnalytics, dados?: DadosCriacao): Promise<void> {
    const { exercicio } = declaracao;
    const pedido = { ...palavraChave(exercicio), ...dados, exercicio, operacao: this.tipo };
    return this.iniciar(declaracao, evento, (versao) => this.criacao.criarDeclaracao({ ...pedido, versao }), dados);
  }

  /**
   * Creates the declaration and opens it; one that exists already is opened as it is, unless it was to go: after a lost answer nobody
   * can tell it from the one that took its place.
   */
  protected async iniciar(
    declaracao: DeclaracaoExtrato,
    evento: EventoAnalytics,
    criacao: (versao?: string) => Observable<unknown>,
    { substituir }: Pick<DadosCriacao, 'substituir'> = {},
  ): Promise<void> {
    try {
      await firstValueFrom(substituir ? this.sobreAtual(declaracao, criacao) : criacao());
    } catch (falha) {
      if (substituir || !(await this.abrirExistente(falha, declaracao))) {
        throw falha;
      }
      return;
    }
    await this.abrir(declaracao.exercicio, evento);
  }

  protected async abrir(exercicio: number, evento: EventoAnalytics, operacao?: Observable<unknown>): Promise<void> {
    if (await this.fluxo.irParaDashboard(operacao)) {
      void this.analytics.logEvent(evento, exercicio);
    }
  }

  /** It was begun on another device, or by this very start, whose answer got lost. */
  private async abrirExistente(falha: unknown, declaracao: DeclaracaoExtrato): Promise<boolean> {
    const existia = statusDe(falha) === 403;
    const atual = existia
      ? await this.obterAtual(declaracao).catch(() => undefined)
      : await this.conferirSemResposta(falha, declaracao);
    if (!atual || !emPreenchimento(atual)) {
      return false;
    }
    if (existia) {
      this.notificacao.exibirAlertaRapido('Esta declaração já tinha sido iniciada e foi aberta como estava.');
    }
    this.fluxo.continuarDeclaracao(atual);
    return true;
  }

  /** Whether this start means to replace something: what the taxpayer has seen there, and what still is there. */
  protected async substitui(declaracao: DeclaracaoExtrato): Promise<boolean> {
    return emPreenchimento(declaracao) && emPreenchimento(await this.obterAtual(declaracao));
  }

  /** Begins again once the taxpayer has let go of what is there. The back end keeps it until the new content is stored. */
  protected async recomecar(declaracao: DeclaracaoExtrato, credenciais?: Credenciais): Promise<void> {
    if (await this.limpar.confirmar(declaracao)) {
      const decidido: CredenciaisInicio = { ...credenciais, substituir: true };
      await this.autorizar(declaracao, decidido);
    }
  }

  /** Puts other content in the place of what is there, after a yes. */
  protected async importar(
    declaracao: DeclaracaoExtrato,
    evento: EventoAnalytics,
    pergunta: Pergunta,
    pedido: (versao?: string) => Observable<unknown>,
  ): Promise<void> {
    if (await this.perguntar(pergunta)) {
      await this.abrir(declaracao.exercicio, evento, this.sobreAtual(declaracao, pedido));
    }
  }

  /** Takes the place of what is there now, and of nothing that is typed later, should the back end come to it when all is over. */
  private sobreAtual(declaracao: DeclaracaoExtrato, pedido: (versao?: string) => Observable<unknown>): Observable<unknown> {
    return defer(() => this.obterAtual(declaracao)).pipe(
      switchMap(({ versao }) => pedido(versao)),
      refazer(),
    );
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

  /** Some records of the declaration that this one begins with can't be taken over. */
  protected aceitaSemRegistros(): Promise<boolean> {
    const retificadora = this.tipo === TipoAcao.RETIFICAR;
    return this.perguntar((onSim) => AlertFactory.confirmacaoRegistrosNaoSuportados(onSim, undefined, retificadora));
  }

  private async continuarComArquivo(declaracao: DeclaracaoExtrato, conteudoArqDEC?: string): Promise<void> {
    if (!possuiRegistrosNaoSuportados(conteudoArqDEC) || (await this.aceitaSemRegistros())) {
      await this.autorizar(declaracao, { conteudoArqDEC });
    }
  }
}
