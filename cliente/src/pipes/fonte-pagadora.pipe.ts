/*
 * Passes the payer's number and name to CpfNomePipe, so a payer reads as a person does: "number -
 * name" with full texts, the name alone otherwise.
 */
import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';

import { CpfNomePipe } from './cpf-nome.pipe';

/** Who paid an income. */
@Pipe({ name: 'fontePagadora', pure: false })
@Injectable({ providedIn: 'root' })
export class FontePagadoraPipe implements PipeTransform {
  private readonly cpfNome = inject(CpfNomePipe);

  transform({ cpfCnpjFontePagadora, nomeFontePagadora }: Registro): string {
    return this.cpfNome.transform({ cpf: cpfCnpjFontePagadora as string, nome: nomeFontePagadora as string });
  }
}
