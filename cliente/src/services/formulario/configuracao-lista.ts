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
  /** Its records are sorted anew after a choice. */
  pagina: { remontarLista(): void };
  items?: OpcaoOrdem[];
  /** Kinds of record to show alone: `value` is their `tipo`. */
  filtrar?: { label: string; value: string }[];
  lastSelectedOrder?: OpcaoOrdem;
}
