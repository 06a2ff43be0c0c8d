import { Registro } from '@services/declaracao/declaracao';

export interface OpcaoOrdem {
  label: string;
  /** The member of the record to sort by. */
  value: string;
  order?: 'asc' | 'desc';
  /** The order in which the list opens. */
  check?: boolean;
}

/** The choices that a list page offers about itself. It keeps one of these for its whole life, and with it the last choice. */
export interface ConfiguracaoLista {
  /** The page whose records are sorted. */
  pagina: { data: Registro[] };
  items?: OpcaoOrdem[];
  /** Kinds of record to show alone: `value` is their `tipo`. */
  filtrar?: { label: string; value: string }[];
  lastSelectedOrder?: OpcaoOrdem;
}
