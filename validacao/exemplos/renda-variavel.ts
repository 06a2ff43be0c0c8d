import type { Registro } from '../common/tipos';

/** Months of variable income, which declarations hold from 2021 on: a loss, a gain that it is set against, and a fund. */
export const rendaVariavel = (_exercicio: number): Registro[] => [
  {
    id: 'v1',
    tipo: 'RendaVariavel',
    mes: 'FEV',
    rendaVariavelDe: 'T',
    tipoOcorrencia: 'ComumDayTrade',
    ganhoPerdaComumAcoes: '-1.240,00',
    ganhoPerdaDayTradeAcoes: '0,00',
    aliquotaImposto15: '15',
    aliquotaImposto20: '20',
  },
  {
    id: 'v2',
    tipo: 'RendaVariavel',
    mes: 'MAI',
    rendaVariavelDe: 'T',
    tipoOcorrencia: 'ComumDayTrade',
    ganhoPerdaComumAcoes: '3.640,00',
    ganhoPerdaDayTradeAcoes: '0,00',
    impostoRetidoLeiMes: '1,27',
    impostoPago: '358,73',
    aliquotaImposto15: '15',
    aliquotaImposto20: '20',
  },
  {
    id: 'v3',
    tipo: 'RendaVariavel',
    mes: 'MAI',
    rendaVariavelDe: 'T',
    tipoOcorrencia: 'Imobiliario',
    ganhoPerdaImobiliario: '410,00',
    impostoPago: '82,00',
    aliquotaImposto20: '20',
  },
];
