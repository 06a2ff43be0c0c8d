import { Injectable } from '@angular/core';

import { DominioRestService } from './dominio-rest.service';

/** Help texts, deadlines and links of an exercise. */
@Injectable({ providedIn: 'root' })
export class ProcessamentoComExercicioRestService extends DominioRestService {
  protected override readonly baseUrl: string = 'sistema/processamento/';
  protected override tipos = ['ajuda', 'datas', 'links'];
}
