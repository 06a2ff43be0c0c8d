import { inject, Injectable } from '@angular/core';

import { CargaExercicio } from '@services/dominio/carga-exercicio.service';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';

const PAGINAS = ['DashboardPage', 'InicioPage'];

/** Fetches, while the taxpayer reads, what a declaration would make him wait for when it opens: the code of its pages and what its exercise needs. */
@Injectable({ providedIn: 'root' })
export class PreparoDeclaracao {
  private readonly paginas = inject(FabricaPaginas);
  private readonly exercicios = inject(CargaExercicio);

  preparar(exercicio: number): void {
    // Whoever opens the declaration asks again, and hears of it.
    PAGINAS.forEach((pagina) => this.paginas.resolver(pagina).catch(() => undefined));
    this.exercicios.adiantar(exercicio);
  }
}
