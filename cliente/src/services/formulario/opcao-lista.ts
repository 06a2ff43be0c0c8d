import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, Observable } from 'rxjs';

import { TabelasDeOpcoes } from './tabelas-de-opcoes';

/** One choice of a field or of a selection page. */
export interface OpcaoLista {
  /** What the record keeps. */
  value: unknown;
  label: string;
  checked?: boolean;
  /** The option is the heading of these. */
  subItens?: OpcaoLista[];
}

/** Answers to a question that has none of its own. */
export const SIM_NAO: readonly OpcaoLista[] = [
  { value: true, label: 'Sim' },
  { value: false, label: 'Não' },
];

/** The options that can be chosen, without their headings. */
export function opcoesEscolhiveis(lista: readonly OpcaoLista[]): readonly OpcaoLista[] {
  return lista[0]?.subItens ? lista.flatMap(({ subItens }) => subItens ?? []) : lista;
}

/** The options of a field whose table is still to come. */
export function opcoesDe<T>(tabela: Observable<readonly T[]>, opcao: (item: T) => OpcaoLista): Signal<readonly OpcaoLista[]> {
  const opcoes = tabela.pipe(
    map((itens) => itens.map(opcao)),
    inject(TabelasDeOpcoes).acompanhar(),
  );
  return toSignal(opcoes, { initialValue: [] });
}
