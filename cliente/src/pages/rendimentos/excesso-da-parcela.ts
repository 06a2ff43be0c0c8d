import Decimal from 'decimal.js';

import { Registro } from '@services/declaracao/declaracao';
import {
  dinheiroDe,
  ehParcelaIsenta,
  LIMITE_ANUAL_PARCELA_ISENTA,
  LIMITE_MENSAL_PARCELA_ISENTA,
  mesmaPessoa,
} from '@services/declaracao/parcela-isenta';

/** A pension of a year and its 13th salary. Each has a limit of its own. */
export interface Parcela {
  valor: Decimal;
  decimoTerceiroSalario: Decimal;
}

export const parcelaDe = (rendimento: Registro): Parcela => ({
  valor: dinheiroDe(rendimento, 'valor'),
  decimoTerceiroSalario: dinheiroDe(rendimento, 'decimoTerceiroSalario'),
});

const somar = (rendimentos: Registro[], campo: string) =>
  rendimentos.reduce((soma, rendimento) => soma.plus(dinheiroDe(rendimento, campo)), new Decimal(0));

/** What passes the limits of the exempt part, with what else is exempt of the same person. */
export function excessoDaParcela(rendimentos: Registro[], este: Registro): Parcela {
  const outros = rendimentos.filter((outro) => outro.id !== este.id && mesmaPessoa(outro, este));
  const isentos = outros.filter(ehParcelaIsenta);
  // At its source the exempt part of accumulated income is taxed with the rest.
  const acumulados = outros.filter(({ tipo, opcaoTributacao }) => tipo === 'RendimentoRRA' && opcaoTributacao === 'A');
  const { valor, decimoTerceiroSalario } = parcelaDe(este);
  const passa = (quanto: Decimal, limite: Decimal, usado: Decimal) =>
    Decimal.max(0, quanto.minus(Decimal.max(0, limite.minus(usado))));
  return {
    valor: passa(valor, LIMITE_ANUAL_PARCELA_ISENTA, somar(isentos, 'valor').plus(somar(acumulados, 'parcelaIsenta'))),
    decimoTerceiroSalario: passa(decimoTerceiroSalario, LIMITE_MENSAL_PARCELA_ISENTA, somar(isentos, 'decimoTerceiroSalario')),
  };
}
