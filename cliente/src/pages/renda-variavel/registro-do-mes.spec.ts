/*
 * Checks what a month takes over from earlier ones, when a record counts as filled in, and which
 * records no month can show. The first two tests share one declaration with gaps between its
 * months, and the first holds the form's starting amounts against the summary tables, so that the
 * two can't drift apart.
 */
import { Declaracao } from '@services/declaracao/declaracao';

import { semLugar, temValores, valoresNovos } from './registro-do-mes';
import { tabelasDoMes } from './tabelas-resumo';

/**
 * `valores` is spread last, so a test can replace the kind or the owner, or take the kind away
 * with undefined.
 */
const acoes = (mes: string, valores: object) => ({
  mes,
  tipoOcorrencia: 'ComumDayTrade' as const,
  rendaVariavelDe: 'T',
  ...valores,
});
const titular = { nome: 'Ana', cpf: '' };
/**
 * April stands before February, so the last loss has to be found by the calendar and not by its
 * place in the list. The two June records differ by dependant: 7,00 for `d` and 8,00 for `e`.
 */
const declaracao = {
  rendaVariavel: [
    acoes('ABR', { prejuizoCompensarComuns: '40,00', impostoRetidoLeiCompensar: '0,30', impostoRetidoLeiMes: '0,30' }),
    acoes('FEV', { ganhoPerdaComumAcoes: '-90,00', prejuizoCompensarComuns: '90,00' }),
    ...['d', 'e'].map((idTerceiro, indice) =>
      acoes('JUN', { rendaVariavelDe: 'D', idTerceiro, prejuizoCompensarComuns: `${indice + 7},00` }),
    ),
  ],
} as Partial<Declaracao> as Declaracao;

// January has nothing before it; March finds February; December passes over the empty months back
// to April; Eva gets her own June and not that of `d`.
it.each([
  ['JAN', titular, '0,00'],
  ['MAR', titular, '90,00'],
  ['DEZ', titular, '40,00'],
  ['DEZ', { nome: 'Eva', cpf: '', id: 'e' }, '8,00'],
])('carries to %s the last loss of %o', (mes, pessoa, perda) => {
  const lugar = [declaracao, pessoa, mes, 'ComumDayTrade'] as const;
  expect(valoresNovos(...lugar)).toMatchObject({ resultadoNegativoMesAnteriorComum: perda, ganhoPerdaComumAcoes: '0,00' });
  const [[{ linhas }]] = tabelasDoMes(...lugar);
  const ler = (rotulo: string) => linhas.find((linha) => linha.rotulo === rotulo)?.valor;
  // A month without operations hands the loss on unchanged: for March 0,00, then 90,00 and again
  // 90,00.
  expect(['Resultado líquido', 'Prejuízos anteriores', 'Prejuizo a compensar'].map(ler)).toEqual(['0,00', perda, perda]);
});

it('carries withheld tax as well, and nothing to another kind of operation', () => {
  const valores = (ocorrencia: 'ComumDayTrade' | 'Imobiliario') =>
    tabelasDoMes(declaracao, titular, 'DEZ', ocorrencia)
      .flat()
      .flatMap(({ linhas }) => linhas.map(({ valor }) => valor))
      .filter((valor) => !valor.startsWith('0,00'));
  // Each amount shows twice, once as brought in and once as handed on.
  expect(valores('ComumDayTrade')).toEqual(['40,00', '40,00', '0,30', '0,30']);
  expect(valores('Imobiliario')).toEqual([]);
});

// The same carried loss counts in January, where it is typed, and not in April, where it comes
// from the month before.
it.each([
  [undefined, false],
  [acoes('ABR', { ganhoPerdaComumAcoes: '0,00' }), false],
  [acoes('ABR', { resultadoNegativoMesAnteriorComum: '90,00' }), false],
  [acoes('JAN', { resultadoNegativoMesAnteriorComum: '90,00' }), true],
  [acoes('ABR', { impostoPago: '5,00' }), true],
])('tells whether a month was filled in: %j', (registro, preenchido) => {
  expect(temValores(registro)).toBe(preenchido);
});

it('finds what no month shows: a second record of a month, one without month or kind, and one of somebody who has gone', () => {
  const mostrados = [
    acoes('FEV', {}),
    acoes('FEV', { tipoOcorrencia: 'Imobiliario' }),
    acoes('FEV', { rendaVariavelDe: 'D', idTerceiro: 'd' }),
  ];
  // In this order: a repeat of the first February record, a month that doesn't exist, a missing
  // kind, and a dependant who is not in `terceiros`.
  const perdidos = [
    acoes('FEV', { ganhoPerdaComumAcoes: '5,00' }),
    acoes('13', {}),
    acoes('MAR', { tipoOcorrencia: undefined }),
    acoes('MAR', { rendaVariavelDe: 'D', idTerceiro: 'e' }),
  ];
  const terceiros = [{ id: 'd', tipo: 'Dependente' }];
  // `semLugar` compares by identity, so of two records with the same key the first keeps the place
  // and the second is reported.
  expect(semLugar({ terceiros, rendaVariavel: [...mostrados, ...perdidos] } as Partial<Declaracao> as Declaracao)).toEqual(
    perdidos,
  );
});
