import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';

import { MensagensProcessamento, textoDaSecao } from './processamento';
import { ProcessamentoSemExercicioRestService } from './processamento-sem-exercicio-rest.service';

/** The notice that the back end has for a place of a page; nothing when it has none. */
export function textoInformativo(pagina: string, secao: string): Signal<string | undefined> {
  const textos = inject(ProcessamentoSemExercicioRestService).obter<MensagensProcessamento>('mensagens');
  return toSignal(textos.pipe(map((mensagens) => textoDaSecao(mensagens[pagina], secao))));
}
