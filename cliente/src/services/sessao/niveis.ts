/** How the taxpayer authenticated towards the declaration. */
export const NivelAcesso = {
  CERTIFICADO: 'certificado',
  CODIGO_ACESSO: 'codigo-acesso',
  PALAVRA_CHAVE: 'palavra-chave',
} as const;
export type NivelAcesso = (typeof NivelAcesso)[keyof typeof NivelAcesso];

/** Account level at the identity provider. */
export const NivelAcessoGov = { OURO: 'ouro', PRATA: 'prata', BRONZE: 'bronze' } as const;
export type NivelAcessoGov = (typeof NivelAcessoGov)[keyof typeof NivelAcessoGov];

/** Where the session runs: inside the agency's portal, in the phone app or in the app's own web portal. */
export const ModoAcesso = { IVEX: 'ivex', APP: 'app', WEB: 'web' } as const;
export type ModoAcesso = (typeof ModoAcesso)[keyof typeof ModoAcesso];
