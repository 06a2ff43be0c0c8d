import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { registroDe, RestBaseService } from '@services/rest/rest-base.service';

import { comVersao } from './declaracao-rest.service';
import { ParametrosTransmissao, RetornoTransmissao } from './transmissao';

@Injectable({ providedIn: 'root' })
export class TransmissaoRestService extends RestBaseService {
  constructor() {
    super('transmissao/');
  }

  /** `versao`: of the declaration that the taxpayer has agreed to deliver. The back end refuses with 412 to deliver another one. */
  transmitir(exercicio: number, parametros: ParametrosTransmissao, versao?: string): Observable<RetornoTransmissao> {
    const caminho = parametros.baixarDEC ? `${exercicio}/dec` : `${exercicio}`;
    return this.post<RetornoTransmissao>(caminho, parametros, { conferida: true, ...comVersao(versao) }).pipe(map(registroDe));
  }
}
