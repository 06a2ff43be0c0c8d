/*
 * Works out the monthly tax on variable income. `calcularRendaVariavel` walks the records in
 * calendar order and hands `calcularMes` the computed record that came before in the same chain,
 * from which losses and unused withheld tax are taken over. The exported sums read figures already
 * stored in a record, so they are meaningful just for records that have been through that
 * calculation.
 */
import { Decimal } from 'decimal.js';

import { Registro } from '../declaracao/declaracao';
import { arredondar, escreverTodos, ler, menor, naoNegativo, somar } from './dinheiro';
import { ALIQUOTA_COMUM, ALIQUOTA_DAY_TRADE, ALIQUOTA_IMOBILIARIO } from './tabelas';

/**
 * The position is the sort key, so the order matters.
 */
export const MESES = ['JAN', 'FEV', 'MAR', 'ABR', 'MAI', 'JUN', 'JUL', 'AGO', 'SET', 'OUT', 'NOV', 'DEZ'];

/** The three kinds of operation, each with the names that its fields have. */
const COMUM = {
  resultado: 'ganhoPerdaComumAcoes',
  anterior: 'resultadoNegativoMesAnteriorComum',
  base: 'baseCalculoComuns',
  compensar: 'prejuizoCompensarComuns',
  devido: 'impostoDevidoComuns',
  aliquota: ALIQUOTA_COMUM,
};
/**
 * Shares its records with `COMUM` but no field: a common loss does not lower a day trade gain, nor
 * the reverse.
 */
const DAY_TRADE = {
  resultado: 'ganhoPerdaDayTradeAcoes',
  anterior: 'resultadoNegativoMesAnteriorDayTrade',
  base: 'baseCalculoDayTrade',
  compensar: 'prejuizoCompensarDayTrade',
  devido: 'impostoDevidoDayTrade',
  aliquota: ALIQUOTA_DAY_TRADE,
};
const IMOBILIARIO = {
  resultado: 'ganhoPerdaImobiliario',
  anterior: 'resultadoNegativoMesAnteriorImobiliario',
  base: 'baseCalculoImobiliario',
  compensar: 'prejuizoCompensarImobiliario',
  devido: 'impostoDevidoImobiliario',
  aliquota: ALIQUOTA_IMOBILIARIO,
};

/** Operations and withheld taxes of each `tipoOcorrencia`; withheld taxes are offset in this order. */
const OCORRENCIAS: Record<string, { operacoes: (typeof COMUM)[]; retidos: string[] }> = {
  ComumDayTrade: { operacoes: [COMUM, DAY_TRADE], retidos: ['impostoRetidoDayTrade', 'impostoRetidoLei'] },
  Imobiliario: { operacoes: [IMOBILIARIO], retidos: ['impostoRetidoImobiliario'] },
};

/**
 * Stripped from each incoming record, whatever its kind, so that no stale or typed result
 * survives, even after `tipoOcorrencia` has changed. The `anterior` fields are not here because
 * January's are input. A new computed field must be added.
 */
const CALCULADOS = new Set([
  ...[COMUM, DAY_TRADE, IMOBILIARIO].flatMap(({ base, compensar, devido }) => [base, compensar, devido]),
  ...Object.values(OCORRENCIAS).flatMap(({ retidos }) =>
    retidos.flatMap((nome) => [`${nome}MesesAnteriores`, `${nome}Compensar`]),
  ),
  'totalImpostoDevido',
  'impostoPagar',
]);

/** Loss of earlier months that a gain of this month used up, over the operations of the record. */
export const prejuizoCompensado = (registro: Registro) =>
  somar(
    operacoesDe(registro).map(({ resultado, anterior }) => naoNegativo(menor(ler(registro[resultado]), ler(registro[anterior])))),
  );

/** What is left of the month's gains after their own tax. */
export const ganhoLiquido = (registro: Registro) =>
  somar(operacoesDe(registro).map(({ base, devido }) => ler(registro[base]).minus(ler(registro[devido]))));

/**
 * Adds up the tax of each operation instead of reading `totalImpostoDevido`, which real estate
 * records do not have.
 */
export const impostoDevidoNoMes = (registro: Registro) => somar(operacoesDe(registro).map(({ devido }) => ler(registro[devido])));

/**
 * An unknown `tipoOcorrencia` gives an empty list, so such a record passes through without
 * operations instead of throwing.
 */
const operacoesDe = (registro: Registro) => OCORRENCIAS[String(registro['tipoOcorrencia'])]?.operacoes ?? [];

/**
 * `anterior` must be the computed record before this one in its chain, or undefined at the start,
 * when nothing is carried in except the losses typed in January.
 */
function calcularMes(registro: Registro, anterior: Registro | undefined): Registro {
  const figuras: Record<string, Decimal> = {};
  for (const operacao of operacoesDe(registro)) {
    const resultado = ler(registro[operacao.resultado]);
    // Only January's losses are typed; later ones come from the month before.
    const perdas = naoNegativo(ler(registro['mes'] === 'JAN' ? registro[operacao.anterior] : anterior?.[operacao.compensar]));
    // With 10.000,00 of losses and a gain of 60.000,00 the base is 50.000,00 and nothing is left
    // to carry. A loss of 10.000,00 with none before gives a base of zero and carries 0 −
    // (−10.000,00) = 10.000,00.
    const base = naoNegativo(resultado.minus(perdas));
    figuras[operacao.anterior] = perdas;
    figuras[operacao.base] = base;
    figuras[operacao.compensar] = naoNegativo(perdas.minus(resultado));
    figuras[operacao.devido] = arredondar(base.times(operacao.aliquota));
  }
  const totalImpostoDevido = somar(operacoesDe(registro).map(({ devido }) => figuras[devido]));
  let impostoPagar = totalImpostoDevido;
  // Each withheld tax takes what the one before it left. With 6,00 due, 5,00 withheld on day trade
  // and 3,00 by law, the first is used whole, the second gives 1,00 and carries 2,00.
  for (const nome of OCORRENCIAS[String(registro['tipoOcorrencia'])]?.retidos ?? []) {
    const anteriores = ler(anterior?.[`${nome}Compensar`]);
    const disponivel = anteriores.plus(naoNegativo(ler(registro[`${nome}Mes`])));
    // Never more than the tax still open, so `impostoPagar` cannot fall below zero.
    const usado = menor(disponivel, impostoPagar);
    figuras[`${nome}MesesAnteriores`] = anteriores;
    figuras[`${nome}Compensar`] = disponivel.minus(usado);
    impostoPagar = impostoPagar.minus(usado);
  }
  if (registro['tipoOcorrencia'] === 'ComumDayTrade') {
    figuras['totalImpostoDevido'] = totalImpostoDevido;
  }
  // Input is kept first and the fresh figures are laid over it, which also replaces the `anterior`
  // fields of the month.
  const informados = Object.fromEntries(Object.entries(registro).filter(([nome]) => !CALCULADOS.has(nome)));
  return { ...informados, ...escreverTodos({ ...figuras, impostoPagar }) };
}

/** Losses and withheld taxes run from month to month, one chain for each person and kind of operation. */
export function calcularRendaVariavel(registros: Registro[]): Registro[] {
  const mes = (indice: number) => MESES.indexOf(String(registros[indice]['mes']));
  // Sorts positions, not records, so each result can go back to its own place. Records of the same
  // month keep their given order; an unknown month has index −1 and comes first.
  const emOrdem = registros.map((_, indice) => indice).sort((a, b) => mes(a) - mes(b));
  const ultimos = new Map<string, Registro>();
  const calculados = [...registros];
  for (const indice of emOrdem) {
    const registro = registros[indice];
    // A month without a record does not break the chain: March then takes over from January.
    const cadeia = [registro['rendaVariavelDe'], registro['idTerceiro'], registro['tipoOcorrencia']].join('|');
    calculados[indice] = calcularMes(registro, ultimos.get(cadeia));
    // The computed record is stored, not the typed one, because the next month reads its
    // `Compensar` fields.
    ultimos.set(cadeia, calculados[indice]);
  }
  return calculados;
}
