import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';

import { PessoaDoRegistroPipe } from './pessoa-do-registro.pipe';

/** Whose income it is. */
@Pipe({ name: 'titularRendimento', pure: false })
@Injectable({ providedIn: 'root' })
export class TitularRendimentoPipe implements PipeTransform {
  private readonly pessoa = inject(PessoaDoRegistroPipe);

  transform({ rendimentoDe, idTerceiro }: Registro): string {
    const nome = this.pessoa.transform(rendimentoDe, idTerceiro);
    return rendimentoDe === 'T' ? nome : `DEPENDENTE: ${nome}`;
  }
}
