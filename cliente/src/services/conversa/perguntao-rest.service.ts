/*
 * Reads 'perguntao' under the 'api/' prefix handed to the base class; the answer is typed unknown,
 * so callers must narrow it.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { RestGetBaseService } from '@services/rest/rest-get-base.service';

/** Client of the agency's questions and answers. */
@Injectable({ providedIn: 'root' })
export class PerguntaoRestService extends RestGetBaseService {
  constructor() {
    super('api/');
  }

  obterPerguntao(): Observable<unknown> {
    return this.get('perguntao');
  }
}
