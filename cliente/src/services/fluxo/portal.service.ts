import { inject, Injectable } from '@angular/core';
import { firstValueFrom, Observable, of, retry, tap, throwError } from 'rxjs';

import { TOKEN_EXTRATO } from '@services/ambiente/portal';
import { DeclaracaoExtrato, emPreenchimento, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { Navegador } from '@services/navegacao/navegador';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { foiRecusado, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada } from '@services/rest/texto-falha';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { AutenticacaoSelonError } from '@services/sessao/erros-selon';
import { escaparMarcacao } from '@services/texto/marcacao';

import { AcaoPortal, lerAcessoPortal } from './acesso-portal';

const ACESSO_INVALIDO =
  'Não foi possível completar a autenticação para acessar o preenchimento da declaração ZEFO! Refaça o login no Portal QAB e tente novamente!';

/** The back end says of a token whose session never arrived that it has expired. */
const RESPOSTA_PERDIDA =
  'A conexão falhou enquanto sua sessão era aberta, e cada acesso do portal vale uma única vez. Volte ao portal e abra a declaração novamente.';

const recusado = (falha: unknown) => falha instanceof AutenticacaoSelonError || foiRecusado(falha);

/** A stay must not end for one lost answer. Whoever refuses is not asked again. */
const pedir = <T>(pedido: Observable<T>): Promise<T> =>
  firstValueFrom(pedido.pipe(retry({ count: 1, delay: (falha) => (recusado(falha) ? throwError(() => falha) : of(0)) })));

const FIM = 'Esta janela já pode ser fechada. Para continuar, volte ao portal.';
const FIM_COM_DOCUMENTO = 'O documento abre em outra janela. Depois de salvá-lo ou imprimi-lo, esta já pode ser fechada.';

/** The ways in and out of a portal, which opens the client in a window of its own with a session to take over. */
@Injectable({ providedIn: 'root' })
export class PortalService {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly storage = inject(AutenticacaoStorage);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly navegador = inject(Navegador);
  private readonly janelas = inject(WindowOpennerService);
  /** A portal's token is good once: another try goes on with the session that it gave. */
  private trocado?: string;
  /** Whether it has been sent without an answer: it may have been used up by that. */
  private semResposta = false;

  /**
   * What the portal wants done with which declaration. Nothing when it is refused: the user has been told by then. Fails when it may
   * work the next time. The address of a page that is loaded again still asks for it: `entregue` when that has led to a delivery
   * meanwhile.
   */
  async entrar(): Promise<{ acao: AcaoPortal; declaracao: DeclaracaoExtrato; entregue: boolean } | undefined> {
    const acesso = lerAcessoPortal();
    if (!acesso) {
      return undefined;
    }
    if (acesso === 'invalido') {
      return this.recusar(ACESSO_INVALIDO, 'Atenção');
    }
    try {
      if (this.trocado !== acesso.tokenExtrato) {
        const troca = this.selon.autenticarComTokenExtrato(acesso.tokenExtrato);
        await pedir(troca.pipe(tap({ error: (falha) => (this.semResposta ||= !recusado(falha)) })));
        this.trocado = acesso.tokenExtrato;
      }
    } catch (falha) {
      // While the message waits to be read, a reload would go on with the session of an older stay.
      await this.autenticacao.finalizarSessao().catch(() => undefined);
      if (recusado(falha)) {
        return this.semResposta
          ? this.recusar(RESPOSTA_PERDIDA, 'Atenção', 'Voltar ao portal')
          : this.recusar(escaparMarcacao((falha as Error).message), 'Atenção');
      }
      throw falha;
    }
    try {
      const sessao = this.autenticacao.tokenSessao!;
      const pedido = this.extrato.obterPorExercicio(sessao, acesso.exercicio, { conferida: true });
      const declaracao = await pedir(pedido);
      const momento = momentoDaEntrega(declaracao) ?? '';
      const entregue = this.storage.entregaAoEntrar(momento) !== momento && !emPreenchimento(declaracao);
      return { acao: acesso.acao, declaracao, entregue };
    } catch (falha) {
      if (!recusado(falha)) {
        throw falha;
      }
      // An expired session has its own dialog.
      const expirou = statusDe(falha) === 401 && falhaAvisada(falha);
      return expirou ? undefined : this.recusar('Não foi possível acessar a declaração com esses parâmetros');
    }
  }

  async sair(): Promise<void> {
    esquecerToken();
    // Older entries of the history still have it.
    addEventListener('popstate', esquecerToken);
    await this.despedir();
    await this.autenticacao.finalizarSessao().catch(() => undefined);
    await this.janelas.documentosFechados();
    window.close();
  }

  async perguntarAntesDeSair(): Promise<void> {
    const mensagem = [
      (await this.navegador.raiz.possuiDigitado())
        ? 'O rascunho da sua declaração foi salvo sem as últimas alterações.'
        : 'Fique tranquilo, o rascunho da sua declaração foi salvo! ',
      'Para visualizar a situação atual da sua declaração atualize o Portal QAB.',
      'Deseja sair?',
    ].join('<br>');
    this.notificacao.exibirCaixaMensagem(AlertFactory.confirmacao('Atenção!', mensagem, () => void this.sair()));
  }

  private async recusar(message: string, title = 'Informação', botao = 'OK'): Promise<undefined> {
    const buttons = [{ text: botao, cssClass: 'primary' }];
    await this.notificacao.exibirCaixaMensagem({ title, message, buttons }).onDescartado;
    await this.sair();
  }

  /** Browsers may refuse to close a window. No page may stay in it then that looks as if it still saved anything. */
  private async despedir(): Promise<void> {
    const mensagem = this.janelas.temDocumentos() ? FIM_COM_DOCUMENTO : FIM;
    await this.navegador.raiz.setRoot('ErrorPage', { mensagem, mostraErroAcesso: true }, { semPerguntar: true });
  }
}

/** With it in the address, whoever uses the browser next would open the session again. */
function esquecerToken(): void {
  const endereco = new URL(location.href);
  endereco.searchParams.delete(TOKEN_EXTRATO);
  history.replaceState(history.state, '', endereco);
}
