import { Decimal } from 'decimal.js';

import { paraDecimal } from '../../common-functions';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import type { Contexto, Palavra } from '../../tipos';
import { seInformado } from '../se-informado';
import { type Estatuto, outras } from './somas';

export interface LimitesDoacao {
  /** What the summary leaves for the donations to all these funds. */
  limite: Referencia;
  tipoDoacao: Estatuto;
  /** From 2020 on each statute has a share of the tax due. */
  impostoDevido?: Referencia;
  parte?: string;
}

const TEXTOS: Record<Estatuto, string> = {
  DoacaoECA: 'O Valor disponível para doação ao ECA não pode ultrapassar o valor de R$ ',
  DoacaoIdoso: 'O Valor disponível para doação ao estatuto do idoso não pode ultrapassar o valor de R$ ',
};

/** Below, no amount of this donation would do. */
const MENOR_DOACAO = 10;
const OUTRA_PRIMEIRO = '. Confira o valor de todas as doações: juntas, elas passam do limite. Se estiver certo, exclua uma.';
const NENHUMA =
  '. Como a menor doação é de R$ 10,00, esta não é possível. Confira as doações feitas no ano e as deduções: se estiverem certas, exclua-a.';

const emReais = new Intl.NumberFormat('pt-BR', { maximumFractionDigits: 2 });

/** What each limit leaves for the donation under check beside the others; nothing where the summary doesn't know the limit. */
function restos({ limite, tipoDoacao, impostoDevido, parte }: LimitesDoacao, contexto: Contexto) {
  const total = resolveDataPath(limite, contexto).result;
  const imposto = impostoDevido ? paraDecimal(resolveDataPath(impostoDevido, contexto).result) : new Decimal(0);
  return {
    total: total ? paraDecimal(total).minus(outras(['DoacaoECA', 'DoacaoIdoso'], contexto)) : undefined,
    estatuto: imposto.greaterThan(0) ? imposto.times(paraDecimal(parte)).minus(outras([tipoDoacao], contexto)) : undefined,
  };
}

/** A donation stays within one of the limits. The text tells the most that this donation can be, by whichever limit is the lower. */
export const dentroDoLimite =
  (qual: 'total' | 'estatuto', palavra: (tipo: Estatuto) => string): Palavra =>
  (limites: LimitesDoacao) =>
    seInformado((valor, contexto) => {
      const todos = restos(limites, contexto);
      const resto = todos[qual];
      if (!resto || paraDecimal(valor).lessThanOrEqualTo(resto)) {
        return true;
      }
      const menor = Decimal.min(todos.total ?? resto, todos.estatuto ?? resto);
      const maximo = Decimal.max(0, menor).toDecimalPlaces(2, Decimal.ROUND_DOWN);
      const { tipoDoacao } = limites;
      const saida = outras(['DoacaoECA', 'DoacaoIdoso'], contexto).isZero() ? NENHUMA : OUTRA_PRIMEIRO;
      return [
        {
          keyword: palavra(tipoDoacao),
          usarMensagemValidacao: true,
          message: TEXTOS[tipoDoacao] + emReais.format(maximo.toNumber()) + (menor.lessThan(MENOR_DOACAO) ? saida : ''),
        },
      ];
    });
