/** What the back end grants to a session token. */
export const PermissaoSessao = {
  LISTAR_DECLARACOES: 'listar-declaracoes',
  ACESSAR_DECLARACAO: 'acessar-declaracao',
  CRIAR_PALAVRA_CHAVE: 'criar-palavra-chave',
  INFORMAR_PALAVRA_CHAVE: 'informar-palavra-chave',
  BAIXAR_ARQUIVO: 'baixar-arquivo',
  ACESSAR_DARF: 'acessar-darf',
  DEBITOS_ZEFO: 'debitos-zefo',
  EXTRATO_ZEFO: 'extrato-zefo',
  EXCLUIR_DECLARACAO: 'excluir-declaracao',
  RETIFICAR: 'retificar',
} as const;
/**
 * The union of the values above, such as 'retificar'. It grows with the object, and needs its "as
 * const": without that it would be just string.
 */
export type PermissaoSessao = (typeof PermissaoSessao)[keyof typeof PermissaoSessao];
