import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, filter, Observable, switchMap, takeUntil } from 'rxjs';

import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { Navegador } from '@services/navegacao/navegador';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

/**
 * What the page shows meanwhile stays without an answer. One that comes after the page was entered again is older than what it has asked
 * for since (`entrada`), and may call undelivered what has been delivered.
 */
export const emSilencio = <T>(pedido: Observable<T>, entrada: Observable<void>): Observable<T> =>
  pedido.pipe(
    takeUntil(entrada),
    catchError(() => EMPTY),
  );

/**
 * Asks once more each time that the client comes back to the screen with this page on top: another window or device may have delivered. Not
 * while its taxpayer comes back from a new login: the refusal of his former session would end that one.
 */
export function deVolta<T>(pagina: object, entrada: Observable<void>, pedir: () => Observable<T>): Observable<T> {
  const { raiz } = inject(Navegador);
  const sessoes = inject(AutenticacaoStorage);
  return inject(ForaDaTela).volta.pipe(
    filter(() => !sessoes.expirada),
    switchMap(() => raiz.ativa()),
    filter((ativa) => ativa?.instancia === pagina),
    switchMap(() => emSilencio(pedir(), entrada)),
    takeUntilDestroyed(),
  );
}
