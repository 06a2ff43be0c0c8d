/*
 * Starts an amendment, from the delivered declaration or from a file of it. The session's level
 * decides how it begins: an access code needs the file, a keyword session a stored transmission
 * token. After authorisation up to two questions may follow, about records that can't be taken
 * over and about an amendment in progress; the credentials carry the second answer back in, so
 * neither is asked twice.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AppError } from '@services/rest/app-error';
import { textoFalha } from '@services/rest/texto-falha';
import { NivelAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { CredenciaisInicio, InicioDeclaracao } from './inicio-declaracao';
import { palavraChave } from './palavra-chave';

/** Starts a declaration that amends the delivered one. */
@Injectable({ providedIn: 'root' })
export class Retificar extends InicioDeclaracao {
  private readonly rest = inject(DeclaracaoRestService);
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

  /** A portal asked for nothing else, unless there is a page from which to try again. */
  protected override async aoFecharMensagem(): Promise<void> {
    // With an active root page there is somewhere to go back to, so the window stays open.
    if (!(await this.navegador.raiz.ativa())) {
      await this.fluxo.fecharPaginaAoFecharAlerta();
    }
  }

  override async validarPermissoes({ nivelAcesso, sub }: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    if (nivelAcesso === NivelAcesso.CODIGO_ACESSO) {
      this.pedirArquivo(declaracao);
    } else if (nivelAcesso === NivelAcesso.PALAVRA_CHAVE && !(await this.lerTokenTransmissao(sub, declaracao.exercicio))) {
      this.recusar();
    } else {
      await this.autorizar(declaracao);
    }
  }

  protected override async executar(
    declaracao: DeclaracaoExtrato,
    { sub, permissions }: TokenSessao,
    credenciais: CredenciaisInicio,
  ): Promise<unknown> {
    // These are the permissions of the authorised session. Without RETIFICAR, but with access to
    // the declaration, the dashboard is opened and nothing is created.
    const livre = permissions.includes(PermissaoSessao.RETIFICAR);
    if (!livre && permissions.includes(PermissaoSessao.ACESSAR_DECLARACAO)) {
      return this.fluxo.irParaDashboard();
    }
    // Kept as a function because it runs either at once or later, after the question about
    // records.
    const iniciar = async () => {
      if (!credenciais.substituir && (await this.substitui(declaracao))) {
        void this.recomecar(declaracao, credenciais);
      } else {
        await this.iniciarRetificadora(declaracao, sub, credenciais);
      }
    };
    // A set substituir shows that this is the second pass, after the questions; the back end then
    // isn't asked about the records again.
    const aceita = livre || credenciais.substituir;
    if (aceita || !(await firstValueFrom(this.rest.possuiRegistrosNaoPermitidos(sub, declaracao.exercicio)))) {
      return iniciar();
    }
    // Not awaited: executar ends here, and the start runs under a comEspera of its own after a
    // yes.
    void this.confirmarPerda(iniciar);
    return undefined;
  }

  private async confirmarPerda(iniciar: () => Promise<void>): Promise<void> {
    if (await this.aceitaSemRegistros()) {
      await this.comEspera(iniciar);
    } else {
      // A no counts like a closed message, so a window opened by a portal doesn't stay behind
      // empty.
      await this.aoFecharMensagem();
    }
  }

  private async iniciarRetificadora(
    declaracao: DeclaracaoExtrato,
    cpf: string,
    { conteudoArqDEC, substituir }: CredenciaisInicio,
  ): Promise<void> {
    const { exercicio } = declaracao;
    const arquivo = conteudoArqDEC ?? null;
    // Used twice: as the body of the request, and by iniciar, which reads substituir from it to
    // tell whether an existing amendment may be opened as it is.
    const dados = { ...palavraChave(exercicio), operacao: this.tipo, arquivo, substituir };
    const { RETIFICAR_DECLARACAO, RETIFICAR_DECLARACAO_POR_ARQUIVO } = TipoAcaoAnalytics;
    const evento = arquivo ? RETIFICAR_DECLARACAO_POR_ARQUIVO : RETIFICAR_DECLARACAO;
    try {
      const criar = (versao?: string) => this.criacao.iniciarRetificadora(cpf, exercicio, { ...dados, versao });
      await this.iniciar(declaracao, evento, criar, dados);
    } catch (falha) {
      // A status of 0 means that no answer came, so there is no text to take from it. A 422, say,
      // is put into words by textoFalha; if that gives an empty text, the general message steps
      // in.
      const dito = falha instanceof HttpErrorResponse && falha.status ? textoFalha(falha) : '';
      throw new AppError(dito || 'Ocorreu um erro ao iniciar a retificadora. Tente novamente!', undefined, falha);
    }
  }
}
