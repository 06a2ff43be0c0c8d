/*
 * Passes each `informarUsuario` action on to the notification service, with 'Aviso' as the title
 * when none is given.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';

import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { informarUsuario } from './acoes-estado';

/** Shows the messages that come through the store. */
@Injectable()
export class InformarUsuarioEffects {
  private readonly notificacao = inject(NotificacaoService);

  /**
   * The stream emits the very action it received; without `dispatch: false` that action would be
   * dispatched again, endlessly.
   */
  readonly informarUsuario$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(informarUsuario),
        tap(({ mensagem, titulo }) => this.notificacao.exibirMensagem(mensagem, titulo ?? 'Aviso')),
      ),
    { dispatch: false },
  );
}
