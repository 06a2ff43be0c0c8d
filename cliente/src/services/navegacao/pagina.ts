import { InjectionToken, Type } from '@angular/core';

/** A page is opened by its name in the table of pages, or by its class where the caller already has it. */
export type PaginaDestino = string | Type<unknown>;

/** One row of the table of pages: its part of the browser address and its code, loaded on first use. */
export interface LinkPagina {
  segmento?: string;
  /** Opens when the browser's address names it. All others need what only a caller can hand over. */
  porEndereco?: true;
  carregar: () => Promise<Type<unknown>>;
}

export const TABELA_PAGINAS = new InjectionToken<Record<string, LinkPagina>>('TABELA_PAGINAS');

/** Covers the screen while the code of a page is awaited; gives what uncovers it. */
export const ESPERA_PAGINA = new InjectionToken<() => () => void>('ESPERA_PAGINA', { factory: () => () => () => undefined });

/**
 * The two questions and four moments of a page's life; each is optional. A stack waits for the answer before it does anything
 * else: an answer may start a navigation on the same stack, but must not wait for its end.
 */
export interface CicloPagina {
  /** May this page open? `false` leaves the stack as it was. */
  podeEntrar?(): boolean | Promise<boolean>;
  /** May this page be left? `false` keeps it open. */
  podeSair?(): boolean | Promise<boolean>;
  /** Holds something that was typed and is not saved. */
  isFormAlterado?(): boolean;
  /** Where "Voltar" leads, when that is not the page below; the page asks the stack to go there. */
  cancel?(): Promise<unknown>;
  /** It asks what to open: from a new record "Voltar" leads past it. */
  readonly deEscolha?: boolean;
  /** Follows the declaration by itself, and keeps what the taxpayer has chosen: it need not open again for what others change. */
  readonly sempreAtual?: boolean;
  ionViewWillEnter?(): void;
  ionViewDidEnter?(): void;
  ionViewWillLeave?(): void;
  ionViewDidLeave?(): void;
}

/** What the caller handed to a page; injected into the page and everything below it. */
export class ParametrosPagina {
  constructor(readonly data: Record<string, unknown> = {}) {}

  get<T = unknown>(nome: string): T | undefined {
    return Object.hasOwn(this.data, nome) ? (this.data[nome] as T) : undefined;
  }
}

/** An open page of a stack. */
export interface PaginaAberta {
  /** Name in the table of pages; the element's name when it has none. */
  nome: string;
  classe: Type<unknown>;
  instancia: CicloPagina & Record<string, unknown>;
  parametros: ParametrosPagina;
  elemento: HTMLElement;
}
