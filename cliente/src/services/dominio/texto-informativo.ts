import { computed, inject, Signal } from '@angular/core';

import { ProcessamentoSemExercicioRestService } from './processamento-sem-exercicio-rest.service';

/** The notice that the back end has for a place of a page; nothing when it has none. */
export function textoInformativo(pagina: string, secao: string): Signal<string | undefined> {
  const textos = inject(ProcessamentoSemExercicioRestService);
  return computed(() => textos.texto(pagina, secao));
}
