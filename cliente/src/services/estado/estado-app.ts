/*
 * Gives the store its state, one slice for each key of EstadoApp, and reducers that compute it
 * from the actions of acoes-estado. The reducers here copy their slice instead of changing it, so
 * readers that compare references notice. Each sees its own slice only: that validation, told in
 * declaracao, keeps the list in navegacao blocked is the work of ConsultaCampoEffects.
 */
import { createReducer, on } from '@ngrx/store';

import * as acoes from './acoes-estado';
import { NovaNavegacaoState, novaNavegacaoReducer } from './nova-navegacao.reducer';

export interface EstadoNavegacao {
  paginaAtual: unknown;
  pilhaPaginas: unknown[];
  /** "B" while the look-up of a field keeps the list of pendências closed. */
  statusPaginaPendencias: 'L' | 'B';
  usuarioAguardandoAbrirPendencias?: boolean;
}

export interface EstadoFormulario {
  consultaEmAndamento?: boolean;
}

export interface EstadoDeclaracao {
  /**
   * Undefined until the first validation starts, which ConsultaCampoEffects takes as not running.
   */
  processandoPendencias?: boolean;
  /**
   * Undefined until a result has been told; the start of another validation leaves the last result
   * standing.
   */
  possuiPendencias?: boolean;
}

export interface EstadoInformacao {
  ultimaMensagemExibida?: acoes.MensagemUsuario;
}

export interface EstadoApp {
  navegacao: EstadoNavegacao;
  novaNavegacao: NovaNavegacaoState;
  formulario: EstadoFormulario;
  declaracao: EstadoDeclaracao;
  informacao: EstadoInformacao;
}

/**
 * The list starts released, as no look-up has begun.
 */
const navegacaoInicial: EstadoNavegacao = { paginaAtual: null, pilhaPaginas: [], statusPaginaPendencias: 'L' };

const navegacao = createReducer(
  navegacaoInicial,
  on(acoes.abrirPagina, acoes.abrirPaginaRaiz, (estado, { pagina }) => ({
    ...estado,
    paginaAtual: pagina,
    pilhaPaginas: [...estado.pilhaPaginas, pagina],
  })),
  on(acoes.voltar, (estado) => ({
    ...estado,
    paginaAtual: estado.pilhaPaginas.at(-1) ?? null,
    pilhaPaginas: estado.pilhaPaginas.slice(0, -1),
  })),
  on(acoes.sincronizarPaginaAtual, (estado, { pagina }) => ({ ...estado, paginaAtual: pagina })),
  on(acoes.solicitacaoAbrirPendencias, (estado) => ({ ...estado, usuarioAguardandoAbrirPendencias: true })),
  on(acoes.bloquearAbrirPendencias, (estado) => ({ ...estado, statusPaginaPendencias: 'B' as const })),
  on(acoes.liberarAbrirPendencias, (estado) => ({ ...estado, statusPaginaPendencias: 'L' as const })),
);

const formulario = createReducer<EstadoFormulario>(
  {},
  on(acoes.iniciarConsultaCampo, (estado) => ({ ...estado, consultaEmAndamento: true })),
  on(acoes.finalizarConsultaCampo, (estado) => ({ ...estado, consultaEmAndamento: false })),
);

const declaracao = createReducer<EstadoDeclaracao>(
  {},
  on(acoes.informarInicioVerificacaoPendencias, (estado) => ({ ...estado, processandoPendencias: true })),
  on(acoes.informarFimVerificacaoPendencias, (estado) => ({ ...estado, processandoPendencias: false })),
  on(acoes.informarDeclaracaoSemPendencias, (estado) => ({ ...estado, possuiPendencias: false })),
  on(acoes.informarDeclaracaoComPendencias, (estado) => ({ ...estado, possuiPendencias: true })),
);

/**
 * Builds a new object for each message: the same text sent twice still counts as a change, and a
 * message without titulo doesn't keep the title of the one before.
 */
const informacao = createReducer<EstadoInformacao>(
  {},
  on(acoes.informarUsuario, (estado, { mensagem, titulo }) => ({ ...estado, ultimaMensagemExibida: { mensagem, titulo } })),
);

/**
 * The keys have to match those of EstadoApp, since selectors read the state by them, as in
 * estado.declaracao.
 */
export const redutores = { navegacao, novaNavegacao: novaNavegacaoReducer, formulario, declaracao, informacao };
