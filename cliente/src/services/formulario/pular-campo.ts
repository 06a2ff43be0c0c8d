import { AbstractControl } from '@angular/forms';
import { filter, Observable } from 'rxjs';

export type ModoPulo = 'menor-igual' | 'maior-igual' | 'igual';

const ATINGIU: Record<ModoPulo, (tamanho: number, alvo: number) => boolean> = {
  'menor-igual': (tamanho, alvo) => tamanho <= alvo,
  'maior-igual': (tamanho, alvo) => tamanho >= alvo,
  igual: (tamanho, alvo) => tamanho === alvo,
};

/** Emits when the typed text has reached its length, and the cursor may go on to the next field. */
export function aoAtingirTamanho(controle: AbstractControl, alvo: number, modo: ModoPulo = 'igual'): Observable<unknown> {
  return controle.valueChanges.pipe(filter((valor) => typeof valor === 'string' && ATINGIU[modo](valor.length, alvo)));
}
