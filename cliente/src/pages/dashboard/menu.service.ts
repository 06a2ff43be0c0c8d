/*
 * Turns the static entries into the menu of one exercise. Entries are filtered by their first
 * exercise, then each list gets its record types and shortcuts as params. A type that needs a
 * choice first carries functions instead of a fixed page, so its options and its chooser are
 * fetched only when the page asks for them.
 */
import { inject, Injectable } from '@angular/core';

import { OpcoesDominio } from '@pipes/opcoes-dominio';
import { TipoRegistro, tiposDaLista } from '@services/declaracao/tipos-registro';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { DescritorTipo, TipoPagina } from '@services/formulario/tipos-config';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { atalhosDe } from './atalhos';
import { ENTRADAS_MENU, EntradaMenu } from './entradas-menu';

/**
 * The dynamic import defers loading the chooser until a new record needs it.
 */
const listSelect = () => import('@components/list-select/list-select.page').then((m) => m.ListSelectPage);
const monthSelect = () => import('@components/month-select/month-select.page').then((m) => m.MonthSelectPage);

/** Builds the dashboard's menu for the exercise of the declaration. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  private readonly opcoes = inject(OpcoesDominio);
  private readonly validador = inject(VigiloValidator);

  montarMenu(exercicio: number): PaginaMenu[] {
    // The first exercise is inclusive: an entry from 2021 is kept for 2021 and dropped for 2020.
    // Without one, 0 lets it through.
    return ENTRADAS_MENU.filter(({ desde = 0 }) => exercicio >= desde).map((entrada) => this.montarEntrada(entrada, exercicio));
  }

  /**
   * The rest pattern copies the entry, so the shared table stays unchanged, and keeps `desde` out
   * of the result.
   */
  private montarEntrada({ desde: _, iconesDescricao, ...entrada }: EntradaMenu, exercicio: number): PaginaMenu {
    if (!entrada.list) {
      return entrada;
    }
    const doExercicio = tiposDaLista(entrada.name, exercicio, this.validador);
    const tipos = Object.entries(doExercicio).map(([nome, tipo]) => [nome, this.tipoPagina(tipo)]);
    const icones = atalhosDe(entrada.name, exercicio);
    return { ...entrada, params: { mostraAjuda: true, tipos: Object.fromEntries(tipos), iconesDescricao, icones } };
  }

  private tipoPagina({ title, page, hide, selecao }: TipoRegistro): TipoPagina {
    // With nothing to choose, the page is fixed and no factory is needed.
    if (!selecao) {
      return { title, page, hide };
    }
    // A selection without a table has no options and is made in the month chooser.
    const { campo, tabela, semBusca } = selecao;
    return {
      title,
      hide,
      nomeCampoSelecao: campo,
      showSearch: !semBusca,
      opcoes: tabela ? (idTerceiro) => this.opcoes.obter(tabela, { idTerceiro }) : undefined,
      // A record that exists, a choice already made and a shortcut all lead straight to the record.
      pageFactory: ({ indiceItem, value, codigoAtalho }: DescritorTipo) =>
        [indiceItem, value, codigoAtalho].some((conhecido) => conhecido !== undefined)
          ? page
          : (tabela ? listSelect : monthSelect)(),
    };
  }
}
