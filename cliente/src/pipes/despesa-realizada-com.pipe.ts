/*
 * Hands the letter and the id from a payment to PessoaDoRegistroPipe, which does the naming; not
 * pure, because that name also depends on the current declaration and the text choice.
 */
import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';

import { PessoaDoRegistroPipe } from './pessoa-do-registro.pipe';

/** Whom a payment was made for. */
@Pipe({ name: 'despesaRealizadaCom', pure: false })
@Injectable({ providedIn: 'root' })
export class DespesaRealizadaComPipe implements PipeTransform {
  private readonly pessoa = inject(PessoaDoRegistroPipe);

  transform({ despesaRealizadaCom, idTerceiro }: Registro): string {
    return this.pessoa.transform(despesaRealizadaCom, idTerceiro);
  }
}
