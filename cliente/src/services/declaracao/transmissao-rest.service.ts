import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { registroDe, RestBaseService } from '@services/rest/rest-base.service';

import { ParametrosTransmissao, RetornoTransmissao } from './transmissao';

@Injectable({ providedIn: 'root' })
export class TransmissaoRestService extends RestBaseService {
  constructor() {
    super('transmissao/');
  }

  transmitir(exercicio: number, parametros: ParametrosTransmissao): Observable<RetornoTransmissao> {
    const caminho = parametros.baixarDEC ? `${exercicio}/dec` : `${exercicio}`;
    return this.post<RetornoTransmissao>(caminho, parametros, { conferida: true }).pipe(map(registroDe));
  }
}
