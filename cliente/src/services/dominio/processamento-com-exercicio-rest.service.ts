import { inject, Injectable } from '@angular/core';
import { Observable, of, switchMap } from 'rxjs';

import { Acervo } from '@services/rest/acervo.service';

import { ProcessamentoExercicio } from './processamento';

const caminho = (parte: keyof ProcessamentoExercicio, exercicio: number) => `processamento/${parte}/${exercicio}`;

/** Help texts, deadlines and links of an exercise. */
@Injectable({ providedIn: 'root' })
export class ProcessamentoComExercicioRestService {
  private readonly acervo = inject(Acervo);

  adiantar(parte: keyof ProcessamentoExercicio, exercicio: number): void {
    this.acervo.adiantar(caminho(parte, exercicio));
  }

  /** Of the current exercise where none is named. Deadlines come as they are known, and then as they stand by now. */
  obter<P extends keyof ProcessamentoExercicio>(parte: P, exercicio?: number): Observable<ProcessamentoExercicio[P]> {
    const qual = exercicio ? of(exercicio) : this.acervo.obter<number>('exercicio-atual');
    return qual.pipe(
      switchMap((ano) => this.acervo[parte === 'datas' ? 'acompanhar' : 'obter']<ProcessamentoExercicio[P]>(caminho(parte, ano))),
    );
  }
}
