/*
 * Asks the back end whether it still accepts this build, telling it the build's version as a query
 * parameter.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { RestGetBaseService } from '@services/rest/rest-get-base.service';

interface RespostaVersao {
  /** The back end still accepts this build. */
  atualizada?: boolean;
}

@Injectable({ providedIn: 'root' })
export class VersaoRestService extends RestGetBaseService {
  constructor() {
    super('sistema/versao/');
  }

  getVersao(versaoFrontend?: string): Observable<RespostaVersao> {
    // An absent or empty version sends no parameter at all.
    return this.get('v2', versaoFrontend ? { params: { versaoFrontend } } : undefined);
  }
}
