import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, ReplaySubject, tap } from 'rxjs';

import { LoggerFactory } from '@services/registro/logger-factory';
import { RestGetBaseService } from '@services/rest/rest-get-base.service';

import { ConjuntoMensagens } from './mensagem-validacao';

/** Fetches the message texts: one set for all years and one for each exercise. */
@Injectable({ providedIn: 'root' })
export class MensagemRestService extends RestGetBaseService {
  private readonly log = LoggerFactory('MensagemRestService');
  private readonly conjuntos = new ReplaySubject<ConjuntoMensagens>();
  private globaisObtidas = false;

  constructor() {
    super('sistema/mensagens/');
  }

  /** Every set received so far, in order, then those to come. */
  obterMensagens(): Observable<ConjuntoMensagens> {
    return this.conjuntos.asObservable();
  }

  obterMensagensGlobais(): Observable<ConjuntoMensagens | null> {
    return this.get<ConjuntoMensagens>('gerais').pipe(
      tap((conjunto) => {
        this.globaisObtidas = true;
        this.conjuntos.next(conjunto);
      }),
      catchError(() => {
        this.log('Falhou ao obter mensagens globais da aplicação!', 'error');
        return of(null);
      }),
    );
  }

  /** Fetches the set of an exercise; gives whether it came. Asks again for the general set where that is still missing. */
  inicializar(exercicio: number): Observable<boolean> {
    if (!this.globaisObtidas) {
      this.obterMensagensGlobais().subscribe();
    }
    return this.get<ConjuntoMensagens>(`${exercicio}`).pipe(
      tap((conjunto) => this.conjuntos.next(conjunto)),
      map(() => true),
      catchError(() => {
        this.log(`Falhou ao obter mensagens do exercício ${exercicio} da aplicação!`, 'error');
        return of(false);
      }),
    );
  }
}
