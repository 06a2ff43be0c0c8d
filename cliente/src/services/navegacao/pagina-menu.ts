import { TiposConfig } from '@services/formulario/tipos-config';

import { PaginaDestino } from './pagina';

/** An entry of the dashboard's menu. */
export interface PaginaMenu {
  name: string;
  title: string;
  /** The entry's page; list entries have several and show the one that fits. */
  component?: PaginaDestino;
  componentsCanRender?: { component: PaginaDestino; main?: boolean }[];
  /** What a list entry hands to its pages. */
  params?: TiposConfig;
  /** The page adds or edits one record: the dashboard offers "Salvar" and the way back. */
  modalLike?: boolean;
  icon?: string;
  /** Noun of the type chooser's question. */
  text?: string;
  list?: boolean;
  hide?: boolean | (() => boolean);
}
