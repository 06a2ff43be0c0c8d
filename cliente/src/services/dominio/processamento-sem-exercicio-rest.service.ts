import { Injectable } from '@angular/core';

import { DominioRestService } from './dominio-rest.service';

/** The texts of all screens ("mensagens"), loaded before the first of them. */
@Injectable({ providedIn: 'root' })
export class ProcessamentoSemExercicioRestService extends DominioRestService {
  protected override readonly baseUrl: string = 'sistema/processamento/';
  protected override tipos = ['mensagens'];
}
