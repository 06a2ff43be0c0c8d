/*
 * Looks up one family member in the current declaration by id and returns the named field, or an
 * empty string when the declaration, the list, the member or the field is missing.
 */
import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';

/** A field of a family member, found by its id. */
@Pipe({ name: 'campoTerceiro', pure: false })
@Injectable({ providedIn: 'root' })
export class CampoTerceiroPipe implements PipeTransform {
  private readonly declaracaoService = inject(DeclaracaoService);

  transform(id: string | null | undefined, campo: string): string {
    const terceiro = this.declaracaoService.declaracaoCorrente?.terceiros?.find((membro) => membro.id === id);
    return (terceiro?.[campo] as string) || '';
  }
}
