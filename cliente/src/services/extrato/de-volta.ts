import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, filter, Observable, switchMap, takeUntil } from 'rxjs';

import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { Navegador } from '@services/navegacao/navegador';

/**
 * What the page shows meanwhile stays without an answer. One that comes after the page was entered again is older than what it has asked
 * for since (`entrada`), and may call undelivered what has been delivered.
 */
export const emSilencio = <T>(pedido: Observable<T>, entrada: Observable<void>): Observable<T> =>
  pedido.pipe(
    takeUntil(entrada),
    catchError(() => EMPTY),
  );

/** Asks once more each time that the client comes back to the screen with this page on top: another window or device may have delivered. */
export function deVolta<T>(pagina: object, entrada: Observable<void>, pedir: () => Observable<T>): Observable<T> {
  const { raiz } = inject(Navegador);
  return inject(ForaDaTela).volta.pipe(
    switchMap(() => raiz.ativa()),
    filter((ativa) => ativa?.instancia === pagina),
    switchMap(() => emSilencio(pedir(), entrada)),
    takeUntilDestroyed(),
  );
}
