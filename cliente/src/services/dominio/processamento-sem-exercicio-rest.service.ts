import { Injectable } from '@angular/core';

import { DominioRestService } from './dominio-rest.service';
import { MensagensProcessamento, textoDaSecao } from './processamento';

/** The texts of all screens ("mensagens"), loaded before the first of them. */
@Injectable({ providedIn: 'root' })
export class ProcessamentoSemExercicioRestService extends DominioRestService {
  protected override readonly baseUrl: string = 'sistema/processamento/';
  protected override tipos = ['mensagens'];

  /** The text of a section as it is now, without the backslashes of some; nothing when the back end serves none, or an empty one. */
  texto(grupo: string, secao: string): string | undefined {
    let mensagens: MensagensProcessamento | undefined;
    this.obter<MensagensProcessamento>('mensagens')
      .subscribe((atuais) => (mensagens = atuais))
      .unsubscribe();
    return textoDaSecao(mensagens?.[grupo], secao)?.replaceAll('\\', '') || undefined;
  }
}
