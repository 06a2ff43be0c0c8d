import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { RestGetBaseService } from '@services/rest/rest-get-base.service';

import { consulta } from './consulta';

const INDISPONIVEL =
  'Não foi possível conferir a data de nascimento pois o serviço de consulta está indisponível no momento. ' +
  'Tente novamente mais tarde!';

/** Digests of birth dates: the registry tells the digest of a person's date, never the date itself. */
@Injectable({ providedIn: 'root' })
export class HashRestService extends RestGetBaseService {
  constructor() {
    super('api/hashes');
  }

  /** `data`: "YYYYMMDD". */
  getHash(data: string): Observable<{ hash: string }> {
    return this.get<{ hash: string }>(`/${encodeURIComponent(data)}`).pipe(consulta('hash', INDISPONIVEL, INDISPONIVEL));
  }
}
