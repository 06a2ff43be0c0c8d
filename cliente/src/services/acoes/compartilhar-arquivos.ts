/*
 * Shares or saves the two files of one declaration, in steps that depend on the platform. A
 * session opened with an access code gets a message and goes no further; the others pass through
 * `autorizar`, which calls `executar` once the action is permitted. On a phone `executar`
 * downloads both files, reads them back from the storage under the CPF and gives them to the share
 * plugin. On a desktop it stops after the declaration, and `validarPermissoes` goes on with the
 * receipt after a dialog.
 */
import { inject, Injectable } from '@angular/core';
import { lastValueFrom } from 'rxjs';

import { SharePlugin } from '@nativo/share-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { ArquivoDeclaracao, DocumentoArquivo } from '@services/declaracao/documentos';
import { DocumentosDeclaracaoService } from '@services/declaracao/documentos-declaracao.service';
import { bytesParaBase64, textoParaBytes } from '@services/dispositivo/conteudo-arquivo';
import { SecureLocalStorageService } from '@services/dispositivo/secure-local-storage.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { ProvaAusente } from '@services/extrato/prova-ausente.service';
import { AppError } from '@services/rest/app-error';
import { statusDe } from '@services/rest/erro-rest';
import { NivelAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { DeclaracaoAcao } from './declaracao-acao';

const FALTA_RECIBO = {
  title: 'Informação',
  message: 'O arquivo da declaração foi salvo. Falta o do recibo.',
  buttons: [{ text: 'Salvar o recibo', cssClass: 'primary' }],
};

/** Hands the files of a delivered declaration and of its receipt to another app; on a desktop both are saved. */
@Injectable({ providedIn: 'root' })
export class CompartilharArquivos extends DeclaracaoAcao {
  private readonly documentos = inject(DocumentosDeclaracaoService);
  private readonly armazem = inject(SecureLocalStorageService);
  private readonly prova = inject(ProvaAusente);
  private readonly share = inject(SharePlugin);
  private readonly nativo = inject(Plataforma).is('nativo');
  protected readonly tipo = TipoAcao.COMPARTILHAR_ARQUIVOS;
  protected readonly permissoes = [PermissaoSessao.BAIXAR_ARQUIVO];

  protected textoRecusa(): string {
    return 'Você não possui permissão para realizar essa ação. Para habilitar essa opção, atualize seu cadastro no GOV para as contas verificada ou comprovada.';
  }

  /**
   * Shows a message to be dismissed, where the base class gives a quick alert and refreshes the
   * active page.
   */
  protected override recusar(): void {
    this.exibirMensagem(this.textoRecusa());
  }

  override async validarPermissoes({ nivelAcesso, sub }: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    if (nivelAcesso === NivelAcesso.CODIGO_ACESSO) {
      // The answer changes only how the message begins: sharing is refused in both cases, before
      // any authorisation is asked for.
      const tudoBem = await this.prova.tudoBem(declaracao);
      const inicio = tudoBem ? 'Está tudo certo com a entrega da sua declaração, porém ela' : 'Sua declaração';
      this.exibirMensagem(`${inicio} não pode ser compartilhada por quem entrou com código de acesso.`);
      return;
    }
    const tokenTransmissao = await this.lerTokenTransmissao(sub, declaracao.exercicio);
    // `autorizar` answers true only if `executar` came to its end, so a declaration that couldn't
    // be saved is not followed by the dialog about its receipt.
    if ((await this.autorizar(declaracao, { tokenTransmissao })) && !this.nativo) {
      // One press saves one file: of a second one browsers ask whether this site may save several, and a "no" holds for payment forms, too.
      await this.notificacao.exibirCaixaMensagem(FALTA_RECIBO).onDescartado;
      await this.comEspera(() => this.baixar(sub, declaracao.exercicio, 'rec'));
    }
  }

  protected override async executar({ exercicio }: DeclaracaoExtrato, { sub }: TokenSessao): Promise<void> {
    // Each download on a phone is kept beside the one before.
    await this.armazem.removeItem(sub);
    await this.baixar(sub, exercicio, 'dec');
    if (!this.nativo) {
      return;
    }
    await this.baixar(sub, exercicio, 'rec');
    // Both downloads are collected under this one key. Without the removal above, files of an
    // earlier run would be shared along with them.
    const arquivos = (await this.armazem.getItem<Required<ArquivoDeclaracao>[]>(sub)) ?? [];
    if (!arquivos.length) {
      return;
    }
    const assunto = arquivos.length > 1 ? 'COMPARTILHAR ARQUIVOS - MEU ZEFO' : 'COMPARTILHAR ARQUIVO - MEU ZEFO';
    const anexos = arquivos.map(({ nomeArquivo, conteudo }) => ({
      nome: nomeArquivo,
      base64: bytesParaBase64(textoParaBytes(conteudo)),
    }));
    // A failure of the plugin becomes an `AppError` whose text `comEspera` can show. A falsy
    // answer is no failure: it only leaves the event below unlogged.
    const compartilhados = await this.share.compartilhar(assunto, anexos).catch(() => {
      throw new AppError('Erro ao baixar arquivos para compartilhar. Tente novamente!');
    });
    if (compartilhados) {
      void this.analytics.logEvent(TipoAcaoAnalytics.COMPARTILHAR_ARQUIVO, exercicio);
    }
  }

  private async baixar(cpf: string, exercicio: number, documento: DocumentoArquivo): Promise<void> {
    try {
      await lastValueFrom(this.documentos.baixarArquivo(cpf, exercicio, documento));
    } catch (falha) {
      // A 400 goes on unchanged, with whatever text it carries for the taxpayer. A 500 gives "Erro
      // ao baixar arquivos", and any other failure, one without a status included, gives "Erro ao
      // obter arquivos".
      if (statusDe(falha) === 400) {
        throw falha;
      }
      const verbo = statusDe(falha) === 500 ? 'baixar' : 'obter';
      throw new AppError(`Erro ao ${verbo} arquivos. Tente novamente mais tarde!`, undefined, falha);
    }
  }
}
