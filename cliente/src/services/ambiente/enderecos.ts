import { URL_BASE } from './ambiente';

/** Pages outside the client that its texts lead to. Without an address of its own, a store is searched for the app. */
export const LOJA_ANDROID = HOSTS.lojaAndroid ?? 'https://play.google.com/store/search?c=apps&q=Quadrante';
export const LOJA_IOS = HOSTS.lojaIos ?? 'https://apps.apple.com/br/search?term=Quadrante';
export const SITE_AGENCIA = HOSTS.siteAgencia;
/** The agency's chat for phones; the development back end shows a page in its place. */
export const ASSISTENTE = HOSTS.assistente ?? new URL(`${URL_BASE}/paginas/assistente`, location.href).href;
