/*
 * Maps the name of a page to the way its component class is obtained. The navigation code is
 * handed such a name as a plain string, looks up the entry and calls its `carregar`, a function
 * that resolves to the class. The classes of the error page and the login page are imported at the
 * top and so arrive together with this table. The others sit behind a dynamic `import()`, which
 * starts only when `carregar` is called. Some entries also carry a `segmento`, and two small
 * loaders are shared by entries that differ in name but open the same class.
 */
import { LoginPage } from '@modules/zefo-autenticacao/login/login.page';
import { ErrorPage } from '@pages/error/error.page';
import { LinkPagina } from '@services/navegacao/pagina';

/**
 * Shared by `DashboardPage` and `DeclaracaoPage`, so both names lead to the same class. Once the
 * module has loaded, a further `import()` of it is answered from the module cache, and opening the
 * second name fetches nothing again.
 */
const dashboard = () => import('@pages/dashboard/dashboard.page').then((m) => m.DashboardPage);
/**
 * `Pagina1Page` and `Pagina2Page` both resolve to this one class. They stay separate keys, so a
 * stack can tell the two names apart although the component is the same.
 */
const alvo = () => import('@pages/test/pagina-alvo.page').then((m) => m.PaginaAlvoPage);

/** Every page that is opened by name, and serves every exercise. Its code is fetched on its first use. */
export const PAGINAS: Record<string, LinkPagina> = {
  // Must open when nothing can be fetched any more.
  ErrorPage: { carregar: async () => ErrorPage },
  AlimentandoPage: {
    segmento: 'alimentando.page',
    // The arrow function is what delays the fetch: a bare `import()` as the value would run as
    // soon as the table is evaluated. The path has to stay a literal string, because the bundler
    // reads it to split the page into a chunk of its own.
    carregar: () => import('@pages/familia/alimentando.page').then((m) => m.AlimentandoPage),
  },
  AtualizarAppPage: {
    carregar: () => import('@pages/atualizar-app/atualizar-app.page').then((m) => m.AtualizarAppPage),
  },
  BensDireitosPage: {
    segmento: 'bens-direitos.page',
    // `then` picks the class out of the module by its exported name, so renaming the class means
    // changing this line as well as the key, if the key is to follow.
    carregar: () => import('@pages/bens/bens-direitos.page').then((m) => m.BensDireitosPage),
  },
  BensDividasPage: {
    segmento: 'bens-dividas.page',
    // This is the page that lists the records of `bens`; `DividasOnusPage` further down is another
    // module of the same folder, despite the similar name.
    carregar: () => import('@pages/bens/bens-dividas.page').then((m) => m.BensDividasPage),
  },
  CaptchaPage: {
    segmento: 'captcha.page',
    carregar: () => import('@modules/zefo-autenticacao/captcha/captcha.page').then((m) => m.CaptchaPage),
  },
  ChatPage: { segmento: 'chat', carregar: () => import('@pages/chat/chat.page').then((m) => m.ChatPage) },
  ConfiguracoesPage: {
    segmento: 'configuracoes',
    // The segment is written out for each entry because it follows no single pattern: here it is
    // `configuracoes`, without the `.page` ending that `identificacao.page` has. It can't be
    // derived from the key.
    carregar: () => import('@pages/configuracoes/configuracoes.page').then((m) => m.ConfiguracoesPage),
  },
  ConfirmarPreenchimentoPage: {
    // No loader here catches a failed import. With the connection lost the promise rejects, and
    // whoever called `carregar` has to deal with it.
    carregar: () =>
      import('@pages/confirmar-preenchimento/confirmar-preenchimento.page').then((m) => m.ConfirmarPreenchimentoPage),
  },
  ConjugePage: { carregar: () => import('@pages/familia/conjuge.page').then((m) => m.ConjugePage) },
  ConsolidacaoRendimentoPfPage: {
    segmento: 'consolidacao-rendimento-pf',
    // Keys are case-sensitive and their spelling varies: `Pf` here and in
    // `DetalhamentoRendimentosPfPage`, but `PF` in `RendimentoPFPage` and
    // `SelecaoTitularDependentePFPage`. A string with the wrong case finds no entry.
    carregar: () => import('@pages/rendimentos-pf/consolidacao-rendimento-pf.page').then((m) => m.ConsolidacaoRendimentoPfPage),
  },
  DarfsPage: { carregar: () => import('@pages/darfs/darfs.page').then((m) => m.DarfsPage) },
  DashboardPage: { segmento: 'dashboard.page', carregar: dashboard },
  // The name that the dashboard had before.
  DeclaracaoPage: { segmento: 'declaracao.page', carregar: dashboard },
  DependentePage: {
    segmento: 'dependente.page',
    carregar: () => import('@pages/familia/dependente.page').then((m) => m.DependentePage),
  },
  DetalhamentoRendimentosPfPage: {
    carregar: () => import('@pages/rendimentos-pf/detalhamento-rendimentos-pf.page').then((m) => m.DetalhamentoRendimentosPfPage),
  },
  DividasOnusPage: {
    segmento: 'dividas-onus.page',
    carregar: () => import('@pages/bens/dividas-onus.page').then((m) => m.DividasOnusPage),
  },
  DoacaoPage: { carregar: () => import('@pages/pagamentos/doacao.page').then((m) => m.DoacaoPage) },
  DoacaoEcaPage: { carregar: () => import('@pages/pagamentos/doacao-eca.page').then((m) => m.DoacaoEcaPage) },
  DoacaoEleitoralPage: {
    carregar: () => import('@pages/pagamentos/doacao-eleitoral.page').then((m) => m.DoacaoEleitoralPage),
  },
  DoacaoNaDeclaracaoPage: {
    segmento: 'doacao-na-declaracao.page',
    carregar: () => import('@pages/pagamentos/doacao-na-declaracao.page').then((m) => m.DoacaoNaDeclaracaoPage),
  },
  EnviarArquivoPage: {
    segmento: 'enviar-arquivo',
    carregar: () => import('@pages/enviar-arquivo/enviar-arquivo.page').then((m) => m.EnviarArquivoPage),
  },
  ErroIvexPage: { carregar: () => import('@pages/erro-ivex/erro-ivex.page').then((m) => m.ErroIvexPage) },
  ExtratoPage: {
    segmento: 'extrato',
    carregar: () => import('@pages/extrato/extrato.page').then((m) => m.ExtratoPage),
  },
  IdentificacaoPage: {
    segmento: 'identificacao.page',
    carregar: () => import('@pages/identificacao/identificacao.page').then((m) => m.IdentificacaoPage),
  },
  ImpostoPagoPage: {
    segmento: 'imposto-pago.page',
    carregar: () => import('@pages/pagamentos/imposto-pago.page').then((m) => m.ImpostoPagoPage),
  },
  InformacoesBancariasPage: {
    segmento: 'informacoes-bancarias.page',
    carregar: () => import('@pages/informacoes-bancarias/informacoes-bancarias.page').then((m) => m.InformacoesBancariasPage),
  },
  InformacoesExercicioPage: {
    segmento: 'informacoes-exercicio.page',
    carregar: () => import('@pages/informacoes-exercicio/informacoes-exercicio.page').then((m) => m.InformacoesExercicioPage),
  },
  IniciarDeclaracaoPage: {
    carregar: () => import('@pages/iniciar-declaracao/iniciar-declaracao.page').then((m) => m.IniciarDeclaracaoPage),
  },
  InicioPage: { segmento: 'inicio.page', carregar: () => import('@pages/inicio/inicio.page').then((m) => m.InicioPage) },
  InventariantePage: {
    segmento: 'inventariante.page',
    carregar: () => import('@pages/familia/inventariante.page').then((m) => m.InventariantePage),
  },
  ListaEstadosComponent: {
    // Not every key ends in `Page`. The key has to equal the string that callers pass, whatever
    // ending the class has.
    carregar: () => import('@pages/outros-servicos/lista-estados.component').then((m) => m.ListaEstadosComponent),
  },
  ListEditPage: {
    segmento: 'list-edit',
    carregar: () => import('@pages/list-edit/list-edit.page').then((m) => m.ListEditPage),
  },
  // The first page of nearly everybody: on its own it would come in a dozen small files.
  LoginPage: { segmento: 'login.page', carregar: async () => LoginPage },
  ManterRendaVariavelPage: {
    carregar: () => import('@pages/renda-variavel/manter-renda-variavel.page').then((m) => m.ManterRendaVariavelPage),
  },
  MonthProxyPage: { carregar: () => import('@components/month-proxy/month-proxy.page').then((m) => m.MonthProxyPage) },
  MudancaPerfilPage: {
    carregar: () => import('@pages/mudanca-perfil/mudanca-perfil.page').then((m) => m.MudancaPerfilPage),
  },
  OutrosServicosComponent: {
    segmento: 'outros-servicos',
    // The bar of services pushes this page by the string `OutrosServicosComponent`. As the table
    // is a `Record<string, LinkPagina>`, the compiler does not notice when a key is renamed and
    // such a string is left behind.
    carregar: () => import('@pages/outros-servicos/outros-servicos.component').then((m) => m.OutrosServicosComponent),
  },
  PagamentoPage: { carregar: () => import('@pages/pagamentos/pagamento.page').then((m) => m.PagamentoPage) },
  PagamentosPage: { carregar: () => import('@pages/pagamentos/pagamentos.page').then((m) => m.PagamentosPage) },
  Pagina1Page: { carregar: alvo },
  Pagina2Page: { carregar: alvo },
  PendenciasPage: { carregar: () => import('@pages/pendencias/pendencias.page').then((m) => m.PendenciasPage) },
  RelatorioIniciarDeclaracaoPage: {
    carregar: () =>
      import('@pages/relatorio-iniciar-declaracao/relatorio-iniciar-declaracao.page').then(
        (m) => m.RelatorioIniciarDeclaracaoPage,
      ),
  },
  RendaVariavelPage: {
    carregar: () => import('@pages/renda-variavel/renda-variavel.page').then((m) => m.RendaVariavelPage),
  },
  RendimentoIsentoPage: {
    carregar: () => import('@pages/rendimentos/rendimento-isento.page').then((m) => m.RendimentoIsentoPage),
  },
  RendimentoPFPage: {
    // The menu of record kinds names its pages by these keys too. The spec beside this table looks
    // up the page of each example record here and fails when the key is gone.
    carregar: () => import('@pages/rendimentos-pf/rendimento-pf.page').then((m) => m.RendimentoPFPage),
  },
  RendimentoPJPage: { carregar: () => import('@pages/rendimentos/rendimento-pj.page').then((m) => m.RendimentoPJPage) },
  RendimentoPJExigibilidadeSuspensaPage: {
    // The file name lacks the `PJ` that the key and the class have, so the path can't be worked
    // out from the name.
    carregar: () =>
      import('@pages/rendimentos/rendimento-exigibilidade-suspensa.page').then((m) => m.RendimentoPJExigibilidadeSuspensaPage),
  },
  RendimentoRraPage: {
    segmento: 'rendimento-rra.page',
    carregar: () => import('@pages/rendimentos-acumulados/rendimento-rra.page').then((m) => m.RendimentoRraPage),
  },
  RendimentosPage: { carregar: () => import('@pages/rendimentos/rendimentos.page').then((m) => m.RendimentosPage) },
  RendimentoTribExclusivaPage: {
    carregar: () => import('@pages/rendimentos/rendimento-trib-exclusiva.page').then((m) => m.RendimentoTribExclusivaPage),
  },
  ResumoPage: { carregar: () => import('@pages/resumo/resumo.page').then((m) => m.ResumoPage) },
  ResumoRendaVariavelPage: {
    carregar: () => import('@pages/renda-variavel/resumo-renda-variavel.page').then((m) => m.ResumoRendaVariavelPage),
  },
  SelecaoTitularDependentePFPage: {
    carregar: () =>
      import('@pages/rendimentos-pf/selecao-titular-dependente-pf.page').then((m) => m.SelecaoTitularDependentePFPage),
  },
  TerceirosPage: { carregar: () => import('@pages/familia/terceiros.page').then((m) => m.TerceirosPage) },
  TestPage: {
    segmento: 'test',
    porEndereco: true,
    // The only entry that sets `porEndereco`; the others leave it undefined.
    carregar: () => import('@pages/test/test.page').then((m) => m.TestPage),
  },
  TiposPage: { carregar: () => import('@pages/tipos/tipos.page').then((m) => m.TiposPage) },
};
