/*
 * Puts the currency before text that is already formatted. Empty values, numbers, booleans and
 * objects without keys give null; whatever else misses the pattern throws.
 */
import { Injectable, Pipe, PipeTransform } from '@angular/core';

const DINHEIRO = /^-?\d{1,3}(\.\d{3})*,\d{2}$/;

/** "1.234,56" → "R$ 1.234,56". */
@Pipe({ name: 'valorMonetario' })
@Injectable({ providedIn: 'root' })
export class ValorMonetarioPipe implements PipeTransform {
  transform(valor: unknown): string | null {
    if (!valor || ['number', 'boolean'].includes(typeof valor) || (typeof valor === 'object' && !Object.keys(valor).length)) {
      return null;
    }
    const texto = typeof valor === 'string' ? valor.trim() : '';
    if (!DINHEIRO.test(texto)) {
      throw new Error('Campo não é um valor monetário');
    }
    return `R$ ${texto}`;
  }
}
