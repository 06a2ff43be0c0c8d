/*
 * Turns a requested navigation into a page change, a wait or a question. Blocks are checked first,
 * then a pending confirmation, and only then does the step installed on the facade run. A held
 * request stays in the store as `navegacaoEmAndamento`, where the lifting of the last block picks
 * it up again. Actions arrive here after the reducer has handled them, so the state read with them
 * already holds the new request or lacks the removed block.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { map, Observable, of, switchMap, withLatestFrom } from 'rxjs';

import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { escaparMarcacao } from '@services/texto/marcacao';

import { EstadoApp } from './estado-app';
import { NavegacaoFacade } from './navegacao-facade';
import { ConfirmacaoNavegacao, NovaNavegacaoActions as acoes, SolicitacaoNavegacao } from './nova-navegacao';

/** Decides what becomes of a navigation. A newer request replaces the one that is still being handled. */
@Injectable()
export class NovaNavegacaoEffects {
  private readonly actions$ = inject(Actions);
  private readonly facade = inject(NavegacaoFacade);
  private readonly notificacao = inject(NotificacaoService);
  private readonly log = LoggerFactory('NovaNavegacaoEffects');
  private readonly estado$ = inject<Store<EstadoApp>>(Store).select((estado) => estado.novaNavegacao);

  readonly solicitacaoAbrirPagina$ = createEffect(() =>
    this.actions$.pipe(
      ofType(acoes.NAVEGAR_PARA),
      withLatestFrom(this.estado$),
      switchMap(([{ payload }, { bloqueiosNavegacao, confirmacaoPendente }]): Promise<Action> | Observable<Action> => {
        if (Object.keys(bloqueiosNavegacao).length) {
          return of(acoes.AVALIAR_NAVEGACAO({ payload }));
        }
        // AGUARDAR_CONFIRMACAO carries no data: `solicitarConfirmacoes$` takes the question and
        // the request from the state.
        return confirmacaoPendente ? of(acoes.AGUARDAR_CONFIRMACAO()) : this.efetivar(payload);
      }),
    ),
  );

  readonly liberacaoBloqueiosNavegacao$ = createEffect(() =>
    this.actions$.pipe(
      ofType(acoes.REMOVER_BLOQUEIO_NAVEGACAO),
      withLatestFrom(this.estado$),
      switchMap(([{ payload }, estado]): Promise<Action> | Observable<Action> => {
        // Ends here while blocks remain or when no request is held. With a request held by blocks
        // a and b, removing a stops here and removing b goes on.
        if (Object.keys(estado.bloqueiosNavegacao).length || !estado.navegacaoEmAndamento) {
          return of(acoes.CONFIRMAR_DESBLOQUEIO_SEM_NAVEGAR({ payload }));
        }
        return estado.confirmacaoPendente ? of(acoes.AGUARDAR_CONFIRMACAO()) : this.efetivar(estado.navegacaoEmAndamento);
      }),
    ),
  );

  /**
   * An answer other than the expected one gives CANCELAR, which leaves request and confirmation in
   * the state, so the next attempt asks again. Without a pending confirmation nothing is
   * dispatched.
   */
  readonly solicitarConfirmacoes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(acoes.AGUARDAR_CONFIRMACAO),
      withLatestFrom(this.estado$),
      switchMap(([, { confirmacaoPendente, navegacaoEmAndamento }]) =>
        confirmacaoPendente
          ? this.perguntar(confirmacaoPendente).pipe(
              map((valor) => valor === confirmacaoPendente.respostaEsperadaParaNavegacao && navegacaoEmAndamento),
              switchMap((seguir) => (seguir ? this.efetivar(seguir) : of(acoes.CANCELAR()))),
            )
          : [],
      ),
    ),
  );

  private async efetivar(solicitacao: SolicitacaoNavegacao): Promise<Action> {
    try {
      // The step is looked up on the facade at each call, so one installed later is used from then
      // on.
      return acoes.EFETIVAR_NAVEGACAO({ payload: await this.facade.efetivarNavegacao(solicitacao) });
    } catch (falha) {
      // A rejected step becomes an action, which keeps the error out of the effect's stream.
      const payload = falha instanceof Error ? falha.message : String(falha);
      this.log(`Falha na navegacao: ${payload}`, 'error');
      return acoes.REGISTRAR_FALHA_NAVEGACAO({ payload });
    }
  }

  /** A dialog that is left without a choice gives no answer. */
  private perguntar({ texto, opcoes }: ConfirmacaoNavegacao): Observable<unknown> {
    // Does not complete by itself; when a newer question arrives, `switchMap` unsubscribes and a
    // late answer to the old dialog has no effect.
    return new Observable((assinante) => {
      this.notificacao.exibirCaixaMensagem({
        title: 'Aviso',
        message: escaparMarcacao(texto),
        buttons: opcoes.map((opcao) => ({ text: opcao.texto, handler: () => assinante.next(opcao.valor) })),
      });
    });
  }
}
