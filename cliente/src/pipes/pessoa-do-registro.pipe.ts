/*
 * Picks the number and name for a record and leaves their format to CpfNomePipe. "T" takes the
 * number from the current declaration with the fixed word "Titular"; anything else is looked up by
 * id.
 */
import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';

import { CampoTerceiroPipe } from './campo-terceiro.pipe';
import { CpfNomePipe } from './cpf-nome.pipe';

/** Names the person that a record concerns: the taxpayer ("T") or the family member of that id. */
@Pipe({ name: 'pessoaDoRegistro', pure: false })
@Injectable({ providedIn: 'root' })
export class PessoaDoRegistroPipe implements PipeTransform {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly cpfNome = inject(CpfNomePipe);
  private readonly terceiro = inject(CampoTerceiroPipe);

  transform(quem: unknown, idTerceiro?: string): string {
    // An id that matches nobody yields two empty strings, which CpfNomePipe drops, so the result
    // is empty too.
    return this.cpfNome.transform(
      quem === 'T'
        ? { cpf: this.declaracaoService.declaracaoCorrente?.cpf, nome: 'Titular' }
        : { cpf: this.terceiro.transform(idTerceiro, 'cpf'), nome: this.terceiro.transform(idTerceiro, 'nome') },
    );
  }
}
