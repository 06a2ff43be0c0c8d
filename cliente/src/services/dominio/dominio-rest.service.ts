import { Injectable, signal } from '@angular/core';

import type { TabelaDominio } from './tabelas-dominio';

/** The domain tables of the exercise in hand. `CargaExercicio` fills them before any page of the exercise opens. */
@Injectable({ providedIn: 'root' })
export class DominioRestService {
  private readonly tabelas = signal<Readonly<Record<string, unknown>>>({});

  /** Puts the tables of an exercise in the place of those before. */
  usar(tabelas: Record<string, unknown>): void {
    this.tabelas.set(tabelas);
  }

  /** One that pages have opened without. */
  acrescentar(tabela: TabelaDominio, conteudo: unknown): void {
    this.tabelas.update((tabelas) => ({ ...tabelas, [tabela]: conteudo }));
  }

  /** Nothing where the exercise has no such table, or where it is still to come: signals that read it follow. */
  obter<T>(tabela: TabelaDominio): T | undefined {
    return this.tabelas()[tabela] as T | undefined;
  }
}
