/*
 * Begins an original declaration with pre-filled data, for sessions with a certificate only. If
 * something is being filled in, its content is replaced after a confirmation; otherwise a new
 * declaration is created. When there is no pre-filled data to be found, the start is passed on to
 * the one for an empty declaration, which does its own authorisation.
 */
import { inject, Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { naoExiste } from '@services/rest/erro-rest';
import { NivelAcesso } from '@services/sessao/niveis';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { IniciarZerada } from './iniciar-zerada';
import { InicioDeclaracao } from './inicio-declaracao';

const EVENTO = TipoAcaoAnalytics.INICIAR_OU_CONTINUAR_DECLARACAO_PRE_PREENCHIDA;

/** Starts with what the agency already knows of the taxpayer, or puts that in the place of what he has filled in. */
@Injectable({ providedIn: 'root' })
export class IniciarContinuarPrePreenchida extends InicioDeclaracao {
  private readonly zerada = inject(IniciarZerada);
  protected readonly tipo = TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA;

  protected textoRecusa(): string {
    return 'Contribuinte não possui permissão para importar declaração pré-preenchida.';
  }

  protected override recusar(): void {
    this.exibirMensagem(this.textoRecusa());
  }

  override async validarPermissoes({ nivelAcesso }: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    if (declaracao.tipo !== 'O') {
      await this.notificacao.exibirMensagem('Só é possível importar declaração pré-preenchida se for original.', 'Atenção!')
        .onDescartado;
      // Reached only after the notice is dismissed, so the page doesn't change beneath it.
      await this.fluxo.visualizarInformacoes(declaracao);
    } else if (nivelAcesso !== NivelAcesso.CERTIFICADO) {
      this.exibirMensagem(
        this.textos.texto('pre-preenchida', 'texto-informativo-pre-preenchida') ??
          'Só é possível importar declaração pré-preenchida com certificado digital.',
      );
      // The blocked attempt is logged for each level other than the certificate, not just for the
      // access code.
      void this.analytics.logEvent(TipoAcaoAnalytics.BLOQUEIO_PP_CODIGO_ACESSO, declaracao.exercicio);
    } else {
      await this.autorizar(declaracao);
    }
  }

  protected override async executar(declaracao: DeclaracaoExtrato, { sub }: TokenSessao): Promise<void> {
    // True only if the declaration was in progress on the page and still is now. One deleted
    // elsewhere in the meantime therefore takes the path of creation below.
    if (await this.substitui(declaracao)) {
      const pedido = (versao?: string) =>
        this.criacao.atualizarConteudoDeclaracao(sub, declaracao.exercicio, 'TipoPrePreenchida', undefined, versao);
      // Left to run by itself, as it waits for the taxpayer's answer.
      void this.importar(declaracao, EVENTO, AlertFactory.confirmacaoExclusaoDeclaracao, pedido);
      return;
    }
    try {
      await this.criar(declaracao, EVENTO);
    } catch (falha) {
      // Only "doesn't exist" means that there is no pre-filled data; other failures must reach the
      // caller, or an outage would end in an empty declaration.
      if (!naoExiste(falha)) {
        throw falha;
      }
      void this.iniciarZerada(declaracao);
    }
  }

  private async iniciarZerada(declaracao: DeclaracaoExtrato): Promise<void> {
    const aviso = 'Não foi encontrada uma declaração pré-preenchida. Será iniciada uma zerada!';
    await this.notificacao.exibirMensagem(aviso, 'Atenção!').onDescartado;
    // The session is read again because time has passed while the notice was open. The other
    // action accepts only originals, which validarPermissoes has made sure of before executar
    // could run.
    await this.zerada.validarPermissoes(this.autenticacao.tokenSessao!, declaracao);
  }
}
