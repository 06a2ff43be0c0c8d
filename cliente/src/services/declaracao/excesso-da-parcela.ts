import Decimal from 'decimal.js';

import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

import { Declaracao, Registro } from './declaracao';
import { dinheiroDe, doLimiteAnual, ehParcelaIsenta, mesmaPessoa, somar } from './parcela-isenta';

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
  const { valor, decimoTerceiroSalario } = parcelaDe(este);
  const passa = (quanto: Decimal, limite: string, usado: Decimal) =>
    Decimal.max(0, quanto.minus(Decimal.max(0, lerDinheiro(limite).minus(usado))));
  const doAno = outros.reduce((soma, outro) => soma.plus(doLimiteAnual(outro)), new Decimal(0));
  return {
    valor: passa(valor, limiteAnualParcelaIsenta, doAno),
    decimoTerceiroSalario: passa(decimoTerceiroSalario, limiteMensalParcelaIsenta, somar(isentos, 'decimoTerceiroSalario')),
  };
}

/** One centavo more of it would pass its limit. */
export function noLimite(declaracao: Declaracao, este: Registro, nome: keyof Parcela, limites: ValoresExercicio): boolean {
  const valor = dinheiroDe(este, nome);
  const maisUmCentavo = { ...este, [nome]: formatarDinheiro(valor.plus('0.01')) };
  return valor.gt(0) && excessoDaParcela(declaracao, maisUmCentavo, limites)[nome].gt(0);
}

/** `onde` there may be a part that was taxed because a limit was used up then. */
export const conferirExcedente = (onde: string): string =>
  `Confira ${onde}. Se você pôs ali o que passou da parcela isenta, isso pode estar isento agora, ou contado duas vezes: corrija-o ou exclua-o lá, e informe como isento o que couber no limite. O que o informe traz como tributável fica.`;

export const CONFERIR_EXCEDENTE = conferirExcedente('os rendimentos recebidos de pessoas jurídicas, também os acumulados');

/** They take in what passes the limit. */
const TRIBUTADOS: unknown[] = ['RendimentoPJ', 'RendimentoRRA'];

/**
 * The record filled a limit of its person, before it was changed or deleted: another income may have been taxed because of it, of this
 * payer or of another one, and looks like any salary since.
 */
export function encheuLimite(declaracao: Declaracao, antes: Registro, limites: ValoresExercicio): boolean {
  const tributado = declaracao.rendimentos?.some(
    (outro) => TRIBUTADOS.includes(outro.tipo) && outro.id !== antes.id && mesmaPessoa(outro, antes),
  );
  const parcela = {
    ...antes,
    valor: formatarDinheiro(doLimiteAnual(antes)),
    ...(!ehParcelaIsenta(antes) && { decimoTerceiroSalario: '' }),
  };
  const encheu = (['valor', 'decimoTerceiroSalario'] as const).some((nome) => noLimite(declaracao, parcela, nome, limites));
  return (tributado === true && encheu) || encheuMes(declaracao, antes, limites);
}

/** Accumulated incomes of one month share a limit of their own. */
export function encheuMes(
  { rendimentos = [] }: Declaracao,
  antes: Registro,
  { limiteMensalParcelaIsenta }: ValoresExercicio,
): boolean {
  const doMes = rendimentos.filter(
    (outro) =>
      outro.id !== antes.id &&
      mesmaPessoa(outro, antes) &&
      ['tipo', 'mes', 'opcaoTributacao'].every((campo) => outro[campo] === antes[campo]),
  );
  return (
    antes.tipo === 'RendimentoRRA' &&
    doLimiteAnual(antes).gt(0) &&
    doMes.length > 0 &&
    somar([antes, ...doMes], 'parcelaIsenta').gte(lerDinheiro(limiteMensalParcelaIsenta))
  );
}
