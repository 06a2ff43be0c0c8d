import { Documento, documentoDoCodigo } from '@services/formulario/mascaras';
import { PELO_PROGRAMA } from '@services/texto/pelo-programa';

/** What is asked about an income that a code describes. */
interface RendimentoPorCodigo {
  /** What served tables and texts call it. */
  topico: 'rendimento-isento' | 'rendimento-trib-exclusiva';
  /** Whose number the payer has. He is a company where a code stands in neither list. */
  pagador: Partial<Record<Documento, readonly string[]>>;
  /** Whatever has no code of its own is described. */
  descritos: readonly string[];
  /** By code: papers name an amount of which only a part belongs here. */
  notas?: Record<string, string>;
}

const aParte = (parte: string) =>
  `Motorista autônomo, e não MEI: aqui vai só a parte isenta, ${parte} do total recebido. Se o informe já a separa, copie-a como está. O resto é tributável: vai em Recebidos de Pessoas Físicas, ou Jurídicas se uma empresa pagou.`;

const GANHO_ISENTO = `Aqui vai só o ganho isento. Se uma parte do ganho é tributável, ${PELO_PROGRAMA}`;

/** By the name of the record. */
export const RENDIMENTOS_POR_CODIGO: Record<string, RendimentoPorCodigo> = {
  rendimentoIsento: {
    topico: 'rendimento-isento',
    pagador: { cpf: ['28'], cpfCnpj: ['04', '11', '14', '16', '26', '99'] },
    descritos: ['26', '99'],
    notas: {
      '05': `Só o ganho isento: bens vendidos fora da bolsa por até R$ 35.000,00 no mês, ou o único imóvel, por até R$ 440.000,00, sem outra venda em cinco anos. Se uma parte é tributável, ${PELO_PROGRAMA}`,
      '06': GANHO_ISENTO,
      '07': GANHO_ISENTO,
      '09': `MEI ou sócio de empresa do Simples: código 13. Lucro do exterior: ${PELO_PROGRAMA}`,
      '10': 'Copie do informe só a linha da parcela isenta, e não a pensão inteira.',
      '13': 'MEI sem contabilidade: só uma parte da receita é isenta (8% em comércio, indústria e fretes, 16% no transporte de passageiros, 32% em outros serviços). O lucro que passar disso é tributável: vai em Recebidos de Pessoas Jurídicas.',
      '15': `O resultado tributável da atividade rural não tem lugar aqui. Se você o teve, ${PELO_PROGRAMA}`,
      '23': aParte('90%'),
      '24': aParte('40%'),
      '28': 'Em "Rendimento de", escolha quem tem direito à pensão: a do filho é do dependente, mesmo que caia na sua conta.',
    },
  },
  rendimentoTribExclusiva: { topico: 'rendimento-trib-exclusiva', pagador: { cpfCnpj: ['12'] }, descritos: ['12'] },
};

export const documentoDoPagador = (codigo: string, { pagador }: RendimentoPorCodigo): Documento =>
  documentoDoCodigo(codigo, pagador) ?? 'cnpj';
