/*
 * Supplies the payments and donations of the sample declaration as one list. Most records are
 * constants shared by all exercises, and only the donations made in the declaration itself depend
 * on the year. Records that concern a person point at that person through idsTerceiros, so the tie
 * holds as long as both sides use that table. The ids run on from g1 to g11 across the groups
 * without repeating.
 */
import type { Registro } from '../common/tipos';
import { idsTerceiros } from './terceiros';

/**
 * Spread into g1 and g2, so that both are marked as a dependant's expense and point at the same
 * person.
 */
const doFilho = { despesaRealizadaCom: 'D', idTerceiro: idsTerceiros.filho };

/** School and dentist of her son, her health plan, alimony for her goddaughter, her retirement plan, and the practice's rent. */
const pagamentosEfetuados: Registro[] = [
  {
    id: 'g1',
    tipo: 'Pagamento',
    codigo: '01',
    ...doFilho,
    cpfCnpjBeneficiario: '70.809.010/0001-58',
    nomeBeneficiario: 'COLEGIO PEDRA DO SINO LTDA',
    valorPago: '16.920,00',
    parcelaNaoDedutivel: '920,00',
  },
  {
    id: 'g2',
    tipo: 'Pagamento',
    codigo: '11',
    ...doFilho,
    cpfCnpjBeneficiario: '617.204.938-04',
    nomeBeneficiario: 'HELENA ARAUJO PINTO',
    valorPago: '1.480,00',
  },
  {
    id: 'g3',
    tipo: 'Pagamento',
    codigo: '26',
    despesaRealizadaCom: 'T',
    cpfCnpjBeneficiario: '10.203.040/0001-94',
    nomeBeneficiario: 'PLANO DE SAUDE BOA HORA',
    valorPago: '9.312,60',
  },
  {
    id: 'g4',
    tipo: 'Pagamento',
    codigo: '33',
    despesaRealizadaCom: 'A',
    idTerceiro: idsTerceiros.afilhada,
    valorPago: '7.200,00',
  },
  {
    id: 'g5',
    tipo: 'Pagamento',
    codigo: '38',
    despesaRealizadaCom: 'T',
    cpfCnpjBeneficiario: '20.304.050/0001-70',
    nomeBeneficiario: 'CEDRO ADMINISTRADORA DE FUNDOS S.A.',
    isValidFapi: true,
    valorPago: '6.000,00',
  },
  {
    id: 'g6',
    tipo: 'Pagamento',
    codigo: '70',
    cpfCnpjBeneficiario: '352.918.406-33',
    nomeBeneficiario: 'JORGE LIMA BASTOS',
    valorPago: '26.400,00',
  },
];

/**
 * Has neither codigo nor beneficiary, and its tipo is among those that declaracaoCom does not
 * repeat, so it stays single however large the list grows.
 */
const impostoComplementar: Registro = { id: 'g7', tipo: 'ImpostoPagoRetido', valorPago: '1.250,00' };

/**
 * In g8 the non-deductible part lies within the amount paid: 30,00 of 80,00 leaves 50,00.
 */
const doacoes: Registro[] = [
  {
    id: 'g8',
    tipo: 'Doacao',
    codigo: '41',
    cpfCnpjBeneficiario: '45.612.078/0001-03',
    nomeBeneficiario: 'ENSEADA SERVICOS LTDA',
    valorPago: '80,00',
    parcelaNaoDedutivel: '30,00',
  },
  {
    id: 'g9',
    tipo: 'DoacaoEleitoral',
    cnpjBeneficiario: '52.890.341/0001-83',
    nomeBeneficiario: 'DUNA MOVEIS LTDA',
    valorPago: '150,00',
  },
];

/** Given in the declaration itself: to the state's children's fund, and to the elderly people's, which came in 2020. */
const doacoesNaDeclaracao = (exercicio: number): Registro[] => [
  {
    id: 'g10',
    tipo: 'DoacaoECA',
    ...(exercicio >= 2020 && { codigo: '91' }),
    tipoFundo: 'ESTADUAL',
    siglaUF: 'SP',
    cnpjBeneficiario: '38.100.200/0001-99',
    nomeBeneficiario: 'FUNDO ESTADUAL DA CRIANCA E DO ADOLESCENTE - SP',
    valorPago: '120,00',
  },
  ...(exercicio >= 2020
    ? [
        {
          id: 'g11',
          tipo: 'DoacaoIdoso',
          codigo: '92',
          tipoFundo: 'NACIONAL',
          cnpjBeneficiario: '40.100.200/0001-30',
          nomeBeneficiario: 'FUNDO NACIONAL DO IDOSO',
          valorPago: '80,00',
        },
      ]
    : []),
];

/**
 * The spreads make a new list on each call, but the constant records in it are the same objects
 * every time. The clone made by exemplo keeps a change to one declaration out of the next. In 2019
 * the list ends with g10, and from 2020 g11 follows.
 */
export const pagamentos = (exercicio: number): Registro[] => [
  ...pagamentosEfetuados,
  impostoComplementar,
  ...doacoes,
  ...doacoesNaDeclaracao(exercicio),
];
