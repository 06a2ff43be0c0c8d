/*
 * Turns a one-letter code into a word through a fixed table; a missing or unknown code gives an
 * empty string.
 */
import { Injectable, Pipe, PipeTransform } from '@angular/core';

const NOMES = new Map([
  ['T', 'Titular'],
  ['D', 'Dependente'],
  ['A', 'Alimentando'],
]);

/** The word for whom a record concerns. */
@Pipe({ name: 'despesaRealizada' })
@Injectable({ providedIn: 'root' })
export class DespesaRealizadaPipe implements PipeTransform {
  transform(codigo?: string | null): string {
    return NOMES.get(codigo ?? '') ?? '';
  }
}
