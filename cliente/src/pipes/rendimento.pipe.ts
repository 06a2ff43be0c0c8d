/*
 * Names an income by its record type through a fixed table and appends the code only where the
 * caller asks for it, as in "Isento - Código 12".
 */
import { Injectable, Pipe, PipeTransform } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';

const NOMES = new Map([
  ['RendimentoPJ', 'Recebidos de Pessoas Jurídicas'],
  ['RendimentoTribExclusiva', 'Exclusivo'],
  ['RendimentoPJExigibilidadeSuspensa', 'Exigibilidade Suspensa'],
  ['RendimentoRRA', 'Recebidos Acumuladamente'],
  ['RendimentoIsento', 'Isento'],
  ['RendimentoPFAgrupado', 'Recebidos de Pessoas Físicas'],
]);

/** The kind of an income, with its code where asked for. */
@Pipe({ name: 'rendimento' })
@Injectable({ providedIn: 'root' })
export class RendimentoPipe implements PipeTransform {
  /**
   * A type outside the table gives an empty name, and a requested code then stands alone after its
   * dash.
   */
  transform({ tipo, codigo }: Registro, { exibirCodigo = false } = {}): string {
    return `${NOMES.get(tipo ?? '') ?? ''}${exibirCodigo && codigo ? ` - Código ${codigo}` : ''}`;
  }
}
