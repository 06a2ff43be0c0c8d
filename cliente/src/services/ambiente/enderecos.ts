import { URL_BASE } from './ambiente';

/** Pages outside the client that its texts lead to. Without an address of its own, a store is searched for the app. */
export const LOJA_ANDROID = HOSTS.lojaAndroid ?? 'https://play.google.com/store/search?c=apps&q=Quadrante';
export const LOJA_IOS = HOSTS.lojaIos ?? 'https://apps.apple.com/br/search?term=Quadrante';
/** The development back end shows pages in the place of the agency's own. */
const pagina = (nome: string) => new URL(`${URL_BASE}/paginas/${nome}`, location.href).href;
export const SITE_AGENCIA = HOSTS.siteAgencia ?? pagina('agencia');
/** The agency's chat for phones. */
export const ASSISTENTE = HOSTS.assistente ?? pagina('assistente');
export const EMAIL_SUPORTE = HOSTS.emailSuporte ?? 'suporte@carvela.example';
