import { DECLARACAO_NAO_VERIFICADA } from '@services/validacao/processador-erros-validacao';

/** What the taxpayer calls the records. */
const NOMES: Record<string, string> = {
  [DECLARACAO_NAO_VERIFICADA]: 'Declaração',
  identificacao: 'Identificação',
  informacoesBancarias: 'Informações Bancárias',
  conjuge: 'Cônjuge',
  inventariante: 'Inventariante',
  dependente: 'Dependentes',
  alimentando: 'Alimentando',
  rendimentoPJ: 'Recebidos de Pessoas Jurídicas',
  rendimentoPF: 'Recebidos de Pessoas Físicas',
  rendimentoTribExclusiva: 'Tributação Exclusiva',
  rendimentoIsento: 'Isentos e Não Tributáveis',
  rendimentoPJExigibilidadeSuspensa: 'Exigibilidade Suspensa',
  rendimentoRRA: 'Recebidos Acumuladamente',
  pagamento: 'Pagamentos Efetuados',
  doacao: 'Doações',
  doacaoEleitoral: 'Doações Eleitorais',
  doacaoECA: 'Doações diretamente ao ECA',
  doacaoIdoso: 'Doações a Pagar ao Estatuto da Pessoa Idosa',
  doacaoNaDeclaracao: 'Doações Diretamente na Declaração',
  impostoPagoRetido: 'Imposto Complementar Pago',
  bemMovel: 'Bens e Direitos',
  bemImovel: 'Bens e Direitos',
  bemContaBancaria: 'Bens e Direitos',
  bemCpfCnpj: 'Bens e Direitos',
  bemDireito: 'Bens e Direitos',
  dividaOnus: 'Dívidas e Ônus',
  rendaVariavel: 'Renda Variável',
  rendaVariavelMes: 'Renda Variável',
};

export const obterNomeExibicao = (ficha: string): string => NOMES[ficha] ?? ficha;
