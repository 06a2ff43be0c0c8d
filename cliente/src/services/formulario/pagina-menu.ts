import { PaginaDestino } from '@services/navegacao/pagina';

import { TiposConfig } from './tipos-config';

/** An entry of the dashboard's menu. */
export interface PaginaMenu {
  name: string;
  title: string;
  /** None: the entry opens no page of the record stack. An entry with `list` opens the type chooser while its list is empty. */
  component?: PaginaDestino;
  /** What a list entry hands to its pages. */
  params?: TiposConfig;
  icon?: string;
  /** Noun of the type chooser's question. */
  text?: string;
  /** The entry stands for the declaration's list of that name. */
  list?: boolean;
  mostraAjuda?: boolean;
  /** Opened from elsewhere, and not in the menu. */
  hide?: boolean;
}

/** What the pages of an entry know of it. Those that it opens hand it on as their parameter `params`. */
export const configDaEntrada = ({ name, title, text, params }: PaginaMenu, menu: readonly PaginaMenu[]): TiposConfig => ({
  ...params,
  titulo: title,
  ficha: name,
  texto: text,
  pages: menu,
});
