import { catchError, of, OperatorFunction } from 'rxjs';

import type { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';

/** The declaration that is loaded again; where it does not come the taxpayer is told, and gets nothing in its place. */
export const ouAvisar = <T>(notificacao: Pick<NotificacaoService, 'exibirAlertaRapido'>): OperatorFunction<T, T | undefined> =>
  catchError((falha) => {
    if (!falhaAvisada(falha)) {
      notificacao.exibirAlertaRapido(textoFalha(falha) || 'Não foi possível atualizar a declaração.');
    }
    return of(undefined);
  });
