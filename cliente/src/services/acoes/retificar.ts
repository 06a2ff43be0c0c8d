import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato, emPreenchimento } from '@services/declaracao/declaracao-extrato';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { AppError } from '@services/rest/app-error';
import { textoFalha } from '@services/rest/texto-falha';
import { NivelAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { Credenciais, Pergunta } from './declaracao-acao';
import { InicioDeclaracao } from './inicio-declaracao';
import { palavraChave } from './palavra-chave';

/** Starts a declaration that amends the delivered one. */
@Injectable({ providedIn: 'root' })
export class Retificar extends InicioDeclaracao {
  protected readonly tipo = TipoAcao.RETIFICAR;
  protected override readonly permissoes = [
    PermissaoSessao.RETIFICAR,
    PermissaoSessao.ACESSAR_DECLARACAO,
    PermissaoSessao.CRIAR_PALAVRA_CHAVE,
  ];

  protected textoRecusa(): string {
    return this.textos.texto('retificacao', 'texto-autorizacao') ?? 'Mensagem de autorização não cadastrada.';
  }

  protected override recusar(): void {
    this.exibirMensagem(this.textoRecusa(), '');
  }

  /** Who came with an access code is on the page where he can choose another file. */
  protected override aoFecharMensagem(): unknown {
    const comArquivo = this.autenticacao.tokenSessao?.nivelAcesso === NivelAcesso.CODIGO_ACESSO;
    return comArquivo ? undefined : this.fluxo.fecharPaginaAoFecharAlerta();
  }

  override async validarPermissoes({ nivelAcesso, sub }: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    if (nivelAcesso === NivelAcesso.CODIGO_ACESSO) {
      this.pedirArquivo(declaracao);
    } else if (
      nivelAcesso === NivelAcesso.PALAVRA_CHAVE &&
      !(await this.declaracaoService.getTokenTransmissao(sub, declaracao.exercicio))
    ) {
      this.recusar();
    } else {
      await this.autorizar(declaracao);
    }
  }

  protected override async executar(
    declaracao: DeclaracaoExtrato,
    { sub, permissions }: TokenSessao,
    { conteudoArqDEC }: Credenciais,
  ): Promise<unknown> {
    const recomecar = permissions.includes(PermissaoSessao.RETIFICAR);
    if (!recomecar && permissions.includes(PermissaoSessao.ACESSAR_DECLARACAO)) {
      return this.fluxo.irParaDashboard();
    }
    const iniciar = () => this.iniciarRetificadora(declaracao, sub, conteudoArqDEC);
    const pergunta = await this.perguntaAntes(declaracao, recomecar);
    if (!pergunta) {
      return iniciar();
    }
    void this.confirmar(pergunta, iniciar);
    return undefined;
  }

  private async confirmar(pergunta: Pergunta, iniciar: () => Promise<void>): Promise<void> {
    if (await this.perguntar(pergunta)) {
      await this.comEspera(iniciar);
    } else if (!(await this.navegador.raiz.ativa())) {
      // A portal asked for nothing else.
      await this.fluxo.fecharPaginaAoFecharAlerta();
    }
  }

  /** What would be lost, if anything. */
  private async perguntaAntes(declaracao: DeclaracaoExtrato, recomecar: boolean): Promise<Pergunta | undefined> {
    if (emPreenchimento(declaracao)) {
      return (onSim) => AlertFactory.confirmacaoExclusaoDeclaracao(onSim);
    }
    const { cpf, exercicio } = declaracao;
    const perdeRegistros =
      !recomecar && (await firstValueFrom(this.declaracaoService.possuiRegistrosNaoPermitidos(cpf, exercicio)));
    return perdeRegistros ? (onSim) => AlertFactory.confirmacaoRegistrosNaoSuportados(onSim) : undefined;
  }

  private async iniciarRetificadora(declaracao: DeclaracaoExtrato, cpf: string, arquivo: string | null = null): Promise<void> {
    const { exercicio } = declaracao;
    const dados = { ...palavraChave(exercicio), operacao: this.tipo, arquivo };
    try {
      await firstValueFrom(this.declaracaoService.iniciarRetificadora(cpf, exercicio, arquivo, dados));
    } catch (falha) {
      // One that was there before tells nothing of this one.
      if (!emPreenchimento(declaracao) && (await this.comecouSemResposta(falha, declaracao))) {
        return;
      }
      const dito = falha instanceof HttpErrorResponse && falha.status ? textoFalha(falha) : '';
      throw new AppError(dito || 'Ocorreu um erro ao iniciar a retificadora. Tente novamente!', undefined, falha);
    }
    const { RETIFICAR_DECLARACAO, RETIFICAR_DECLARACAO_POR_ARQUIVO } = TipoAcaoAnalytics;
    await this.abrir(exercicio, arquivo ? RETIFICAR_DECLARACAO_POR_ARQUIVO : RETIFICAR_DECLARACAO);
  }
}
