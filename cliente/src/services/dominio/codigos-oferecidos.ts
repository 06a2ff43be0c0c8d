import { CODIGOS_DO_SISTEMA } from '@services/validacao/registros-do-sistema';

import { ItemDominio, Quem } from './item-dominio';
import { TabelaDominio } from './tabelas-dominio';

/** What decides, besides the code itself, whether it can be chosen. */
export interface EscolhaCodigo {
  /** For whom; left out while that is open. */
  quem?: Quem;
  /** `false`: the taxpayer has said that he has no interests abroad. */
  interesseExterior?: boolean | null;
  /** Code of the record being edited, which keeps it. */
  codigo?: unknown;
  /** A condition of the page's own. */
  filtro?: (item: ItemDominio) => boolean;
}

export const PAGOS_NO_EXTERIOR = ['02', '15', '16', '17', '18', '19', '20', '22', '31', '34'];

const NO_EXTERIOR: Partial<Record<TabelaDominio, readonly string[]>> = {
  'tipos-pagamento': PAGOS_NO_EXTERIOR,
  'tipos-dividas-onus': ['15'],
};

const DO_SISTEMA: Partial<Record<TabelaDominio, readonly unknown[]>> = {
  'tipos-rendimento-isento': CODIGOS_DO_SISTEMA['RendimentoIsento'],
  'tipos-rendimento-trib-exclusiva': CODIGOS_DO_SISTEMA['RendimentoTribExclusiva'],
};

/** The items of a domain table that can be chosen, in the table's order. */
export function codigosOferecidos<T extends ItemDominio>(
  tabela: TabelaDominio,
  itens: readonly T[],
  { quem, interesseExterior, codigo, filtro }: EscolhaCodigo = {},
): T[] {
  const fora = [DO_SISTEMA, interesseExterior === false ? NO_EXTERIOR : {}].flatMap((codigos) => codigos[tabela] ?? []);
  return itens.filter((item) => {
    const pessoas = tabela === 'tipos-pagamento' ? (item.despesaRealizadaCom ?? []) : item.rendimentoDe;
    const serve = !fora.includes(item.codigo) && (!quem || !pessoas || pessoas.includes(quem)) && (filtro?.(item) ?? true);
    return serve || item.codigo === codigo;
  });
}
