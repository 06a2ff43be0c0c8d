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
  /** Full addresses of the app's pages in the stores, and of the agency's site. */
  lojaAndroid?: string;
  lojaIos?: string;
  siteAgencia?: string;
};
