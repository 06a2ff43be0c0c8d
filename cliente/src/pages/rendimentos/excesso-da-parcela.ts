import Decimal from 'decimal.js';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { dinheiroDe, ehParcelaIsenta, mesmaPessoa, somar } from '@services/declaracao/parcela-isenta';
import { valoresDo } from '@services/declaracao/valores-exercicio';

/** A pension of a year and its 13th salary. Each has a limit of its own. */
export interface Parcela {
  valor: Decimal;
  decimoTerceiroSalario: Decimal;
}

export const parcelaDe = (rendimento: Registro): Parcela => ({
  valor: dinheiroDe(rendimento, 'valor'),
  decimoTerceiroSalario: dinheiroDe(rendimento, 'decimoTerceiroSalario'),
});

/** What passes the limits of the exempt part, with what else is exempt of the same person. */
export function excessoDaParcela({ exercicio, rendimentos = [] }: Declaracao, este: Registro): Parcela {
  const { parcelaIsentaAnual, parcelaIsentaMensal } = valoresDo(exercicio);
  const outros = rendimentos.filter((outro) => outro.id !== este.id && mesmaPessoa(outro, este));
  const isentos = outros.filter(ehParcelaIsenta);
  const acumulados = outros.filter(({ tipo }) => tipo === 'RendimentoRRA');
  const { valor, decimoTerceiroSalario } = parcelaDe(este);
  const passa = (quanto: Decimal, limite: string, usado: Decimal) =>
    Decimal.max(0, quanto.minus(Decimal.max(0, new Decimal(limite).minus(usado))));
  return {
    valor: passa(valor, parcelaIsentaAnual, somar(isentos, 'valor').plus(somar(acumulados, 'parcelaIsenta'))),
    decimoTerceiroSalario: passa(decimoTerceiroSalario, parcelaIsentaMensal, somar(isentos, 'decimoTerceiroSalario')),
  };
}
