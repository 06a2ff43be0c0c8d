import { Bem, Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';
import { ItemDominio } from '@services/dominio/item-dominio';
import { lerDinheiro } from '@services/texto/dinheiro';

export interface ContaDosBens {
  dados: InformacoesBancarias;
  descricao: string;
  /** At the end of the calendar year, as "1.234,56". */
  saldo: string;
}

/** Savings and current accounts, under the codes that they had up to 2021 and under those of today. */
const CONTAS = ['0041', '0061', '0401', '0601'];

const ehConta = ({ idTerceiro, chaveGrupoCodigo, codigo }: Bem) =>
  !idTerceiro && CONTAS.includes(String(chaveGrupoCodigo ?? `00${codigo}`));

/** The taxpayer's own accounts at these banks, as he has declared them among his assets. */
export function contasDosBens({ bens = [] }: Declaracao, bancos: readonly ItemDominio[]): ContaDosBens[] {
  return bens.filter(ehConta).flatMap(({ dadosComplementares, situacaoAnoCalendario }) => {
    const {
      banco,
      agencia = '',
      conta = '',
      dvConta = '',
      tipoContaCaixa = '',
      operacao = '',
    } = (dadosComplementares ?? {}) as InformacoesBancarias;
    const nome = bancos.find(({ codigo }) => codigo === banco)?.descricao;
    return nome && conta
      ? {
          dados: { banco, agencia, conta, dvConta, tipoContaCaixa, operacao },
          descricao: `AG:${agencia} C/C:${conta}-${dvConta} (${banco} - ${nome})`,
          saldo: String(situacaoAnoCalendario ?? ''),
        }
      : [];
  });
}

/** Of equal balances the first. */
export const contaDeMaiorSaldo = (contas: readonly ContaDosBens[]): ContaDosBens | undefined =>
  contas.reduce<ContaDosBens | undefined>(
    (maior, conta) => (maior && lerDinheiro(conta.saldo).lte(lerDinheiro(maior.saldo)) ? maior : conta),
    undefined,
  );
