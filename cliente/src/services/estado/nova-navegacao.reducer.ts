/*
 * Computes the navigation part of the store from the actions, without changing any page itself.
 * NAVEGAR_PARA records the request; EFETIVAR_NAVEGACAO, sent once the step has succeeded, makes it
 * the last navigation and drops the confirmation it had to pass. Blocks and the confirmation are
 * only stored here, and the effects decide what they hold back.
 */
import { createReducer, on } from '@ngrx/store';

import {
  BloqueioNavegacao,
  ConfirmacaoNavegacao,
  NovaNavegacaoActions as acoes,
  PaginaNavegacao,
  SolicitacaoNavegacao,
} from './nova-navegacao';

/** Navigations asked for as actions: carried out at once, held by a block, or waiting for an answer. */
export interface NovaNavegacaoState {
  /**
   * Set by the first back under a pending confirmation; only CONFIRMAR_OU_NEGAR_NAVEGACAO resets
   * it.
   */
  aguardandoConfirmacao: boolean | null;
  /**
   * Stays after a failure or a refused confirmation; only EFETIVAR_NAVEGACAO clears it.
   */
  navegacaoEmAndamento: SolicitacaoNavegacao | null;
  ultimaNavegacao: SolicitacaoNavegacao | null;
  paginaAtual: PaginaNavegacao | null;
  pilhaPaginas: PaginaNavegacao[];
  confirmacaoPendente: ConfirmacaoNavegacao | null;
  /**
   * Keyed by the block's id, so each id holds at most one block.
   */
  bloqueiosNavegacao: Record<string, BloqueioNavegacao>;
  erroNavegacao: string | null;
}

const inicial: NovaNavegacaoState = {
  aguardandoConfirmacao: null,
  navegacaoEmAndamento: null,
  ultimaNavegacao: null,
  paginaAtual: null,
  pilhaPaginas: [],
  confirmacaoPendente: null,
  bloqueiosNavegacao: {},
  erroNavegacao: null,
};

export const novaNavegacaoReducer = createReducer(
  inicial,
  on(acoes.DEFINIR_PAGINA_ATUAL, (estado, { payload }) => ({ ...estado, paginaAtual: payload })),
  on(acoes.NAVEGAR_PARA, (estado, { payload }) => ({ ...estado, navegacaoEmAndamento: payload })),
  on(acoes.EFETIVAR_NAVEGACAO, (estado, { payload }) => ({
    ...estado,
    confirmacaoPendente: null,
    navegacaoEmAndamento: null,
    paginaAtual: payload.paginaAlvo,
    ultimaNavegacao: payload,
  })),
  on(acoes.REGISTRAR_FALHA_NAVEGACAO, (estado, { payload }) => ({ ...estado, erroNavegacao: payload })),
  on(acoes.NAVEGAR_PARA_PILHA, (estado, { payload }) => ({ ...estado, pilhaPaginas: payload })),
  on(acoes.VOLTAR, voltar),
  on(acoes.DEFINIR_CONFIRMACAO_PENDENTE, (estado, { payload }) => ({ ...estado, confirmacaoPendente: payload })),
  on(acoes.LIMPAR_CONFIRMACAO_PENDENTE, (estado) => ({ ...estado, confirmacaoPendente: null })),
  on(acoes.CONFIRMAR_OU_NEGAR_NAVEGACAO, (estado) => ({ ...estado, confirmacaoPendente: null, aguardandoConfirmacao: null })),
  on(acoes.ATIVAR_BLOQUEIO_NAVEGACAO, (estado, { payload }) => ({
    ...estado,
    bloqueiosNavegacao: { ...estado.bloqueiosNavegacao, [payload.id]: payload },
  })),
  on(acoes.REMOVER_BLOQUEIO_NAVEGACAO, (estado, { payload }) => {
    // Copies the record without that id, as the state must not be mutated. An unknown id leaves
    // the same blocks.
    const { [payload.id]: _removido, ...bloqueiosNavegacao } = estado.bloqueiosNavegacao;
    return { ...estado, bloqueiosNavegacao };
  }),
);

/** The first back waits for a pending confirmation; the next one goes. */
function voltar(estado: NovaNavegacaoState): NovaNavegacaoState {
  // A pile with fewer than two pages stays as it is, so going back never empties it.
  if (estado.pilhaPaginas.length < 2) {
    return estado;
  }
  if (estado.confirmacaoPendente && !estado.aguardandoConfirmacao) {
    return { ...estado, aguardandoConfirmacao: true };
  }
  // The last page of the pile becomes the current one and leaves it: [A, B, C] gives C as the page
  // and [A, B] as the pile.
  return { ...estado, paginaAtual: estado.pilhaPaginas.at(-1)!, pilhaPaginas: estado.pilhaPaginas.slice(0, -1) };
}
