/*
 * Defines the data and the actions that the facade, the effects and the reducer exchange about
 * navigations. A request enters as NAVEGAR_PARA and, perhaps after blocks and a question have held
 * it, is reported as carried out, failed or cancelled.
 */
import { createAction, props } from '@ngrx/store';

export interface PaginaNavegacao {
  /** Name in the table of pages. */
  nome: string;
  titulo: string;
  parametros?: Record<string, unknown>;
}

export interface SolicitacaoNavegacao {
  paginaAlvo: PaginaNavegacao;
}

/** A question that a navigation must pass. */
export interface ConfirmacaoNavegacao {
  texto: string;
  /**
   * The chosen `valor` is compared with `===`, so an object counts only if it is the same
   * reference as the expected answer.
   */
  opcoes: { texto: string; valor: unknown }[];
  /** The `valor` that lets the navigation go on. */
  respostaEsperadaParaNavegacao: unknown;
}

/** Holds navigations back while, for instance, a look-up runs. */
export interface BloqueioNavegacao {
  /**
   * Key of the block in the state; two holders that share an id would lift each other's block.
   */
  id: string;
  tipo: string;
  referencia?: unknown;
}

/**
 * Puts the data of an action under `payload`, where reducer and effects read it.
 */
const com = <T>() => props<{ payload: T }>();

/**
 * The type strings must stay distinct, because reducer and effects match on them.
 */
export const NovaNavegacaoActions = {
  DEFINIR_PAGINA_ATUAL: createAction('DEFINIR_PAGINA_ATUAL', com<PaginaNavegacao>()),
  NAVEGAR_PARA: createAction('NAVEGAR_PARA', com<SolicitacaoNavegacao>()),
  AVALIAR_NAVEGACAO: createAction('AVALIAR_NAVEGACAO', com<SolicitacaoNavegacao>()),
  EFETIVAR_NAVEGACAO: createAction('EFETIVAR_NAVEGACAO', com<SolicitacaoNavegacao>()),
  AGUARDAR_CONFIRMACAO: createAction('AGUARDAR_CONFIRMACAO'),
  REGISTRAR_FALHA_NAVEGACAO: createAction('REGISTRAR_FALHA_NAVEGACAO', com<string>()),
  NAVEGAR_PARA_PILHA: createAction('NAVEGAR_PARA_PILHA', com<PaginaNavegacao[]>()),
  VOLTAR: createAction('VOLTAR'),
  DEFINIR_CONFIRMACAO_PENDENTE: createAction('DEFINIR_CONFIRMACAO_PENDENTE', com<ConfirmacaoNavegacao>()),
  LIMPAR_CONFIRMACAO_PENDENTE: createAction('LIMPAR_CONFIRMACAO_PENDENTE'),
  CONFIRMAR_OU_NEGAR_NAVEGACAO: createAction('CONFIRMAR_OU_NEGAR_NAVEGACAO'),
  ATIVAR_BLOQUEIO_NAVEGACAO: createAction('ATIVAR_BLOQUEIO_NAVEGACAO', com<BloqueioNavegacao>()),
  REMOVER_BLOQUEIO_NAVEGACAO: createAction('REMOVER_BLOQUEIO_NAVEGACAO', com<BloqueioNavegacao>()),
  CONFIRMAR_DESBLOQUEIO_SEM_NAVEGAR: createAction('CONFIRMAR_DESBLOQUEIO_SEM_NAVEGAR', com<BloqueioNavegacao>()),
  CANCELAR: createAction('CANCELAR'),
};
