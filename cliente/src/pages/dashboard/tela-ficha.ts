import { BotaoIcone } from '@services/formulario/linha-registro';
import { ListaBasePage } from '@services/formulario/lista-base.page';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { PaginaAberta } from '@services/navegacao/pagina';

/** What the dashboard shows around the page of the record stack. */
export interface TelaFicha {
  pagina?: PaginaAberta;
  /** The menu entry to which the page belongs. */
  entrada?: PaginaMenu;
  titulo?: string;
  /** The page adds or edits one record: "Salvar" takes the place of the status bar. */
  modalLike: boolean;
  podeVoltar: boolean;
  /** Choices that stand before a form have a title bar of their own. */
  comCabecalho: boolean;
  /** Sort and filter choices of a list. */
  configuracao?: unknown;
  /** What the page offers in the title bar of a phone. */
  botao?: BotaoIcone;
}

const NAO_VOLTAM = ['inicio', 'identificacao'];

export function descreverTela(paginas: PaginaAberta[], menu: readonly PaginaMenu[]): TelaFicha {
  const pagina = paginas.at(-1);
  const entradas = paginas.flatMap((aberta) => menu.find(({ name }) => name === fichaDe(aberta)) ?? []);
  // A record reached from the pendências belongs to its list.
  const entrada = entradas.find(({ hide }) => !hide) ?? entradas[0];
  const { instancia, elemento } = pagina ?? {};
  const titulo = instancia?.['title'] ?? instancia?.['titulo'];
  return {
    pagina,
    entrada,
    titulo: (paginas.length > 1 && (titulo as string)) || entrada?.title || (titulo as string),
    modalLike: instancia?.['modalLike'] === true,
    podeVoltar: paginas.length > 1 && !NAO_VOLTAM.includes(fichaDe(pagina) ?? ''),
    comCabecalho: !elemento?.querySelector('ion-header'),
    configuracao: instancia instanceof ListaBasePage ? instancia.obterConfiguracao() : undefined,
    botao: instancia?.['botaoCabecalho'] as BotaoIcone | undefined,
  };
}

/** Pages get the name of their entry from the menu, those that a list opens by themselves from the list. */
function fichaDe(pagina?: PaginaAberta): string | undefined {
  const params = pagina?.parametros.get<{ ficha?: string }>('params');
  return pagina?.parametros.get<string>('ficha') ?? params?.ficha ?? (pagina?.instancia['ficha'] as string | undefined);
}
