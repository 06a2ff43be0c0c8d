/*
 * Prints the receipt, but puts a notice in front of it when the declaration has emergency aid to
 * pay back. The printing itself is inherited and starts once the notice is dismissed.
 */
import { Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { ImprimirDocumento } from './imprimir-documento';

@Injectable({ providedIn: 'root' })
export class ImprimirRecibo extends ImprimirDocumento {
  protected readonly tipo = TipoAcao.IMPRIMIR_RECIBO;
  protected readonly documento = 'recibo';
  protected readonly evento = TipoAcaoAnalytics.IMPRESSAO_RECIBO;

  /** Who has emergency aid to pay back is told of it first. */
  protected override async executar(declaracao: DeclaracaoExtrato, autorizada: TokenSessao): Promise<void> {
    // Stays falsy without such a form, and also when no text is registered for the notice; the
    // receipt is then printed at once.
    const aviso =
      declaracao.darf?.darfAuxilioEmergencial && this.textos.texto('auxilio-emergencial', 'mensagem-notificacao-auxilio');
    if (!aviso) {
      return super.executar(declaracao, autorizada);
    }
    // By the time the notice is dismissed this method has returned, so the print needs a comEspera
    // of its own.
    const imprimir = () => void this.comEspera(() => super.executar(declaracao, autorizada));
    void this.notificacao.exibirCaixaMensagem(AlertFactory.avisoCampo(aviso, 'Atenção!')).onDescartado.then(imprimir);
  }
}
