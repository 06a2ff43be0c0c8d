import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { RestBaseService } from '@services/rest/rest-base.service';

import { consulta, explicar } from './consulta';

interface PessoaJuridica {
  nome?: string;
  /** "00" when the company was found. */
  codigoRetorno?: string;
  [campo: string]: unknown;
}

export const CNPJ_NAO_ENCONTRADO = 'CNPJ não encontrado.';

const INDISPONIVEL =
  'GE03 – Não foi possível obter o nome da pessoa jurídica pois o serviço de consulta CNPJ está indisponível no momento. ' +
  'Tente novamente mais tarde!';

const SEM_CONFERENCIA =
  'Não foi possível conferir se este CNPJ pode ser usado neste pagamento pois o serviço de consulta está indisponível no momento. ' +
  'Tente novamente mais tarde!';

/** Looks companies up by CNPJ (14 digits). */
@Injectable({ providedIn: 'root' })
export class CnpjRestService extends RestBaseService {
  constructor() {
    super('api/cnpjs');
  }

  obterCnpj(cnpj: string): Observable<PessoaJuridica> {
    return this.get<PessoaJuridica>(`/${cnpj}`).pipe(
      // The registry has some without a name.
      map((achada) => (achada?.codigoRetorno === '00' ? { nome: '', ...achada } : achada)),
      consulta('nome', CNPJ_NAO_ENCONTRADO, INDISPONIVEL),
    );
  }

  /** Is it an individual programmed retirement fund? */
  verificarCnpjFapi(cnpj: string): Observable<boolean> {
    return this.get<boolean>(`/${cnpj}/fapi`).pipe(explicar(SEM_CONFERENCIA, SEM_CONFERENCIA));
  }

  /** Is it a pension fund of public servants? */
  verificarCnpjFunpresp(cnpj: string): Observable<boolean> {
    return this.get<boolean>(`/${cnpj}/funpresp`).pipe(explicar(SEM_CONFERENCIA, SEM_CONFERENCIA));
  }
}
