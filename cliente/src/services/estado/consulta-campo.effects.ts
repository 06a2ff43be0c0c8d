/*
 * Turns the start and the end of a field's look-up into the actions that set
 * statusPaginaPendencias. A start blocks at once; an end first asks the store whether validation
 * is running.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { map, switchMap } from 'rxjs';

import { bloquearAbrirPendencias, finalizarConsultaCampo, iniciarConsultaCampo, liberarAbrirPendencias } from './acoes-estado';
import { EstadoApp } from './estado-app';

/** Keeps the list of pendências closed while the look-up of a field, or the validation after it, still runs. */
@Injectable()
export class ConsultaCampoEffects {
  private readonly actions$ = inject(Actions);
  private readonly processando$ = inject<Store<EstadoApp>>(Store).select((estado) => !!estado.declaracao.processandoPendencias);

  readonly iniciarConsultaCampo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(iniciarConsultaCampo),
      map(() => bloquearAbrirPendencias()),
    ),
  );

  /**
   * The store gives its present value at once and then each change: a look-up that ends during
   * validation yields true and keeps the list blocked, and the false that follows releases it.
   * Another end replaces the subscription instead of adding one.
   */
  readonly finalizarConsultaCampo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(finalizarConsultaCampo),
      switchMap(() => this.processando$),
      map((processando) => (processando ? bloquearAbrirPendencias() : liberarAbrirPendencias())),
    ),
  );
}
