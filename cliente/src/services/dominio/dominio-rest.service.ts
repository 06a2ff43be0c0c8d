import { Injectable } from '@angular/core';

import type { TabelaDominio } from './tabelas-dominio';

/** The domain tables of the exercise in hand. `CargaExercicio` fills them before any page of the exercise opens. */
@Injectable({ providedIn: 'root' })
export class DominioRestService {
  private tabelas: Record<string, unknown> = {};

  /** Puts the tables of an exercise in the place of those before. */
  usar(tabelas: Record<string, unknown>): void {
    this.tabelas = tabelas;
  }

  /** Nothing where the exercise has no such table. */
  obter<T>(tabela: TabelaDominio): T | undefined {
    return this.tabelas[tabela] as T | undefined;
  }
}
