import Decimal from 'decimal.js';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { dinheiroDe, ehParcelaIsenta, mesmaPessoa, somar } from '@services/declaracao/parcela-isenta';
import { lerDinheiro } from '@services/texto/dinheiro';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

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
export function excessoDaParcela(
  { rendimentos = [] }: Declaracao,
  este: Registro,
  { limiteAnualParcelaIsenta, limiteMensalParcelaIsenta }: ValoresExercicio,
): Parcela {
  const outros = rendimentos.filter((outro) => outro.id !== este.id && mesmaPessoa(outro, este));
  const isentos = outros.filter(ehParcelaIsenta);
  const acumulados = outros.filter(({ tipo }) => tipo === 'RendimentoRRA');
  const { valor, decimoTerceiroSalario } = parcelaDe(este);
  const passa = (quanto: Decimal, limite: string, usado: Decimal) =>
    Decimal.max(0, quanto.minus(Decimal.max(0, lerDinheiro(limite).minus(usado))));
  return {
    valor: passa(valor, limiteAnualParcelaIsenta, somar(isentos, 'valor').plus(somar(acumulados, 'parcelaIsenta'))),
    decimoTerceiroSalario: passa(decimoTerceiroSalario, limiteMensalParcelaIsenta, somar(isentos, 'decimoTerceiroSalario')),
  };
}

/** The record has left room under the limit of whose it was, who has a taxed income from the payer of another exempt pension. */
export function cabeDeNovo(declaracao: Declaracao, antes: Registro, limites: ValoresExercicio): boolean {
  const dele = (declaracao.rendimentos ?? []).filter((outro) => outro.id !== antes.id && mesmaPessoa(outro, antes));
  const pagadores = dele.filter(ehParcelaIsenta).map((isento) => isento['cpfCnpjFontePagadora']);
  const tributado = dele.some(
    ({ tipo, ...outro }) => tipo === 'RendimentoPJ' && pagadores.includes(outro['cpfCnpjFontePagadora']),
  );
  return tributado && excessoDaParcela(declaracao, { ...antes, id: '', valor: '0,01' }, limites).valor.isZero();
}
