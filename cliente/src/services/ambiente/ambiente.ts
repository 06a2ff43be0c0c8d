const urlBase = URL_BASE;
const chavePublicaBundle = CHAVE_PUBLICA_BUNDLE;
export { chavePublicaBundle as CHAVE_PUBLICA_BUNDLE, urlBase as URL_BASE };

export const versaoApp = '9.0.1';
export const numeroCompilacao = '2009092031';
/** The commit of this build: 40 hexadecimal digits, or empty when it was not built from a repository. */
export const idVersaoFrontend = ID_VERSAO_FRONTEND;

const isAmbiente = (nome: string): boolean => nome !== '' && AMBIENTE.startsWith(nome);
export const isDesenvolvimento = (): boolean => isAmbiente('development');
export const isProducao = (): boolean => isAmbiente('production');

const contem = (endereco: string, host: string | undefined): boolean => !!host && endereco.includes(host);

const isHostIvexHomologacao = (): boolean =>
  contem(location.href, HOSTS.ivexHomologacao) || contem(location.href, HOSTS.ivexDesenvolvimento);
const isHostWebHomologacao = (): boolean => contem(location.href, HOSTS.webHomologacao);
const isBaseNuvem = (): boolean => contem(urlBase, HOSTS.baseNuvem);

/** A test build, back end or address: delivery offers its test options there. */
export const ambienteDesenvolvimento = (): boolean =>
  !isProducao() || isBaseNuvem() || isHostIvexHomologacao() || isHostWebHomologacao();

/** The validation bundle lies on the back end's own origin, port included. */
export const urlBundleValidacao = (base = urlBase, pagina = location.href): string =>
  new URL('/zefoonline/validacao/bundle/index.js', new URL(base, pagina)).href;
