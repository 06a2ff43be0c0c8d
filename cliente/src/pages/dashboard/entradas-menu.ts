/*
 * The table from which the dashboard's menu is built, in display order. MenuService drops the
 * entries whose first exercise is later than the declaration's and works out the params of those
 * marked as lists; the others pass with what stands here. For a list, the name is also a key: it
 * finds the record types and shortcuts, and the declaration's records when the entry is opened.
 * Renaming one therefore takes changes beyond this table.
 */
import {
  barChartOutline,
  businessOutline,
  cashOutline,
  homeOutline,
  paperPlaneOutline,
  peopleOutline,
  personOutline,
  pieChartOutline,
  readerOutline,
  receiptOutline,
  settingsOutline,
} from 'ionicons/icons';

import { PaginaMenu } from '@services/formulario/pagina-menu';

/**
 * The params are left out because they depend on the exercise: MenuService computes them for a
 * list, and an entry that is no list gets none.
 */
export type EntradaMenu = Omit<PaginaMenu, 'params'> & {
  /** Exercise in which the entry first appears. */
  desde?: number;
  /**
   * Text describing the shortcut icons as a group. It reaches the page through the params, so on
   * an entry without `list` it would be dropped.
   */
  iconesDescricao?: string;
};

/** The dashboard's menu, in order. */
export const ENTRADAS_MENU: readonly EntradaMenu[] = [
  { name: 'inicio', title: 'Início', icon: homeOutline, component: 'InicioPage' },
  { name: 'identificacao', title: 'Identificação', icon: personOutline, component: 'IdentificacaoPage', mostraAjuda: true },
  {
    name: 'terceiros',
    title: 'Familiares',
    icon: peopleOutline,
    component: 'TerceirosPage',
    list: true,
    text: 'familiar',
    iconesDescricao: 'Ícones representando cada tipo de terceiros ou parentes (bebês, mulher, homem e idoso)',
  },
  {
    name: 'rendimentos',
    title: 'Rendimentos',
    icon: cashOutline,
    component: 'RendimentosPage',
    list: true,
    text: 'rendimento',
    iconesDescricao: 'Ícones que lembram rendimentos (cifrão, maleta, etc).',
  },
  {
    name: 'pagamentos',
    title: 'Pagamentos',
    icon: receiptOutline,
    component: 'PagamentosPage',
    list: true,
    text: 'pagamento',
    iconesDescricao: 'Ícones que lembram gastos ou pagamentos (maleta médica, carteira, microscópio e um livro aberto).',
  },
  {
    name: 'bens',
    title: 'Bens e Dívidas',
    icon: businessOutline,
    component: 'BensDividasPage',
    list: true,
    text: 'bens e dívidas',
    iconesDescricao: 'Ícones que lembram imóveis ou bens gerais (casa, empresa, avião).',
  },
  {
    name: 'rendaVariavelMes',
    title: 'Renda Variável',
    icon: barChartOutline,
    component: 'RendaVariavelPage',
    text: 'rendaVariavelMes',
    mostraAjuda: true,
    desde: 2021,
  },
  { name: 'resumo', title: 'Resumo', icon: pieChartOutline, component: 'ResumoPage', mostraAjuda: true },
  { name: 'informacoesBancarias', title: 'Entregar', icon: paperPlaneOutline, component: 'InformacoesBancariasPage' },
  { name: 'configuracoes', title: 'Configurações', icon: settingsOutline, component: 'ConfiguracoesPage' },
  { name: 'termosCondicoes', title: 'Termos e Condições', icon: readerOutline },
  { name: 'pendencias', title: 'Pendências', component: 'PendenciasPage', hide: true },
];
