import Decimal from 'decimal.js';

import { Declaracao, Pagamento } from '@services/declaracao/declaracao';
import { feitaNaDeclaracao } from '@services/declaracao/doacoes';
import { formatarDinheiro, lerDinheiro, somarDinheiro } from '@services/texto/dinheiro';

/** Of the tax due, for the funds of one statute. */
const PARTE_DO_ESTATUTO = 0.03;

const doado = (doacoes: Pagamento[]) => somarDinheiro(doacoes.map(({ valorPago }) => valorPago as string | undefined));

/** What is left for donations made in the declaration, besides what the given record has been saved with. */
export function restante({ pagamentos = [], resumo }: Declaracao, id?: string): Decimal {
  const outras = pagamentos.filter((item) => feitaNaDeclaracao(item) && (!id || item.id !== id));
  return lerDinheiro(resumo?.completa?.deducoes?.valorTotalDisponivelECA).minus(doado(outras));
}

/** What can still be given in all, once the amount in the form is counted; and the most that this record can give to its statute. */
export function disponivel(declaracao: Declaracao, { id, tipo, valorPago }: Pagamento): Record<'total' | 'doEstatuto', string> {
  const livre = restante(declaracao, id);
  const total = livre.minus(lerDinheiro(valorPago as string));
  const { pagamentos = [], resumo } = declaracao;
  const impostoDevido = lerDinheiro(resumo?.completa?.calculoImposto?.impostoDevido?.impostoDevido);
  const outras = pagamentos.filter((item) => item.tipo === tipo && (!id || item.id !== id));
  const doEstatuto = impostoDevido.times(PARTE_DO_ESTATUTO).minus(doado(outras));
  return {
    total: emCentavos(total.isNegative() && declaracao.exercicio >= 2020 ? restante(declaracao) : total),
    doEstatuto: emCentavos(Decimal.min(doEstatuto, livre)),
  };
}

const emCentavos = (valor: Decimal) => formatarDinheiro(Decimal.max(valor, 0).toDecimalPlaces(2, Decimal.ROUND_DOWN));
