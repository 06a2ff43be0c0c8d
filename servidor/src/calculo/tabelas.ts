import { Decimal } from 'decimal.js';

/** A row of a progressive table: up to `ate`, base × `aliquota` − `parcela`. */
export interface Faixa {
  ate: Decimal;
  aliquota: Decimal;
  parcela: Decimal;
}

const tabela = (linhas: [number | string, string, string][]): Faixa[] =>
  linhas.map(([ate, aliquota, parcela]) => ({
    ate: new Decimal(ate),
    aliquota: new Decimal(aliquota),
    parcela: new Decimal(parcela),
  }));

/** Shares of the tax due that incentive donations may take. */
export const DOACOES = { total: new Decimal('0.06'), porEstatuto: new Decimal('0.03'), programaDeSaude: new Decimal('0.01') };

export const ALIQUOTA_COMUM = new Decimal('0.15');
export const ALIQUOTA_DAY_TRADE = new Decimal('0.20');
export const ALIQUOTA_IMOBILIARIO = new Decimal('0.20');

/** Late-filing fine: a share of the tax due for each month begun, within limits. */
export const MULTA_ATRASO = { porMes: new Decimal('0.01'), maxima: new Decimal('0.20'), minima: new Decimal('165.74') };

/** Amounts and shares that the law changes now and then. */
const valores2018 = {
  tabelaAnual: tabela([
    ['22847.76', '0', '0'],
    ['33919.80', '0.075', '1713.58'],
    ['45012.60', '0.15', '4257.57'],
    ['55976.16', '0.225', '7633.51'],
    [Infinity, '0.275', '10432.32'],
  ]),
  /** For one month; accumulated income multiplies limits and parcels by its months, so the parcels stay unrounded. */
  tabelaMensal: tabela([
    ['1903.98', '0', '0'],
    ['2826.65', '0.075', '142.7985'],
    ['3751.05', '0.15', '354.79725'],
    ['4664.68', '0.225', '636.126'],
    [Infinity, '0.275', '869.36'],
  ]),
  porDependente: new Decimal('2275.08'),
  instrucaoPorPessoa: new Decimal('3561.50'),
  previdenciaComplementar: new Decimal('0.12'),
  descontoSimplificado: { aliquota: new Decimal('0.20'), limite: new Decimal('16754.34') },
};

/** What not every exercise has. */
interface Opcionais {
  /** Limit of the employer's contribution for a domestic employee. */
  contribuicaoPatronal?: Decimal;
  /** Donations to the elderly people's funds, and one common limit for both statutes. */
  doacaoIdoso?: boolean;
  programasDeSaude?: boolean;
  parcelaIsentaRRA?: boolean;
  rendaVariavel?: boolean;
  /** "99" is a code that the taxpayer chooses for other exempt income. */
  outrosIsentos99?: boolean;
}

type Regras = typeof valores2018 & Opcionais;

const regras2018: Regras = { ...valores2018, contribuicaoPatronal: new Decimal('1171.84'), programasDeSaude: true };
const regras2019: Regras = { ...regras2018, contribuicaoPatronal: new Decimal('1200.32') };
const regras2020: Regras = { ...regras2019, contribuicaoPatronal: undefined, doacaoIdoso: true, parcelaIsentaRRA: true };
const regras2021: Regras = { ...regras2020, rendaVariavel: true };
const regras2022: Regras = { ...regras2021, programasDeSaude: false, outrosIsentos99: true };

/** From the exercise on in which they changed. A new row spreads the one before. */
const REGRAS: Record<number, Regras> = {
  2018: regras2018,
  2019: regras2019,
  2020: regras2020,
  2021: regras2021,
  2022: regras2022,
};

export const regrasDo = (exercicio: number): Regras =>
  REGRAS[Number(Object.keys(REGRAS).findLast((desde) => Number(desde) <= exercicio))];
