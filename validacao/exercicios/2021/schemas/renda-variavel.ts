/*
 * Defines the monthly record of variable income and registers one schema object under two keys, so
 * a change reaches both. The owner's fields are borrowed from the 2018 payer schema, and
 * `idTerceiro` is required once `rendaVariavelDe` is 'D'. Month, owner and kind of operation are
 * required; the amounts are not, computed ones included, so a record can be checked before its
 * totals exist.
 */
import { mes, moeda, oculto, registro, texto } from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { beneficiario } from '../../2018/schemas/fonte-pagadora';

/**
 * For results that can be a loss. It differs from `moeda` in `ui` alone, and the spread replaces
 * that object whole instead of merging it.
 */
const comSinal: Esquema = { ...moeda, ui: { mask: 'currency:showSignal' } };

/**
 * Gives several fields the same schema: `campos(moeda, 'a', 'b')` yields `{ a: moeda, b: moeda }`.
 * The fields share one object, so a change made to it in place would reach them all. The order of
 * the names becomes the order of the fields in the record.
 */
const campos = (esquema: Esquema, ...nomes: string[]) => Object.fromEntries(nomes.map((nome) => [nome, esquema]));

/** One month's operations of one person, with shares or with real-estate funds. The second half is computed by the back end. */
const rendaVariavelMes = registro(
  {
    id: texto(),
    tipo: { type: 'string', const: 'RendaVariavel' },
    mes,
    rendaVariavelDe: beneficiario['rendimentoDe'],
    idTerceiro: beneficiario['idTerceiro'],
    tipoOcorrencia: { type: 'string', enum: ['ComumDayTrade', 'Imobiliario'] },
    ...campos(comSinal, 'ganhoPerdaComumAcoes', 'ganhoPerdaDayTradeAcoes', 'ganhoPerdaImobiliario'),
    ...campos(
      moeda,
      'resultadoNegativoMesAnteriorComum',
      'resultadoNegativoMesAnteriorDayTrade',
      'resultadoNegativoMesAnteriorImobiliario',
      'impostoRetidoDayTradeMes',
      'impostoRetidoLeiMes',
      'impostoRetidoImobiliarioMes',
      'impostoPago',
    ),
    aliquotaImposto15: texto(),
    aliquotaImposto20: texto(),
    ...campos(
      moeda,
      'baseCalculoComuns',
      'baseCalculoDayTrade',
      'baseCalculoImobiliario',
      'prejuizoCompensarComuns',
      'prejuizoCompensarDayTrade',
      'prejuizoCompensarImobiliario',
      'impostoDevidoComuns',
      'impostoDevidoDayTrade',
      'impostoDevidoImobiliario',
      'totalImpostoDevido',
      'impostoRetidoDayTradeMesesAnteriores',
      'impostoRetidoDayTradeCompensar',
      'impostoRetidoLeiMesesAnteriores',
      'impostoRetidoLeiCompensar',
      'impostoRetidoImobiliarioMesesAnteriores',
      'impostoRetidoImobiliarioCompensar',
      'impostoPagar',
    ),
    dataAtualizacao: oculto(texto()),
  },
  {
    required: ['mes', 'rendaVariavelDe', 'tipoOcorrencia'],
    switch: [quando(com({ rendaVariavelDe: 'D' }), { required: ['idTerceiro'] })],
  },
);

/** The page knows the record by one name, the list of pendências by the other. */
export const rendaVariavel: Esquemas = {
  'rendaVariavel-2021': rendaVariavelMes,
  'rendaVariavelMes-2021': rendaVariavelMes,
};
