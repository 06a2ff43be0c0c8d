/*
 * Defines the messages that drive the store: the reducers of estado-app turn them into state, and
 * ConsultaCampoEffects answers the start and the end of a field's look-up with the actions that
 * block or release the list of pendências. Reducers and effects match an action by its type
 * string, so each string has to stay unique.
 */
import { createAction, props } from '@ngrx/store';

/** What the look-ups of fields, the validation and the screens tell the store. */
export const abrirPagina = createAction('[ZEFO Online] Abrir Pagina', props<{ pagina: unknown }>());
export const abrirPaginaRaiz = createAction('[ZEFO Online] Abrir Pagina Raiz', props<{ pagina: unknown }>());
export const voltar = createAction('[ZEFO Online] Voltar');
/**
 * Replaces the current page and leaves the stack of pages as it is.
 */
export const sincronizarPaginaAtual = createAction('[ZEFO Online] Sincronizar Pagina Atual', props<{ pagina: unknown }>());
export const solicitacaoAbrirPendencias = createAction('[ZEFO Online] Solicitacao Abrir Pendencias');
export const bloquearAbrirPendencias = createAction('[ZEFO Online] Bloquear Abrir Pendências');
export const liberarAbrirPendencias = createAction('[ZEFO Online] Liberar Abrir Pendências');

export const iniciarConsultaCampo = createAction('[ZEFO Online] Iniciar Consulta Campo', props<{ nomeCampo: string }>());
export const finalizarConsultaCampo = createAction('[ZEFO Online] Finalizar Consulta Campo', props<{ nomeCampo: string }>());

/**
 * Between this and the action for the end, a finished look-up doesn't release the list.
 */
export const informarInicioVerificacaoPendencias = createAction('[ZEFO Online] Informar Inicio Verificacao Pendências');
export const informarFimVerificacaoPendencias = createAction('[ZEFO Online] Informar Fim Verificacao Pendências');
export const informarDeclaracaoSemPendencias = createAction('[ZEFO Online] Informar Declaracao está sem pendências');
export const informarDeclaracaoComPendencias = createAction('[ZEFO Online] Informar Declaracao está com pendências');

export interface MensagemUsuario {
  mensagem: string;
  titulo?: string;
}
export const informarUsuario = createAction('[ZEFO Online] Informar Usuario', props<MensagemUsuario>());
