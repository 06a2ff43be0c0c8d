/*
 * Sorts records by one member, working out each record's key once before the sort rather than at
 * every comparison.
 */
import { Registro } from '@services/declaracao/declaracao';
import { ordenarPorAtualizacao } from '@services/formulario/listas';

const DINHEIRO = /,\d{2}$/;

/** Sorts in place: amounts as numbers, the last change as a time, anything else as text. */
export function ordenarRegistros(registros: Registro[], campo: string, ordem: 'asc' | 'desc' = 'desc'): void {
  if (campo === 'dataAtualizacao') {
    ordenarPorAtualizacao(registros, ordem);
    return;
  }
  // A missing or empty member counts as '0', which is zero among amounts.
  const textos = registros.map((registro) => String(registro[campo] || '0'));
  // One amount among the texts is enough to have all of them compared as numbers.
  const chave = textos.some((texto) => DINHEIRO.test(texto)) ? centavos : (texto: string) => texto;
  const chaves = new Map(registros.map((registro, indice) => [registro, chave(textos[indice])]));
  const sinal = ordem === 'desc' ? -1 : 1;
  registros.sort((um, outro) => {
    const [a, b] = [chaves.get(um)!, chaves.get(outro)!];
    return a === b ? 0 : a > b ? sinal : -sinal;
  });
}

/**
 * "1.234,56" becomes 123456, and "99,00" becomes 9900.
 */
const centavos = (texto: string): number => Number(texto.replace(/[.,]/g, ''));
