/*
 * Gives screens one entry to the navigation state: its methods dispatch actions, and its streams
 * select parts of `novaNavegacao`. The methods do not change the page themselves.
 * NovaNavegacaoEffects reacts to the actions and calls `efetivarNavegacao` once no block or
 * unanswered confirmation holds the request, so the step has to be installed before the first
 * navigation.
 */
import { inject, Injectable, reflectComponentType, Type } from '@angular/core';
import { Store } from '@ngrx/store';

import { EstadoApp } from './estado-app';
import {
  BloqueioNavegacao,
  ConfirmacaoNavegacao,
  NovaNavegacaoActions as acoes,
  PaginaNavegacao,
  SolicitacaoNavegacao,
} from './nova-navegacao';

/** Changes the page, and resolves with the request that it carried out. */
export type PassoNavegacao = (solicitacao: SolicitacaoNavegacao) => Promise<SolicitacaoNavegacao>;

/** Asks for navigations through the store. The screen that owns the pages installs the step that changes them. */
@Injectable({ providedIn: 'root' })
export class NavegacaoFacade {
  /**
   * Stands first because the streams below use it while the fields are initialised.
   */
  private readonly store = inject<Store<EstadoApp>>(Store);

  /**
   * Emits the current value on subscription, and after that only when the selected reference
   * changes.
   */
  readonly navegacao$ = this.store.select((estado) => estado.novaNavegacao);
  readonly confirmacaoPendente$ = this.store.select((estado) => estado.novaNavegacao.confirmacaoPendente);
  readonly paginaAtual$ = this.store.select((estado) => estado.novaNavegacao.paginaAtual);
  readonly ultimaNavegacao$ = this.store.select((estado) => estado.novaNavegacao.ultimaNavegacao);
  readonly pilhaPaginas$ = this.store.select((estado) => estado.novaNavegacao.pilhaPaginas);
  readonly aguardandoConfirmacao$ = this.store.select((estado) => estado.novaNavegacao.aguardandoConfirmacao);
  readonly navegacaoEmAndamento$ = this.store.select((estado) => estado.novaNavegacao.navegacaoEmAndamento);
  readonly bloqueiosNavegacao$ = this.store.select((estado) => estado.novaNavegacao.bloqueiosNavegacao);

  /**
   * Being async, it rejects instead of throwing; the effects catch that and record the message as
   * `erroNavegacao`.
   */
  efetivarNavegacao: PassoNavegacao = async () => {
    throw new Error('Função navigateFn deve ser sobrescrita');
  };

  setEfetivarNavegacaoFn(passo: PassoNavegacao): void {
    this.efetivarNavegacao = passo;
  }

  navegarPara(payload: SolicitacaoNavegacao): void {
    this.store.dispatch(acoes.NAVEGAR_PARA({ payload }));
  }

  /**
   * A falsy `formInicial` is left out, so `parametros` is then an empty object. The result does
   * not tell whether the page was opened, since the navigation may still be held.
   */
  abrirDeclaracao(formInicial?: unknown): true {
    const parametros = formInicial ? { formInicial } : {};
    this.navegarPara({ paginaAlvo: { nome: 'DeclaracaoPage', titulo: '', parametros } });
    return true;
  }

  voltar(): void {
    this.store.dispatch(acoes.VOLTAR());
  }

  definirPaginaAtual(pagina: Type<unknown> & { titulo?: string }): void {
    // The name is the component's selector, or empty when the class is not a component.
    const payload = { nome: reflectComponentType(pagina)?.selector ?? '', titulo: pagina.titulo ?? '' };
    this.store.dispatch(acoes.DEFINIR_PAGINA_ATUAL({ payload }));
  }

  definirPilhaPaginas(payload: PaginaNavegacao[]): void {
    this.store.dispatch(acoes.NAVEGAR_PARA_PILHA({ payload }));
  }

  /**
   * A second block with the same id replaces the first, whatever its `tipo`.
   */
  bloquearNavegacao(id: string, tipo: string, referencia?: unknown): void {
    this.store.dispatch(acoes.ATIVAR_BLOQUEIO_NAVEGACAO({ payload: bloqueio(id, tipo, referencia) }));
  }

  /**
   * The reducer looks only at the id to find the block. Lifting the last one resumes a request
   * that was held.
   */
  desbloquearNavegacao(id: string, tipo: string, referencia?: unknown): void {
    this.store.dispatch(acoes.REMOVER_BLOQUEIO_NAVEGACAO({ payload: bloqueio(id, tipo, referencia) }));
  }

  definirConfirmacao(payload: ConfirmacaoNavegacao): void {
    this.store.dispatch(acoes.DEFINIR_CONFIRMACAO_PENDENTE({ payload }));
  }

  limparConfirmacaoPendente(): void {
    this.store.dispatch(acoes.LIMPAR_CONFIRMACAO_PENDENTE());
  }
}

const bloqueio = (id: string, tipo: string, referencia: unknown): BloqueioNavegacao => ({ id, tipo, referencia });
