import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { CpfNomePipe } from './cpf-nome.pipe';

/** Names a person whose number is not known. */
@Pipe({ name: 'nome' })
@Injectable({ providedIn: 'root' })
export class NomePipe implements PipeTransform {
  private readonly cpfNome = inject(CpfNomePipe);

  transform(nome?: string | null): string {
    return this.cpfNome.transform({ nome });
  }
}
