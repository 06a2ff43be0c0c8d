import { AbstractControl } from '@angular/forms';
import { Observable, pairwise, startWith } from 'rxjs';

/** Each change of an answer with the answer before, to which the taxpayer may want to go back. */
export const respostas = ({ valueChanges, value }: AbstractControl): Observable<[antes: unknown, agora: unknown]> =>
  valueChanges.pipe(startWith(value), pairwise());
