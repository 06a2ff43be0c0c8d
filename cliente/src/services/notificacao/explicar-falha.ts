import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { escaparMarcacao } from '@services/texto/marcacao';

import type { NotificacaoService } from './notificacao.service';

export const NAO_CONCLUIDA = 'Não foi possível concluir a operação. Tente novamente mais tarde!';

/** A dialog with the reason of a failure, or with `semTexto` where it gives none. What the app as a whole has told is not said again. */
export function explicarFalha(
  notificacao: Pick<NotificacaoService, 'exibirMensagem'>,
  falha: unknown,
  titulo = 'Atenção!',
  semTexto = NAO_CONCLUIDA,
): void {
  if (!falhaAvisada(falha)) {
    notificacao.exibirMensagem(escaparMarcacao(textoFalha(falha) || semTexto), titulo);
  }
}
