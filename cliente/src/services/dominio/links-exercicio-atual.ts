/*
 * Chains two loads, since the links can only be asked for once the number of the current exercise
 * is known. The function calls inject, so it has to run in an injection context.
 */
import { inject } from '@angular/core';
import { Observable, switchMap, take } from 'rxjs';

import { ExercicioAtualRestService } from './exercicio-atual-rest.service';
import { LinksProcessamento } from './processamento';
import { ProcessamentoComExercicioRestService } from './processamento-com-exercicio-rest.service';

/** Loads the links of the current exercise, for pages without an open declaration. */
export function linksExercicioAtual(): Observable<LinksProcessamento> {
  const atual = inject(ExercicioAtualRestService);
  const processamento = inject(ProcessamentoComExercicioRestService);
  // Each take(1) stops at the first value: a later exercise can't start the second load again, and
  // the result completes once the links are there.
  return atual.inicializar().pipe(
    switchMap(() => atual.obter<number>('exercicio-atual')),
    take(1),
    switchMap((exercicio) => processamento.inicializar(exercicio)),
    switchMap(() => processamento.obter<LinksProcessamento>('links')),
    take(1),
  );
}
