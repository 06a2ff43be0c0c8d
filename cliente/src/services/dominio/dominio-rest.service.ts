import { Injectable } from '@angular/core';
import { NEVER, Observable, of } from 'rxjs';

import type { TabelaDominio } from './tabelas-dominio';

/** The domain tables of the exercise in hand. `CargaExercicio` fills them before any page of the exercise opens. */
@Injectable({ providedIn: 'root' })
export class DominioRestService {
  private tabelas: Record<string, unknown> = {};

  /** Puts the tables of an exercise in the place of those before. */
  usar(tabelas: Record<string, unknown>): void {
    this.tabelas = tabelas;
  }

  /** A table, given within the subscription. Nothing comes where the exercise has no such table. */
  obter<T>(tabela: TabelaDominio): Observable<T> {
    return tabela in this.tabelas ? of(this.tabelas[tabela] as T) : NEVER;
  }
}
