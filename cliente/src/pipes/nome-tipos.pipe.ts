import { Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';
import { tipoRegistro } from '@services/declaracao/tipos-registro';

/** The kind of a record, with the group of an asset, and its code. */
@Pipe({ name: 'nomeTipos' })
@Injectable({ providedIn: 'root' })
export class NomeTiposPipe implements PipeTransform {
  transform({ tipo, codigo, grupoBem }: Registro, { exibirCodigo = true } = {}): string {
    const { title = '', nome = title } = tipoRegistro(tipo) ?? {};
    const grupo = tipo === 'BemDireito' && grupoBem ? ` - Grupo ${grupoBem} ` : '';
    return `${nome}${grupo}${exibirCodigo && codigo ? ` - Código ${codigo}` : ''}`;
  }
}
