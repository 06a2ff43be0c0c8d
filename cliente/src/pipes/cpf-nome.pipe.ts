import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';

interface Pessoa {
  cpf?: string | null;
  nome?: string | null;
}

/** Names a person: with full texts by number and name, else by name. Follows the user's choice, hence not pure. */
@Pipe({ name: 'cpfNome', pure: false })
@Injectable({ providedIn: 'root' })
export class CpfNomePipe implements PipeTransform {
  private readonly plataforma = inject(ConfiguracaoPlataforma);

  transform({ cpf, nome }: Pessoa): string {
    const partes = this.plataforma.opcaoCompletoResumido() === 'completo' ? [cpf, nome] : [nome];
    return partes.filter(Boolean).join(' - ');
  }
}
