import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import { isPortalIvex } from '@services/ambiente/portal';

import { corpoFalha, FalhaSessaoAnterior, servicoFora, statusDe } from './erro-rest';

/** Statuses that the whole app may react to, whoever sent the request. */
const CONHECIDOS = {
  302: 'MovedTemporarily',
  401: 'Unauthorized',
  403: 'Forbidden',
  409: 'Conflict',
  500: 'InternalServerError',
  503: 'ServiceUnavailable',
} as const;

type ErroConhecido = (typeof CONHECIDOS)[keyof typeof CONHECIDOS];

/** Classifies every failed request and tells the app shell about expired sessions and an unavailable service. */
@Injectable({ providedIn: 'root' })
export class RestErrorHandler {
  /** The status of every failure; no value for one without status. */
  readonly onRestError = new Subject<number | undefined>();
  /** `Unauthorized` carries the body of a JSON answer; every other event has no value. */
  readonly knonwErrors = Object.fromEntries(
    Object.values(CONHECIDOS).map((nome) => [nome, new Subject<string | undefined>()]),
  ) as Record<ErroConhecido, Subject<string | undefined>>;

  handle(falha: unknown): void {
    if (falha instanceof FalhaSessaoAnterior) {
      return;
    }
    const status = statusDe(falha);
    this.onRestError.next(status);
    const tipo = falha instanceof HttpErrorResponse ? falha.headers.get('content-type') : null;
    if (tipo && !tipo.includes('application/json')) {
      this.knonwErrors[CONHECIDOS[status as keyof typeof CONHECIDOS]]?.next(undefined);
    } else if (status === 0) {
      this.knonwErrors[isPortalIvex() ? 'MovedTemporarily' : 'ServiceUnavailable'].next(undefined);
    } else if (status === 401) {
      this.knonwErrors.Unauthorized.next(corpoFalha(falha) ?? '');
    } else if (servicoFora(falha)) {
      this.knonwErrors.ServiceUnavailable.next(undefined);
    }
  }
}
