import { tipoRegistro } from '@services/declaracao/tipos-registro';
import { DECLARACAO_NAO_VERIFICADA } from '@services/validacao/processador-erros-validacao';

/** What heads the pendências of all but the kinds of record, which have their own names. */
const NOMES: Record<string, string> = {
  [DECLARACAO_NAO_VERIFICADA]: 'Declaração',
  '#': 'Declaração',
  tipo: 'Declaração',
  cpf: 'Titular',
  dataNascimento: 'Titular',
  opcaoTributacao: 'Tributação',
  resumo: 'Resumo',
  terceiros: 'Familiares',
  rendimentos: 'Rendimentos',
  pagamentos: 'Pagamentos',
  bens: 'Bens e Dívidas',
  identificacao: 'Identificação',
  informacoesBancarias: 'Informações Bancárias',
  dependente: 'Dependentes',
  rendaVariavelMes: 'Renda Variável',
};

export const obterNomeExibicao = (ficha: string): string => NOMES[ficha] ?? tipoRegistro(ficha)?.title ?? ficha;
