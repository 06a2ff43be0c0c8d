import { chaveGrupoCodigo } from '@services/declaracao/bens';
import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';
import { ItemDominio } from '@services/dominio/item-dominio';
import { TIPO_CONTA_CORRENTE, TIPO_CONTA_POUPANCA } from '@services/informacoes-bancarias/conta-bancaria';
import { lerDinheiro } from '@services/texto/dinheiro';

export interface ContaDosBens {
  /** The dependant whose account it is; nothing for the taxpayer's own. */
  de?: string;
  dados: InformacoesBancarias;
  descricao: string;
  /** At the end of the calendar year, as "1.234,56". */
  saldo: string;
}

/** Accounts by the codes that they had up to 2021 and by those of today, with what each says about its kind. */
const TIPOS: Record<string, string | undefined> = {
  '0041': TIPO_CONTA_POUPANCA,
  '0061': TIPO_CONTA_CORRENTE,
  '0401': TIPO_CONTA_POUPANCA,
  // A current or a payment account.
  '0601': '',
};

/** An asset holds so many figures of an account: one that fills them may go on. */
const CONTA_CHEIA = 13;

/** The accounts at these banks, as they are declared among the assets. */
export function contasDosBens({ bens = [] }: Declaracao, bancos: readonly ItemDominio[]): ContaDosBens[] {
  return bens.flatMap((bem) => {
    const { idTerceiro, dadosComplementares, situacaoAnoCalendario } = bem;
    const tipoConta = TIPOS[chaveGrupoCodigo(bem)];
    const {
      banco,
      agencia = '',
      conta = '',
      dvConta = '',
      tipoContaCaixa = '',
      operacao = '',
    } = (dadosComplementares ?? {}) as InformacoesBancarias;
    const nome = bancos.find(({ codigo }) => codigo === banco)?.descricao;
    const poupanca = tipoConta === TIPO_CONTA_POUPANCA;
    return tipoConta !== undefined && nome && conta && conta.length < CONTA_CHEIA
      ? {
          de: idTerceiro || undefined,
          dados: { tipoConta, banco, agencia, conta, dvConta, tipoContaCaixa, operacao },
          descricao: `AG:${agencia} ${poupanca ? 'Poupança' : 'C/C'}:${conta}-${dvConta} (${banco} - ${nome})`,
          saldo: String(situacaoAnoCalendario ?? ''),
        }
      : [];
  });
}

/** Of equal balances the first. One that ended the year with nothing may be closed, as may one of which nobody has said yet how it ended. */
export const contaDeMaiorSaldo = (contas: readonly ContaDosBens[]): ContaDosBens | undefined =>
  contas
    .filter(({ saldo }) => lerDinheiro(saldo).gt(0))
    .reduce<ContaDosBens | undefined>(
      (maior, conta) => (maior && lerDinheiro(conta.saldo).lte(lerDinheiro(maior.saldo)) ? maior : conta),
      undefined,
    );
