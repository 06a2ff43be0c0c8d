/*
 * Runs processaRendaVariavel on one mixed list and checks which months remain, in which order and
 * for whom.
 */
import { processaRendaVariavel } from './renda-variavel-mensal';

/**
 * With idTerceiro the record belongs to a family member, without it to the holder. Day-trade is
 * never set, so it must come out as '0,00'.
 */
const acoes = (mes: string, ganhoPerdaComumAcoes?: string, idTerceiro?: string) => ({
  mes,
  tipoOcorrencia: 'ComumDayTrade' as const,
  rendaVariavelDe: idTerceiro ? 'D' : 'T',
  idTerceiro,
  ganhoPerdaComumAcoes,
});

it('shows each month in which somebody gained or lost, also when only one kind of result was typed', () => {
  const fundo = { mes: 'ABR', tipoOcorrencia: 'Imobiliario' as const, rendaVariavelDe: 'T', ganhoPerdaImobiliario: '-5,00' };
  const terceiros = [
    { id: 'a', nome: 'Ana' },
    { id: 'b', nome: 'Bia' },
  ];
  // The second MAR must lose to the first, and MAI must vanish for its '0,00'. In FEV Bia comes
  // before Ana, yet the result follows the order of terceiros.
  const rendaVariavel = [
    fundo,
    acoes('MAR', '100,00'),
    acoes('MAR', '999,00'),
    acoes('MAI', '0,00'),
    acoes('JUN', '6,00', 'a'),
    acoes('FEV', '2,00', 'b'),
    acoes('FEV', '1,00', 'a'),
  ];
  const { rendaVariavelTitular, rendaVariavelDependente } = processaRendaVariavel({ rendaVariavel, terceiros });
  const nada = { ganhoPerdaDayTradeAcoes: '0,00', ganhoPerdaImobiliario: '0,00' };
  // toEqual overlooks the undefined nome that the holder's months carry; toStrictEqual would fail
  // on it.
  expect(rendaVariavelTitular).toEqual([
    { mes: 'MAR', ganhoPerdaComumAcoes: '100,00', ...nada },
    { mes: 'ABR', ganhoPerdaComumAcoes: '0,00', ...nada, ganhoPerdaImobiliario: '-5,00' },
  ]);
  expect(rendaVariavelDependente.map(({ mes, nome }) => `${mes} ${nome}`)).toEqual(['FEV Ana', 'FEV Bia', 'JUN Ana']);
  expect(processaRendaVariavel({})).toEqual({ rendaVariavelTitular: [], rendaVariavelDependente: [] });
});
