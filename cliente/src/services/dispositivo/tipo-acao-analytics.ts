/** The names of the events that the client reports; those of new records stand with their kinds, in `tipos-registro.ts`. */
export const TipoAcaoAnalytics = {
  ACESSO_APP: 'Acessos no APP',
  LOGIN_APP_OURO: 'Login no APP - Ouro',
  LOGIN_APP_PRATA: 'Login no APP - Prata',
  LOGIN_APP_BRONZE: 'Login no APP - Bronze',
  INICIAR_DECLARACAO: 'Declaração Iniciada',
  RETIFICAR_DECLARACAO: 'Acesso a Retificação',
  RETIFICAR_DECLARACAO_POR_ARQUIVO: 'Acesso a Retificação via upload',
  ENTREGA_DE_DECLARACAO: 'Declaração Entregue',
  ACESSO_EXTRATO_ZEFO: 'Extrato do processamento',
  ACESSO_EXTRATO_DEBITOS: 'Débitos DARF e Quotas',
  EXIBIR_TERMOS_E_CONDICOES: 'Exibir Termos e Condições',
  IMPRESSAO_RECIBO: 'Impressão de Recibo',
  IMPRESSAO_DECLARACAO: 'Impressão de Declaração',
  COMPARTILHAR_ARQUIVO: 'Compartilhar Arquivos DEC REC',
  INICIAR_OU_CONTINUAR_DECLARACAO_DEC_ANO_ANTERIOR: 'Declaração Iniciada Ano Anterior',
  INICIAR_OU_CONTINUAR_DECLARACAO_PRE_PREENCHIDA: 'Declaração Iniciada Pré Preenchida',
  BLOQUEIO_PP_CODIGO_ACESSO: 'Bloqueio_PP_Codigo_acesso',
  SALVAR_VISUALIZACAO_DECLARACAO: 'Salvar Visualizacao Da Declaração',
  COMPARTILHAR_VISUALIZACAO_DECLARACAO: 'Compartilhar Visualizacao Da Declaração',
  IMPORTAR_CARNE_LEAO_TITULAR: 'Importação Carnê-Leão Titular',
  IMPORTAR_CARNE_LEAO_DEPENDENTE: 'Importação Carnê-Leão Dependente',
  CENTRAL_DE_AUTORIZACAO: 'Central de Autorização',
} as const;

/** A record was added. */
export type EventoInclusao = `Inclusão ${string}`;

export type EventoAnalytics = (typeof TipoAcaoAnalytics)[keyof typeof TipoAcaoAnalytics] | EventoInclusao;
