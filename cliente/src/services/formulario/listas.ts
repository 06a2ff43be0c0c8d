import { InjectionToken } from '@angular/core';

import { NomeLista, Registro } from '@services/declaracao/declaracao';
import { momentoDe } from '@services/declaracao/momento';

/** The declaration's list that a page shows or adds to. */
export const ZEFO_NOME_LISTA = new InjectionToken<NomeLista>('ZEFO_NOME_LISTA');

/** What the questions call the records of a list. */
export const LABEL_LISTA: Record<NomeLista, string> = {
  terceiros: 'terceiro(s)',
  rendimentos: 'rendimento(s)',
  pagamentos: 'pagamento(s)',
  bens: 'bem(ns)',
  rendaVariavel: 'mês(es)',
};

const UM_DIA = 24 * 60 * 60 * 1000;

/**
 * Sorts in place by the time of the last change; a record without a readable one counts as a day old. Times have whole seconds:
 * within one, the record that was added later is the newer one.
 */
export function ordenarPorAtualizacao(lista: Registro[], direcao: 'asc' | 'desc' = 'desc'): void {
  const ontem = Date.now() - UM_DIA;
  const momentos = new Map(lista.map((item, lugar) => [item, momentoDe(item) + lugar / lista.length || ontem]));
  const sinal = direcao === 'desc' ? -1 : 1;
  lista.sort((a, b) => sinal * (momentos.get(a)! - momentos.get(b)!));
}

const DINHEIRO = /,\d{2}$/;

/** Sorts in place: amounts as numbers, the last change as a time, anything else as text. */
export function ordenarRegistros(registros: Registro[], campo: string, ordem: 'asc' | 'desc' = 'desc'): void {
  if (campo === 'dataAtualizacao') {
    ordenarPorAtualizacao(registros, ordem);
    return;
  }
  const textos = registros.map((registro) => String(registro[campo] || '0'));
  const chave = textos.some((texto) => DINHEIRO.test(texto)) ? centavos : (texto: string) => texto;
  const chaves = new Map(registros.map((registro, indice) => [registro, chave(textos[indice])]));
  const sinal = ordem === 'desc' ? -1 : 1;
  registros.sort((um, outro) => {
    const [a, b] = [chaves.get(um)!, chaves.get(outro)!];
    return a === b ? 0 : a > b ? sinal : -sinal;
  });
}

const centavos = (texto: string): number => Number(texto.replace(/[.,]/g, ''));
