import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';

/** Names the record of the monthly supplementary tax. Follows the user's choice, hence not pure. */
@Pipe({ name: 'impostoComplementar', pure: false })
@Injectable({ providedIn: 'root' })
export class ImpostoComplementarPipe implements PipeTransform {
  private readonly plataforma = inject(ConfiguracaoPlataforma);

  transform(): string {
    return this.plataforma.opcaoCompletoResumido() === 'completo'
      ? 'Imposto Pago (Imposto Complementar - 0246)'
      : 'Imposto Complementar';
  }
}
