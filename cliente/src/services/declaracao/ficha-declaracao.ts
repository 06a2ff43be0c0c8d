import { Declaracao, NomeFicha, NomeLista, Registro } from './declaracao';

/** What a screen hands to the store to save: a record and where it belongs. */
export interface FichaDeclaracao<T extends Registro = Registro> {
  nome: NomeFicha;
  conteudo: T;
  /** What the record was made from, if not from the declaration as it is when it is sent. */
  sobre?: Declaracao | null;
}

/** One record to delete; only its `id` counts. */
export interface ExclusaoItem {
  nome: NomeLista;
  item: Registro;
}

/** Several records of one list to delete. */
export interface ExclusaoItens {
  nome: NomeLista;
  conteudo: Registro[];
}

/** The back end's answer to a deletion: the list as it is afterwards, under its name. */
export type ListasAposExclusao = Partial<Record<NomeLista, Registro[]>>;
