/*
 * Takes the taxpayer to the dashboard once `autorizar` has found the permission. A refusal has a
 * second way on: for an amendment under an access code it opens the file page, whose callback runs
 * `autorizar` again with the file's content as proof.
 */
import { Injectable } from '@angular/core';

import { DeclaracaoExtrato, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { NivelAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { DeclaracaoAcao } from './declaracao-acao';

const PAGINA_ARQUIVO = 'EnviarArquivoPage';

/** Opens the declaration that is being filled in. */
@Injectable({ providedIn: 'root' })
export class ContinuarPreenchimentoAtual extends DeclaracaoAcao {
  protected readonly tipo = TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL;
  protected readonly permissoes = [PermissaoSessao.ACESSAR_DECLARACAO];

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para continuar o preenchimento da declaração ${exercicio}.`;
  }

  protected override executar(): Promise<boolean> {
    return this.fluxo.irParaDashboard();
  }

  /** Who amends with an access code has begun with the file of the delivered declaration, and goes on with it another day. */
  protected override async recusar(declaracao: DeclaracaoExtrato): Promise<void> {
    const { nivelAcesso, sub } = this.autenticacao.tokenSessao!;
    // The active page is looked up only when the first two conditions hold. If the file page is
    // already open, the refusal came from its own callback, and the ordinary refusal follows
    // instead of a second copy of the page.
    const comArquivo =
      nivelAcesso === NivelAcesso.CODIGO_ACESSO &&
      declaracao.statusPreenchimento.codigo === StatusPreenchimento.RETIFICADORA_EM_PREENCHIMENTO &&
      (await this.navegador.raiz.ativa())?.nome !== PAGINA_ARQUIVO;
    if (!comArquivo) {
      super.recusar(declaracao);
      return;
    }
    void this.navegador.raiz.push(PAGINA_ARQUIVO, {
      cpf: sub,
      exercicio: declaracao.exercicio,
      operacao: TipoAcao.RETIFICAR,
      // The page gets the boolean of `autorizar`: false after a refusal or failure, or when
      // `irParaDashboard` itself answers false.
      callbackValidarAutorizacao: (conteudoArqDEC?: string) => this.autorizar(declaracao, { conteudoArqDEC }),
    });
  }
}
