/** Values fixed when a build is made: `angular.json` and `ferramentas/constroi.mjs` give them. */
declare const AMBIENTE: string;
declare const URL_BASE: string;
declare const CHAVE_PUBLICA_BUNDLE: string;
declare const ID_VERSAO_FRONTEND: string;
/** Eleven characters; with the exercise they make the keyword of a new declaration. */
declare const PREFIXO_PALAVRA_CHAVE: string;
/** Host names that differ by installation; an absent one matches no address. */
declare const HOSTS: {
  ivexHomologacao?: string;
  ivexDesenvolvimento?: string;
  webHomologacao?: string;
  webNuvem?: string;
  baseNuvem?: string;
  /** Origins besides the back end's, such as "https://host", whose pages are opened with the session. */
  comSessao?: string[];
  /** Full addresses of the app's pages in the stores, of the agency's site and of its assistant. */
  lojaAndroid?: string;
  lojaIos?: string;
  siteAgencia?: string;
  assistente?: string;
  emailSuporte?: string;
};
