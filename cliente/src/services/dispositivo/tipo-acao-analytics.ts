import { LoggerFactory } from '@services/registro/logger-factory';

const EVENTOS = {
  ACESSO_APP: 'Acessos no APP',
  LOGIN_APP_OURO: 'Login no APP - Ouro',
  LOGIN_APP_PRATA: 'Login no APP - Prata',
  LOGIN_APP_BRONZE: 'Login no APP - Bronze',
  INICIAR_DECLARACAO: 'Declaração Iniciada',
  RETIFICAR_DECLARACAO: 'Acesso a Retificação',
  RETIFICAR_DECLARACAO_POR_ARQUIVO: 'Acesso a Retificação via upload',
  ENTREGA_DE_DECLARACAO: 'Declaração Entregue',
  INCLUSAO_DEPENDENTE: 'Inclusão Dependente',
  INCLUSAO_ALIMENTANDO: 'Inclusão Alimentando',
  INCLUSAO_CONJUGE: 'Inclusão Cônjuge',
  INCLUSAO_INVENTARIANTE: 'Inclusão Inventariante',
  INCLUSAO_PAGAMENTO: 'Inclusão Pagamento',
  INCLUSAO_DOACAO: 'Inclusão Doação',
  INCLUSAO_DOACAO_ELEITORAL: 'Inclusão Doação Eleitoral',
  INCLUSAO_IMPOSTO_COMPLEMENTAR: 'Inclusão Imposto Complementar',
  INCLUSAO_DOACAO_ECA: 'Inclusão Doação ECA',
  INCLUSAO_DOACAO_IDOSO: 'Inclusão Doação ao Estatuto do Idoso',
  INCLUSAO_RENDIMENTO_PJ: 'Inclusão Rendimento PJ',
  INCLUSAO_RENDIMENTO_PF: 'Inclusão Rendimento PF',
  INCLUSAO_RENDIMENTO_EXIGIBILIDADE_SUSPENSA: 'Inclusão Rend Exigibilidade Suspensa',
  INCLUSAO_RENDIMENTO_TRIBUTACAO_EXCLUSIVA: 'Inclusão Rendimento Exclusivo',
  INCLUSAO_RENDIMENTO_ISENTO: 'Inclusão Rendimento Isento',
  INCLUSAO_RENDIMENTO_RRA: 'Inclusão Rendimento RRA',
  INCLUSAO_BEM: 'Inclusão Bem',
  INCLUSAO_DIVIDA_E_ONUS: 'Inclusão Dívida',
  INCLUSAO_RENDA_VARIAVEL: 'Inclusão Renda Variável',
  INCLUSAO_DEPENDENTE_ATALHO: 'Inclusão Dependente via atalho',
  INCLUSAO_BEM_ATALHO: 'Inclusão Bens e Dívidas via atalho',
  INCLUSAO_PAGAMENTO_ATALHO: 'Inclusão Pagamento via atalho',
  INCLUSAO_RENDIMENTO_PJ_ATALHO: 'Inclusão Rendimento PJ via atalho',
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

export type EventoAnalytics = (typeof EVENTOS)[keyof typeof EVENTOS];

/** The event of a new record, by its `tipo`; the second one when the record was added through a shortcut of the dashboard. */
const INCLUSOES: Record<string, readonly [EventoAnalytics, EventoAnalytics?]> = {
  dependente: [EVENTOS.INCLUSAO_DEPENDENTE, EVENTOS.INCLUSAO_DEPENDENTE_ATALHO],
  bemDireito: [EVENTOS.INCLUSAO_BEM, EVENTOS.INCLUSAO_BEM_ATALHO],
  dividaOnus: [EVENTOS.INCLUSAO_DIVIDA_E_ONUS],
  pagamento: [EVENTOS.INCLUSAO_PAGAMENTO, EVENTOS.INCLUSAO_PAGAMENTO_ATALHO],
  rendimentoPJ: [EVENTOS.INCLUSAO_RENDIMENTO_PJ, EVENTOS.INCLUSAO_RENDIMENTO_PJ_ATALHO],
  rendimentoRRA: [EVENTOS.INCLUSAO_RENDIMENTO_RRA],
  rendimentoTribExclusiva: [EVENTOS.INCLUSAO_RENDIMENTO_TRIBUTACAO_EXCLUSIVA],
  rendimentoPJExigibilidadeSuspensa: [EVENTOS.INCLUSAO_RENDIMENTO_EXIGIBILIDADE_SUSPENSA],
  rendimentoIsento: [EVENTOS.INCLUSAO_RENDIMENTO_ISENTO],
  rendimentoPF: [EVENTOS.INCLUSAO_RENDIMENTO_PF],
  conjuge: [EVENTOS.INCLUSAO_CONJUGE],
  alimentando: [EVENTOS.INCLUSAO_ALIMENTANDO],
  inventariante: [EVENTOS.INCLUSAO_INVENTARIANTE],
  doacao: [EVENTOS.INCLUSAO_DOACAO],
  doacaoEleitoral: [EVENTOS.INCLUSAO_DOACAO_ELEITORAL],
  doacaoECA: [EVENTOS.INCLUSAO_DOACAO_ECA],
  doacaoIdoso: [EVENTOS.INCLUSAO_DOACAO_IDOSO],
  impostoPagoRetido: [EVENTOS.INCLUSAO_IMPOSTO_COMPLEMENTAR],
  rendaVariavel: [EVENTOS.INCLUSAO_RENDA_VARIAVEL],
};

const log = LoggerFactory('TipoAcaoAnalytics');

/** The names of all events that the client reports. */
export const TipoAcaoAnalytics = {
  ...EVENTOS,

  getTipoAcao(tipoFicha = '', atalho = false): EventoAnalytics | undefined {
    const tipo = tipoFicha.charAt(0).toLowerCase() + tipoFicha.slice(1);
    if (!Object.hasOwn(INCLUSOES, tipo)) {
      log(`Não existe um tipo ação do Analytics correspondete à ficha '${tipoFicha.toLowerCase()}'`, 'error');
      return undefined;
    }
    const [evento, porAtalho] = INCLUSOES[tipo];
    return (atalho && porAtalho) || evento;
  },
};
