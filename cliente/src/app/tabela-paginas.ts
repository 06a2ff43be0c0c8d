import { LoginPage } from '@modules/zefo-autenticacao/login/login.page';
import { ErrorPage } from '@pages/error/error.page';
import { LinkPagina } from '@services/navegacao/pagina';

const alimentando = () => import('@pages/familia/alimentando.page').then((m) => m.AlimentandoPage);
const bensDireitos = () => import('@pages/bens/bens-direitos.page').then((m) => m.BensDireitosPage);
const bensDividas = () => import('@pages/bens/bens-dividas.page').then((m) => m.BensDividasPage);
const dashboard = () => import('@pages/dashboard/dashboard.page').then((m) => m.DashboardPage);
const inventariante = () => import('@pages/familia/inventariante.page').then((m) => m.InventariantePage);
const dependente = () => import('@pages/familia/dependente.page').then((m) => m.DependentePage);
const identificacao = () => import('@pages/identificacao/identificacao.page').then((m) => m.IdentificacaoPage);
const alvo = () => import('@pages/test/pagina-alvo.page').then((m) => m.PaginaAlvoPage);

const informacoesBancarias = () =>
  import('@pages/informacoes-bancarias/informacoes-bancarias.page').then((m) => m.InformacoesBancariasPage);

const impostoPago = () => import('@pages/pagamentos/imposto-pago.page').then((m) => m.ImpostoPagoPage);
const pagamento = () => import('@pages/pagamentos/pagamento.page').then((m) => m.PagamentoPage);
const rendimentoIsento = () => import('@pages/rendimentos/rendimento-isento.page').then((m) => m.RendimentoIsentoPage);
const rendimentoExclusivo = () =>
  import('@pages/rendimentos/rendimento-trib-exclusiva.page').then((m) => m.RendimentoTribExclusivaPage);
const rendimentoRra = () => import('@pages/rendimentos-acumulados/rendimento-rra.page').then((m) => m.RendimentoRraPage);

/** Every page that is opened by name. A page's code is fetched on its first use. */
export const PAGINAS: Record<string, LinkPagina> = {
  // Must open when nothing can be fetched any more.
  ErrorPage: { carregar: async () => ErrorPage },
  AlimentandoPage: { carregar: alimentando },
  AtualizarAppPage: {
    carregar: () => import('@pages/atualizar-app/atualizar-app.page').then((m) => m.AtualizarAppPage),
  },
  // One page reads from its table of kinds and from the schema what an exercise asks.
  BensDireitos2018Page: { segmento: 'bens-direitos2018.page', carregar: bensDireitos },
  BensDireitos2019Page: { segmento: 'bens-direitos2019.page', carregar: bensDireitos },
  BensDireitos2020Page: { segmento: 'bens-direitos2020.page', carregar: bensDireitos },
  BensDireitos2021Page: { segmento: 'bens-direitos2021.page', carregar: bensDireitos },
  BensDireitos2022Page: { segmento: 'bens-direitos2022.page', carregar: bensDireitos },
  BensDireitos2023Page: { segmento: 'bens-direitos2023.page', carregar: bensDireitos },
  BensDividas2018Page: { segmento: 'bens-dividas2018.page', carregar: bensDividas },
  BensDividas2022Page: { segmento: 'bens-dividas2022.page', carregar: bensDividas },
  CaptchaPage: {
    segmento: 'captcha.page',
    carregar: () => import('@modules/zefo-autenticacao/captcha/captcha.page').then((m) => m.CaptchaPage),
  },
  ConfiguracoesPage: {
    segmento: 'configuracoes',
    carregar: () => import('@pages/configuracoes/configuracoes.page').then((m) => m.ConfiguracoesPage),
  },
  ChatPage: { segmento: 'chat', carregar: () => import('@pages/chat/chat.page').then((m) => m.ChatPage) },
  ConfirmarPreenchimentoPage: {
    carregar: () =>
      import('@pages/confirmar-preenchimento/confirmar-preenchimento.page').then((m) => m.ConfirmarPreenchimentoPage),
  },
  ConjugePage: { carregar: () => import('@pages/familia/conjuge.page').then((m) => m.ConjugePage) },
  ConsolidacaoRendimentoPfPage: {
    segmento: 'consolidacao-rendimento-pf',
    carregar: () => import('@pages/rendimentos-pf/consolidacao-rendimento-pf.page').then((m) => m.ConsolidacaoRendimentoPfPage),
  },
  DarfsPage: { carregar: () => import('@pages/darfs/darfs.page').then((m) => m.DarfsPage) },
  DashboardPage: { segmento: 'dashboard.page', carregar: dashboard },
  // The name that the dashboard had before.
  DeclaracaoPage: { segmento: 'declaracao.page', carregar: dashboard },
  DependentePage: { carregar: dependente },
  DetalhamentoRendimentosPfPage: {
    carregar: () => import('@pages/rendimentos-pf/detalhamento-rendimentos-pf.page').then((m) => m.DetalhamentoRendimentosPfPage),
  },
  DividasOnus2018Page: {
    segmento: 'dividas-onus2018.page',
    carregar: () => import('@pages/bens/dividas-onus.page').then((m) => m.DividasOnusPage),
  },
  DoacaoEcaPage: { carregar: () => import('@pages/pagamentos/doacao-eca.page').then((m) => m.DoacaoEcaPage) },
  DoacaoEleitoralPage: {
    carregar: () => import('@pages/pagamentos/doacao-eleitoral.page').then((m) => m.DoacaoEleitoralPage),
  },
  DoacaoNaDeclaracao2020Page: {
    segmento: 'doacao-na-declaracao2020.page',
    carregar: () => import('@pages/pagamentos/doacao-na-declaracao.page').then((m) => m.DoacaoNaDeclaracaoPage),
  },
  DoacaoPage: { carregar: () => import('@pages/pagamentos/doacao.page').then((m) => m.DoacaoPage) },
  EnviarArquivoPage: {
    segmento: 'enviar-arquivo',
    carregar: () => import('@pages/enviar-arquivo/enviar-arquivo.page').then((m) => m.EnviarArquivoPage),
  },
  ErroIvexPage: { carregar: () => import('@pages/erro-ivex/erro-ivex.page').then((m) => m.ErroIvexPage) },
  ExtratoPage: {
    segmento: 'extrato',
    carregar: () => import('@pages/extrato/extrato.page').then((m) => m.ExtratoPage),
  },
  // One page reads from the schema what an exercise asks.
  Identificacao2018Page: { segmento: 'identificacao2018.page', carregar: identificacao },
  Identificacao2021Page: { segmento: 'identificacao2021.page', carregar: identificacao },
  Identificacao2022Page: { segmento: 'identificacao2022.page', carregar: identificacao },
  ImpostoPago2018Page: { segmento: 'imposto-pago2018.page', carregar: impostoPago },
  ImpostoPago2019Page: { segmento: 'imposto-pago2019.page', carregar: impostoPago },
  RendimentoPJPage: { carregar: () => import('@pages/rendimentos/rendimento-pj.page').then((m) => m.RendimentoPJPage) },
  RendimentoPJExigibilidadeSuspensaPage: {
    carregar: () =>
      import('@pages/rendimentos/rendimento-exigibilidade-suspensa.page').then((m) => m.RendimentoPJExigibilidadeSuspensaPage),
  },
  // One page, whose years differ in deadlines and in the fields of their schemas.
  InformacoesBancarias2018Page: { segmento: 'informacoes-bancarias2018.page', carregar: informacoesBancarias },
  InformacoesBancarias2019Page: { segmento: 'informacoes-bancarias2019.page', carregar: informacoesBancarias },
  InformacoesBancarias2020Page: { segmento: 'informacoes-bancarias2020.page', carregar: informacoesBancarias },
  InformacoesBancarias2021Page: { segmento: 'informacoes-bancarias2021.page', carregar: informacoesBancarias },
  InformacoesBancarias2022Page: { segmento: 'informacoes-bancarias2022.page', carregar: informacoesBancarias },
  InformacoesExercicioPage: {
    segmento: 'informacoes-exercicio.page',
    carregar: () => import('@pages/informacoes-exercicio/informacoes-exercicio.page').then((m) => m.InformacoesExercicioPage),
  },
  IniciarDeclaracaoPage: {
    carregar: () => import('@pages/iniciar-declaracao/iniciar-declaracao.page').then((m) => m.IniciarDeclaracaoPage),
  },
  InicioPage: { segmento: 'inicio.page', carregar: () => import('@pages/inicio/inicio.page').then((m) => m.InicioPage) },
  InventariantePage: { carregar: inventariante },
  ListEditPage: {
    segmento: 'list-edit',
    carregar: () => import('@pages/list-edit/list-edit.page').then((m) => m.ListEditPage),
  },
  ListaEstadosComponent: {
    carregar: () => import('@pages/outros-servicos/lista-estados.component').then((m) => m.ListaEstadosComponent),
  },
  // The first page of nearly everybody: on its own it would come in a dozen small files.
  LoginPage: { segmento: 'login.page', carregar: async () => LoginPage },
  MonthProxyPage: { carregar: () => import('@components/month-proxy/month-proxy.page').then((m) => m.MonthProxyPage) },
  MudancaPerfilPage: {
    carregar: () => import('@pages/mudanca-perfil/mudanca-perfil.page').then((m) => m.MudancaPerfilPage),
  },
  ManterRendaVariavelPage: {
    carregar: () => import('@pages/renda-variavel/manter-renda-variavel.page').then((m) => m.ManterRendaVariavelPage),
  },
  OutrosServicosComponent: {
    segmento: 'outros-servicos',
    carregar: () => import('@pages/outros-servicos/outros-servicos.component').then((m) => m.OutrosServicosComponent),
  },
  // One page, whose years differ in what the codes ask.
  Pagamento2018Page: { carregar: pagamento },
  Pagamento2022Page: { carregar: pagamento },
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
  Rendimentos2018Page: { carregar: () => import('@pages/rendimentos/rendimentos.page').then((m) => m.RendimentosPage) },
  RendimentoIsento2018Page: { carregar: rendimentoIsento },
  RendimentoIsento2021Page: { carregar: rendimentoIsento },
  RendimentoIsento2022Page: { carregar: rendimentoIsento },
  RendimentoIsento2023Page: { carregar: rendimentoIsento },
  RendimentoPFPage: {
    carregar: () => import('@pages/rendimentos-pf/rendimento-pf.page').then((m) => m.RendimentoPFPage),
  },
  // One page, whose years differ in their schemas and in few rules.
  RendimentoRra2018Page: { segmento: 'rendimento-rra2018.page', carregar: rendimentoRra },
  RendimentoRra2020Page: { segmento: 'rendimento-rra2020.page', carregar: rendimentoRra },
  RendimentoRra2021Page: { segmento: 'rendimento-rra2021.page', carregar: rendimentoRra },
  RendimentoRra2022Page: { segmento: 'rendimento-rra2022.page', carregar: rendimentoRra },
  RendimentoRra2023Page: { segmento: 'rendimento-rra2023.page', carregar: rendimentoRra },
  RendimentoTribExclusiva2018Page: { carregar: rendimentoExclusivo },
  RendimentoTribExclusiva2022Page: { carregar: rendimentoExclusivo },
  ResumoPage: { carregar: () => import('@pages/resumo/resumo.page').then((m) => m.ResumoPage) },
  RendaVariavelPage: {
    carregar: () => import('@pages/renda-variavel/renda-variavel.page').then((m) => m.RendaVariavelPage),
  },
  ResumoRendaVariavelPage: {
    carregar: () => import('@pages/renda-variavel/resumo-renda-variavel.page').then((m) => m.ResumoRendaVariavelPage),
  },
  SelecaoTitularDependentePFPage: {
    carregar: () =>
      import('@pages/rendimentos-pf/selecao-titular-dependente-pf.page').then((m) => m.SelecaoTitularDependentePFPage),
  },
  TerceirosAlimentando2022Page: { segmento: 'terceiros-alimentando2022.page', carregar: alimentando },
  TerceirosDependente2022Page: { segmento: 'terceiros-dependente2022.page', carregar: dependente },
  TerceirosInventariante2021Page: { segmento: 'terceiros-inventariante2021.page', carregar: inventariante },
  TerceirosPage: { carregar: () => import('@pages/familia/terceiros.page').then((m) => m.TerceirosPage) },
  TestPage: {
    segmento: 'test',
    porEndereco: true,
    carregar: () => import('@pages/test/test.page').then((m) => m.TestPage),
  },
  TiposPage: { carregar: () => import('@pages/tipos/tipos.page').then((m) => m.TiposPage) },
};
