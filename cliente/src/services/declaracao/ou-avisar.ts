import { catchError, of, OperatorFunction } from 'rxjs';

import type { NotificacaoService } from '@services/notificacao/notificacao.service';
import { statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';

/**
 * The declaration that is loaded again; where it does not come the taxpayer is told, and gets nothing in its place. `feito` is what
 * has succeeded before: the failure would be taken for its own.
 */
export const ouAvisar = <T>(
  notificacao: Pick<NotificacaoService, 'exibirAlertaRapido'>,
  feito?: string,
): OperatorFunction<T, T | undefined> =>
  catchError((falha) => {
    if (feito && statusDe(falha) !== 401) {
      notificacao.exibirAlertaRapido(
        `${feito}, mas a declaração na tela não pôde ser atualizada: o imposto mostrado ainda é o de antes.`,
      );
    } else if (!falhaAvisada(falha)) {
      notificacao.exibirAlertaRapido(textoFalha(falha) || 'Não foi possível atualizar a declaração.');
    }
    return of(undefined);
  });
