import { inject, Injectable } from '@angular/core';

import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

const PAGINAS = ['DashboardPage', 'InicioPage'];

/** Fetches, while the taxpayer reads, what a declaration would make him wait for when it opens: the code of its pages and its rules. */
@Injectable({ providedIn: 'root' })
export class PreparoDeclaracao {
  private readonly paginas = inject(FabricaPaginas);
  private readonly validador = inject(VigiloValidator);

  preparar(exercicio: number): void {
    const pedidos = [...PAGINAS.map((pagina) => this.paginas.resolver(pagina)), this.validador.preparar(exercicio)];
    // Whoever opens the declaration asks again, and hears of it.
    pedidos.forEach((pedido) => pedido.catch(() => undefined));
  }
}
