import { HttpErrorResponse } from '@angular/common/http';

import { AppError } from '@services/rest/app-error';
import { statusDe } from '@services/rest/erro-rest';
import { textoFalha } from '@services/rest/texto-falha';

const FALHA = 'Houve uma falha na transmissão. Tente novamente';

/** Later a server's error has no words for the taxpayer. */
const ERRO_COM_TEXTO_ATE = 2018;

/** Why a delivery failed: in the back end's words where it has some, which may hold simple markup. */
export function motivoDa(falha: unknown, exercicio: number): string {
  if (statusDe(falha) === 500 && exercicio > ERRO_COM_TEXTO_ATE) {
    return `${FALHA}!`;
  }
  return (falha instanceof HttpErrorResponse || falha instanceof AppError ? textoFalha(falha) : '') || `${FALHA}.`;
}
