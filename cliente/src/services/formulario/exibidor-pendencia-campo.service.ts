/*
 * Remembers the pendência shown last and drops a request for an equal one until the dismissal of a
 * message clears that memory.
 */
import { inject, Injectable } from '@angular/core';

import { ResultadoNotificacao } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ErroValidacao } from '@services/validacao/erro-validacao';

/** Shows the pendência of a field as a short message, once while that message is up. */
@Injectable({ providedIn: 'root' })
export class ExibidorPendenciaCampoService {
  private readonly notificacaoService = inject(NotificacaoService);
  private ultimaPendencia?: ErroValidacao;

  exibirPendencia(erro: ErroValidacao): ResultadoNotificacao | undefined {
    if (this.eMesmaPendencia(erro)) {
      // Tells the caller that no new message was opened, so there is no dismissal to wait for.
      return undefined;
    }
    // Only the latest is kept: after A and then B, A counts as new again.
    this.ultimaPendencia = erro;
    const notificacao = this.notificacaoService.exibirAlertaRapido(`Erro: ${erro.mensagem?.texto}`);
    void notificacao.onDescartado.then(() => this.fecharMensagem());
    return notificacao;
  }

  fecharMensagem(): void {
    this.ultimaPendencia = undefined;
  }

  eMesmaPendencia(erro: ErroValidacao): boolean {
    return erro.isEqual(this.ultimaPendencia);
  }
}
