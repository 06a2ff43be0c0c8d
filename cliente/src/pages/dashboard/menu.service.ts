import { inject, Injectable } from '@angular/core';

import { OpcoesDominio } from '@pipes/opcoes-dominio';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { DescritorTipo, TipoPagina } from '@services/formulario/tipos-config';

import { atalhosDe } from './atalhos';
import { ENTRADAS_MENU, EntradaMenu } from './entradas-menu';
import { TipoRegistro, TIPOS_REGISTRO } from './tipos-registro';

const listSelect = () => import('@components/list-select/list-select.page').then((m) => m.ListSelectPage);
const monthSelect = () => import('@components/month-select/month-select.page').then((m) => m.MonthSelectPage);

/** Builds the dashboard's menu for the exercise of the declaration. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  private readonly opcoes = inject(OpcoesDominio);

  montarMenu(exercicio: number): PaginaMenu[] {
    return ENTRADAS_MENU.filter(({ desde = 0 }) => exercicio >= desde).map((entrada) => this.montarEntrada(entrada, exercicio));
  }

  private montarEntrada({ desde: _, iconesDescricao, ...entrada }: EntradaMenu, exercicio: number): PaginaMenu {
    if (!entrada.list) {
      return entrada;
    }
    const tipos = Object.entries(TIPOS_REGISTRO[entrada.name](exercicio)).map(([nome, tipo]) => [nome, this.tipoPagina(tipo)]);
    const icones = atalhosDe(entrada.name, exercicio);
    return { ...entrada, params: { mostraAjuda: true, tipos: Object.fromEntries(tipos), iconesDescricao, icones } };
  }

  private tipoPagina({ selecao, ...tipo }: TipoRegistro): TipoPagina {
    if (!selecao) {
      return tipo;
    }
    const { campo, tabela, semBusca } = selecao;
    return {
      title: tipo.title,
      nomeCampoSelecao: campo,
      showSearch: !semBusca,
      opcoes: tabela ? (idTerceiro) => this.opcoes.obter(tabela, { idTerceiro }) : undefined,
      // A record that exists, a choice already made and a shortcut all lead straight to the record.
      pageFactory: ({ indiceItem, value, codigoAtalho }: DescritorTipo) =>
        [indiceItem, value, codigoAtalho].some((conhecido) => conhecido !== undefined)
          ? tipo.page
          : (tabela ? listSelect : monthSelect)(),
    };
  }
}
