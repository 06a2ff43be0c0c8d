import { inject, Injectable, NgZone } from '@angular/core';

import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { FabricaPaginas } from './fabrica-paginas';

const PAGINAS = ['DashboardPage', 'InicioPage'];

/** Safari has no word for it. */
const quandoOcioso = globalThis.requestIdleCallback ?? ((passo: () => void) => setTimeout(passo, 50));

/**
 * Gets ready, while the taxpayer reads, what a declaration would make him wait for when it opens: the code of its pages and, one
 * record after the other, its rules. Together they keep a slow phone busy for more than a second.
 */
@Injectable({ providedIn: 'root' })
export class PreparoDeclaracao {
  private readonly paginas = inject(FabricaPaginas);
  private readonly validador = inject(ValidadorDeclaracaoService);
  private readonly zona = inject(NgZone);

  preparar(exercicio: number): void {
    const passos = [
      ...PAGINAS.map((pagina) => () => void this.paginas.resolver(pagina).catch(() => undefined)),
      ...this.validador.esquemasDe({ exercicio }).map((nome) => () => this.validador.vigiloValidator.compilar(nome)),
    ];
    const seguir = () => {
      passos.shift()?.();
      if (passos.length > 0) {
        quandoOcioso(seguir);
      }
    };
    this.zona.runOutsideAngular(() => quandoOcioso(seguir));
  }
}
