import { PaginaDestino } from '@services/navegacao/pagina';

import { OpcaoLista } from './opcao-lista';

/** What is to be added: a type of record, and what is already known of it. */
export interface DescritorTipo {
  /** The record's `tipo`: "Dependente", "RendimentoPJ" … */
  id?: string;
  /** The option chosen on the way. */
  value?: unknown;
  indiceItem?: number;
  codigoAtalho?: string;
  grupoBem?: string;
}

/** One type of record: its page, or what is to be chosen first. */
export interface TipoPagina {
  title: string;
  page?: PaginaDestino;
  pageFactory?: (descritor: DescritorTipo, escolhido?: boolean) => PaginaDestino | Promise<PaginaDestino>;
  hide?: boolean;
  /** The record's field that takes the chosen option. */
  nomeCampoSelecao?: string;
  /** The options, for the family member to whom the new record will belong. */
  opcoes?: (idTerceiro?: string) => OpcaoLista[];
  showSearch?: boolean;
}

/** A shortcut to a common record. */
export interface IconeAtalho {
  nome: string;
  label?: string;
  atalho: string;
  codigoAtalho?: string;
  grupoBem?: string;
}

/** What a record list is about. It travels with the pages of the list as their parameter `params`. */
export interface TiposConfig {
  ficha?: string;
  texto?: string;
  titulo?: string;
  /** In the order in which they are offered. */
  tipos?: Record<string, TipoPagina>;
  icones?: IconeAtalho[];
  iconesDescricao?: string;
  mostraAjuda?: boolean;
  /** The dashboard's menu. */
  pages?: readonly unknown[];
  viewCtrl?: unknown;
}
