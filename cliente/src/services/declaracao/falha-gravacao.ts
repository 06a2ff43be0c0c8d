import { HttpErrorResponse } from '@angular/common/http';

import { AppError } from '@services/rest/app-error';
import { textoRecusa } from '@services/rest/texto-falha';

import { foiUltrapassado } from './refazer';

const ULTRAPASSADO = 'O registro não foi salvo, porque a declaração mudou desde que foi aberta aqui. Tente de novo.';

/**
 * What the caller of a refused write gets: an error with the back end's text and the status. 401 and 409 stay as they came, for they
 * concern the session; so does a time-out.
 */
export function falhaGravacao(falha: unknown): unknown {
  if (!(falha instanceof HttpErrorResponse) || falha.status === 401 || falha.status === 409) {
    return falha;
  }
  const motivo = foiUltrapassado(falha) ? ULTRAPASSADO : textoRecusa(falha);
  const frase = motivo.replace(/\.\s*$/, '') || 'Não foi possível salvar os dados';
  return new AppError(falha.status === 400 ? `${frase}. Erro: 400` : motivo, '', falha);
}
