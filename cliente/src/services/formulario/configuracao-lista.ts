import { Registro } from '@services/declaracao/declaracao';

interface OpcaoOrdem {
  label: string;
  /** The member of the record to sort by. */
  value: string;
  order?: 'asc' | 'desc';
  /** The order in which the list opens. */
  check?: boolean;
}

export interface OpcaoFiltro {
  label: string;
  /** Names the choice: the `tipo` of the records to show, unless `mostra` says which. */
  value: string;
  mostra?: (registro: Registro) => boolean;
}

/** The choices that a list page offers about itself. It keeps one of these for its whole life, and with it the last choice. */
export interface ConfiguracaoLista {
  /** Its records are sorted anew after a choice. */
  pagina: { remontarLista(): void };
  items?: OpcaoOrdem[];
  /** Records to show alone. */
  filtrar?: OpcaoFiltro[];
  lastSelectedOrder?: OpcaoOrdem;
}
