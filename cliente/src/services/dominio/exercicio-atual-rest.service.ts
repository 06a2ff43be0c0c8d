import { Injectable } from '@angular/core';

import { DominioRestService } from './dominio-rest.service';

/** The current exercise, for pages without an open declaration. */
@Injectable({ providedIn: 'root' })
export class ExercicioAtualRestService extends DominioRestService {
  protected override readonly baseUrl: string = 'sistema/';
  protected override tipos = ['exercicio-atual'];
}
