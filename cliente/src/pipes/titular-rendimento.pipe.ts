/*
 * Puts the kind of family member in capitals before the name from PessoaDoRegistroPipe; the
 * taxpayer's own name goes without it.
 */
import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';

import { CampoTerceiroPipe } from './campo-terceiro.pipe';
import { PessoaDoRegistroPipe } from './pessoa-do-registro.pipe';

/** Whose record it is: an income, or a payment made for somebody else. */
@Pipe({ name: 'titularRendimento', pure: false })
@Injectable({ providedIn: 'root' })
export class TitularRendimentoPipe implements PipeTransform {
  private readonly pessoa = inject(PessoaDoRegistroPipe);
  private readonly terceiro = inject(CampoTerceiroPipe);

  transform({ rendimentoDe, idTerceiro }: Registro): string {
    const nome = this.pessoa.transform(rendimentoDe, idTerceiro);
    if (rendimentoDe === 'T') {
      return nome;
    }
    // The member's type decides, not the record's letter, so payments without `rendimentoDe` work
    // too. An unknown id gives "DEPENDENTE: " with no name.
    return `${this.terceiro.transform(idTerceiro, 'tipo') === 'Alimentando' ? 'ALIMENTANDO' : 'DEPENDENTE'}: ${nome}`;
  }
}
