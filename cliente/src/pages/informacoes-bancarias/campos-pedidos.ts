import { InformacoesBancarias, TipoResultadoImposto } from '@services/declaracao/declaracao';
import {
  BANCO_CAIXA,
  TIPO_CONTA_CAIXA_ANTIGA,
  TIPO_CONTA_PAGAMENTO,
  TIPO_CONTA_PIX,
} from '@services/informacoes-bancarias/conta-bancaria';

/** What decides, beside the answers, which fields count. */
interface Situacao {
  resultado: TipoResultadoImposto;
  /** Since 2021 accounts of the Caixa have a kind; before, all of them have an operation code. */
  comTipoContaCaixa: boolean;
}

export type CampoBancario =
  | 'quotas'
  | 'debitoAutomatico'
  | 'debitoAutomaticoQuotaUnicaOuPrimeiraQuota'
  | 'tipoConta'
  | 'banco'
  | 'agencia'
  | 'tipoContaCaixa'
  | 'operacao'
  | 'conta'
  | 'dvConta';

export const DA_CONTA: CampoBancario[] = ['tipoConta', 'banco', 'agencia', 'tipoContaCaixa', 'operacao', 'conta', 'dvConta'];

/** The fields that are asked: those show, and only those are sent. So money goes where the taxpayer sees it go. */
export function camposPedidos(dados: InformacoesBancarias, situacao: Situacao): CampoBancario[] {
  const { resultado, comTipoContaCaixa } = situacao;
  const pagar = resultado === 'IAP';
  const restituir = resultado === 'IAR';
  const debito = pagar && dados.debitoAutomatico === true;
  const emConta = debito || (restituir && dados.tipoConta !== TIPO_CONTA_PIX);
  const contaPagamento = restituir && dados.tipoConta === TIPO_CONTA_PAGAMENTO;
  const caixa = emConta && dados.banco === BANCO_CAIXA && !contaPagamento;
  const pedidos: Record<CampoBancario, boolean> = {
    quotas: pagar,
    debitoAutomatico: pagar,
    debitoAutomaticoQuotaUnicaOuPrimeiraQuota: debito,
    tipoConta: restituir,
    banco: emConta,
    agencia: emConta,
    tipoContaCaixa: caixa && comTipoContaCaixa,
    operacao: caixa && (!comTipoContaCaixa || dados.tipoContaCaixa === TIPO_CONTA_CAIXA_ANTIGA),
    conta: emConta,
    dvConta: emConta,
  };
  return (Object.keys(pedidos) as CampoBancario[]).filter((campo) => pedidos[campo]);
}
