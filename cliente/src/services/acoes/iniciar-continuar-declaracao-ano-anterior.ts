/*
 * Begins a declaration with the content of the year before. First it finds out where that content
 * may come from: a certificate session needs nothing more, others need a stored transmission token
 * or, failing that, a file which the taxpayer picks in the browser. What was found travels as
 * credentials through the authorisation to executar, which then creates, opens or replaces the
 * declaration according to permissions and status.
 */
import { inject, Injectable } from '@angular/core';

import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoExtrato, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NivelAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { Credenciais } from './declaracao-acao';
import { InicioDeclaracao } from './inicio-declaracao';

const EVENTO = TipoAcaoAnalytics.INICIAR_OU_CONTINUAR_DECLARACAO_DEC_ANO_ANTERIOR;

const SUBSTITUICAO =
  'Você possui uma declaração em preenchimento e essa declaração será substituída pela declaração do ano anterior. Nenhuma informação de valor será restaurada. Deseja importar?';

/** Starts with last year's declaration, or puts that in the place of what has been filled in. */
@Injectable({ providedIn: 'root' })
export class IniciarContinuarDeclaracaoAnoAnterior extends InicioDeclaracao {
  private readonly plataforma = inject(Plataforma);
  protected readonly tipo = TipoAcao.INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR;

  protected textoRecusa(): string {
    return this.textos.texto('iniciar-declaracao', 'validacao-ano-anterior') ?? 'Mensagem não cadastrada';
  }

  protected override recusar(): void {
    this.exibirMensagem(this.textoRecusa(), '');
  }

  override async validarPermissoes({ nivelAcesso, sub }: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    // Only an original ('O') can begin this way. The notice must be dismissed before the
    // information page is shown.
    if (declaracao.tipo !== 'O') {
      const aviso = 'Só é possível iniciar declaração a partir da importação do ano anterior, se ela for original.';
      await this.notificacao.exibirMensagem(aviso, 'Atenção!').onDescartado;
      await this.fluxo.visualizarInformacoes(declaracao);
      return;
    }
    const comCertificado = nivelAcesso === NivelAcesso.CERTIFICADO;
    // The token looked for belongs to the year before: for exercicio 2024 it is that of 2023. With
    // a certificate it isn't looked up at all.
    const tokenTransmissao = comCertificado ? undefined : await this.lerTokenTransmissao(sub, declaracao.exercicio - 1);
    if (comCertificado || tokenTransmissao) {
      await this.autorizar(declaracao, { tokenTransmissao });
    } else if (this.plataforma.is('core')) {
      // The flow leaves here and comes back through the page's callback, which authorises with the
      // file's content in place of a token.
      this.pedirArquivo(declaracao);
    } else {
      this.recusar();
    }
  }

  protected override async executar(
    declaracao: DeclaracaoExtrato,
    { sub, permissions }: TokenSessao,
    { conteudoArqDEC: arquivo, tokenTransmissao }: Credenciais,
  ): Promise<void> {
    const { exercicio, statusPreenchimento } = declaracao;
    // The permission to create goes before the status: who has it gets a new declaration from the
    // file or token, whatever the page says of its progress.
    if (permissions.includes(PermissaoSessao.CRIAR_PALAVRA_CHAVE)) {
      await this.criar(declaracao, EVENTO, { arquivo, tokenTransmissao });
    } else if (statusPreenchimento.codigo === StatusPreenchimento.NAO_INICIADA) {
      await this.abrir(exercicio, EVENTO);
    } else {
      // The version isn't known yet; importar reads the current declaration after the yes and
      // passes its version in, so the request replaces that state and no later one.
      const pedido = (versao?: string) =>
        this.criacao.atualizarConteudoDeclaracao(sub, exercicio, 'TipoAnoAnterior', arquivo, versao);
      // Not awaited, so that executar ends while the question is still open.
      void this.importar(declaracao, EVENTO, (onSim) => AlertFactory.confirmacao('Atenção!', SUBSTITUICAO, onSim), pedido);
    }
  }
}
