/*
 * Fetches the address of one of the agency's pages for the taxpayer and year, and opens it in a
 * browser window. Sessions with an access code are turned away before the inherited checks.
 * Subclasses choose the service and the name used in messages; failures come out as AppError with
 * a text fit to show.
 */
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { EMAIL_SUPORTE } from '@services/ambiente/enderecos';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { ServicoZefo } from '@services/declaracao/documentos';
import { DocumentosDeclaracaoService } from '@services/declaracao/documentos-declaracao.service';
import { ehPaginaWeb, WindowOpennerService } from '@services/navegador/window-openner.service';
import { AppError } from '@services/rest/app-error';
import { corpoJson } from '@services/rest/erro-rest';
import { NivelAcesso } from '@services/sessao/niveis';
import { TokenSessao } from '@services/sessao/token-sessao';

import { DeclaracaoAcao } from './declaracao-acao';

/** Opens one of the agency's own pages about a delivered declaration. */
export abstract class PaginaAgencia extends DeclaracaoAcao {
  private readonly documentos = inject(DocumentosDeclaracaoService);
  private readonly janelas = inject(WindowOpennerService);
  protected abstract readonly servico: ServicoZefo;
  /** The page's name in messages. */
  protected abstract readonly nome: string;

  protected textoRecusa(): string {
    return this.textos.texto('extrato-debitos', 'texto-autorizacao') ?? 'Mensagem de autorização não cadastrada.';
  }

  protected override recusar(): void {
    this.exibirMensagem(this.textoRecusa(), '');
  }

  override async validarPermissoes(sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    // This level is refused whatever permissions the session has, hence the test ahead of the
    // inherited one.
    if (sessao.nivelAcesso === NivelAcesso.CODIGO_ACESSO) {
      this.recusar();
    } else {
      await super.validarPermissoes(sessao, declaracao);
    }
  }

  protected override async executar({ exercicio }: DeclaracaoExtrato, { sub }: TokenSessao): Promise<void> {
    // The back end's own message goes first, if the failure's body has one; otherwise the page's
    // name fills a general text. The failure itself is kept in the AppError as its cause.
    const { url } = await firstValueFrom(this.documentos.obterUrlZefo(sub, exercicio, this.servico)).catch((falha) => {
      const dito = corpoJson<{ message?: string }>(falha)?.message;
      throw new AppError(dito ?? `Ocorreu um erro ao acessar '${this.nome}'. Tente novamente mais tarde.`, undefined, falha);
    });
    // The answer is tested before a window is opened, so an unusable address ends in a message
    // with the support address and not in a window.
    if (!ehPaginaWeb(url)) {
      throw new AppError(`Não foi possível abrir '${this.nome}'. Por favor, contate-nos através do e-mail ${EMAIL_SUPORTE}`);
    }
    this.janelas.abrirJanelaNavegador(url);
  }
}
