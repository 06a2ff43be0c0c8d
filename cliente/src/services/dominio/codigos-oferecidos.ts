import { ItemDominio } from './item-dominio';

/** The taxpayer, a dependant, an alimony recipient. */
export type Quem = 'T' | 'D' | 'A';

const PAGOS_NO_EXTERIOR = ['02', '15', '16', '17', '18', '19', '20', '22', '31', '34'];

interface Pagador {
  /** For whom the payment is; left out while that is open. */
  quem?: Quem;
  /** `false`: the taxpayer has said that he has no interests abroad. */
  interesseExterior?: boolean | null;
  /** Code of the record being edited, which keeps it. */
  codigo?: string;
}

/** The items of "tipos-pagamento" that can be chosen. */
export const tiposPagamento = (tabela: readonly ItemDominio[], { quem = '' as Quem, interesseExterior, codigo }: Pagador) =>
  tabela.filter(
    (tipo) =>
      tipo.despesaRealizadaCom?.includes(quem) &&
      (interesseExterior !== false || tipo.codigo === codigo || !PAGOS_NO_EXTERIOR.includes(tipo.codigo)),
  );

/** The items of "tipos-rendimento-isento" that such a person can have. */
export const tiposRendimentoIsento = (tabela: readonly ItemDominio[], quem: Quem) =>
  tabela.filter(({ rendimentoDe }) => rendimentoDe?.includes(quem));
