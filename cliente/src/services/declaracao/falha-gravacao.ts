import { HttpErrorResponse } from '@angular/common/http';

import { AppError } from '@services/rest/app-error';
import { deIntermediario } from '@services/rest/erro-rest';
import { textoRecusa } from '@services/rest/texto-falha';

import { foiUltrapassado } from './refazer';

const ULTRAPASSADO = 'O registro não foi salvo, porque a declaração mudou desde que foi aberta aqui. Tente de novo.';

/** Firewalls take an apostrophe or two dashes for an attack, and say so with a page or in English. */
const DE_FILTRO = [403, 406];
const FILTRADO =
  'Um filtro da rede recusou o registro. Escreva os nomes e textos sem aspas, apóstrofos e outros sinais, ou tente em outra rede.';

function motivoDe(falha: HttpErrorResponse): string {
  if (foiUltrapassado(falha)) {
    return ULTRAPASSADO;
  }
  return DE_FILTRO.includes(falha.status) && deIntermediario(falha) ? FILTRADO : textoRecusa(falha);
}

/**
 * What the caller of a refused write gets: an error with the back end's text and the status. 401 and 409 stay as they came, for they
 * concern the session; so does a time-out.
 */
export function falhaGravacao(falha: unknown): unknown {
  if (!(falha instanceof HttpErrorResponse) || falha.status === 401 || falha.status === 409) {
    return falha;
  }
  const motivo = motivoDe(falha);
  const frase = motivo.replace(/\.\s*$/, '') || 'Não foi possível salvar os dados';
  return new AppError(falha.status === 400 ? `${frase}. Erro: 400` : motivo, '', falha);
}
