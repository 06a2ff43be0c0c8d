/*
 * Supplies the incomes of the sample declaration: from companies, from persons, exempt, taxed
 * exclusively, and received in arrears. Payers and the mark of the father's incomes are small
 * objects spread into the records, so a payer has the same number and name wherever it occurs.
 * Groups that no year changes are constants, while the exempt incomes and the arrears are built
 * for the exercise. The ids run from r1 to r13 across all groups.
 */
import type { Registro } from '../common/tipos';
import { idsTerceiros } from './terceiros';

/**
 * Spread into r1, r3, r11 and r12, so the number and name of this payer change together in all
 * four.
 */
const clinica = { cpfCnpjFontePagadora: '11.444.777/0001-61', nomeFontePagadora: 'CLINICA VALE DO SOL LTDA' };
const banco = { cpfCnpjFontePagadora: '60.708.090/0001-00', nomeFontePagadora: 'BANCO IPE S.A.' };
const fundacao = { cpfCnpjFontePagadora: '30.405.060/0001-55', nomeFontePagadora: 'FUNDACAO DE PREVIDENCIA DO SERVIDOR' };

/**
 * Marks an income as a dependant's and says whose it is. The pair belongs together: the taxpayer's
 * own records have 'T' in rendimentoDe and no idTerceiro.
 */
const doPai = { rendimentoDe: 'D', idTerceiro: idsTerceiros.pai };

/** The clinic pays the taxpayer; her father has a small pension. */
const deEmpresas: Registro[] = [
  {
    id: 'r1',
    tipo: 'RendimentoPJ',
    rendimentoDe: 'T',
    ...clinica,
    nomeRecuperadoBase: true,
    rendimentoRecebidoPJ: '74.880,00',
    contribuicaoPrevidenciaria: '7.707,48',
    impostoRetido: '8.126,40',
    decimoTerceiroSalario: '6.240,00',
    irrfSobreDecimoTerceiroSalario: '677,20',
  },
  { id: 'r2', tipo: 'RendimentoPJ', ...doPai, ...fundacao, rendimentoRecebidoPJ: '14.300,00' },
  {
    id: 'r3',
    tipo: 'RendimentoPJExigibilidadeSuspensa',
    rendimentoDe: 'T',
    ...clinica,
    rendimentoTributavelExigibilidadeSuspensa: '3.150,00',
    depositosJudiciais: '866,25',
  },
];

/** A month of her own practice: a patient's mother paid, she deducted two dependants and paid the month's tax. */
const deMarco = { tipo: 'RendimentoPF', mes: 'MAR', rendimentoDe: 'T' };
/**
 * Payer and patient are different persons, so beneficiarioIgualTitular is false and the patient's
 * own CPF and name are filled in. The deduction follows from the number of dependants, 2 × 189,59
 * = 379,18, so qtdDependentes and valor have to be changed together.
 */
const dePessoas: Registro[] = [
  {
    id: 'r4',
    ...deMarco,
    tipoOcorrencia: 'Rendimento',
    codigoOcorrencia: '01',
    cpfTitularPagamento: '195.738.402-60',
    nomeTitularPagamento: 'CELIA ROCHA',
    beneficiarioIgualTitular: false,
    beneficiarioPossuiCPF: true,
    cpfBeneficiarioServico: '948.260.571-30',
    nomeBeneficiarioServico: 'DAVI ROCHA',
    valor: '4.200,00',
  },
  { id: 'r5', ...deMarco, tipoOcorrencia: 'Deducao', codigoOcorrencia: '06', qtdDependentes: 2, valor: '379,18' },
  { id: 'r6', ...deMarco, tipoOcorrencia: 'CarneLeao', codigoOcorrencia: '09', valor: '214,66' },
];

/** From 2022 it is tied to its account, which shows it too. */
export const rendimentoDaPoupanca = (exercicio: number): Registro => ({
  ...{ id: 'r7', tipo: 'RendimentoIsento', codigo: '12', rendimentoDe: 'T', ...banco, valor: '1.318,52' },
  ...(exercicio >= 2022 && { chaveBem: '00005' }),
});

/**
 * The savings income comes from its own function because it gains a key from 2022 and is exported
 * for use elsewhere. The father's r8 shares payer and person with r2, and r9 names no payer.
 */
const isentos = (exercicio: number): Registro[] => [
  rendimentoDaPoupanca(exercicio),
  { id: 'r8', tipo: 'RendimentoIsento', codigo: '10', ...doPai, ...fundacao, valor: '4.200,00' },
  { id: 'r9', tipo: 'RendimentoIsento', codigo: '20', rendimentoDe: 'T', valor: '7.640,00' },
];

/**
 * These two differ in more than their code: r11 describes the income in words, r10 does not.
 */
const exclusivos: Registro[] = [
  { id: 'r10', tipo: 'RendimentoTribExclusiva', codigo: '06', rendimentoDe: 'T', ...banco, valor: '2.905,11' },
  {
    id: 'r11',
    tipo: 'RendimentoTribExclusiva',
    codigo: '12',
    rendimentoDe: 'T',
    ...clinica,
    descricao: 'Prêmio em dinheiro',
    valor: '500,00',
  },
];

/** Years of salary that a court awarded her, of which her goddaughter's alimony was paid; and arrears of her father's pension. */
const acumulados = (exercicio: number): Registro[] => [
  {
    id: 'r12',
    tipo: 'RendimentoRRA',
    opcaoTributacao: 'E',
    rendimentoDe: 'T',
    ...clinica,
    valor: '18.600,00',
    contribuicaoPrevidenciaria: '2.046,00',
    totalPensaoAlimenticia: '1.500,00',
    pensaoAlimenticia: [{ id: 'p1', idTerceiro: idsTerceiros.afilhada, valor: '1.500,00' }],
    impostoRetido: '120,00',
    mes: 'AGO',
    numeroMeses: '24,0',
    impostoDevidoRRA: '0,00',
    ...(exercicio >= 2022 && { valorAcaoJudicial: '930,00' }),
  },
  {
    id: 'r13',
    tipo: 'RendimentoRRA',
    opcaoTributacao: 'A',
    ...doPai,
    ...fundacao,
    valor: '800,00',
    mes: 'NOV',
    ...(exercicio >= 2020 && { parcelaIsenta: '1.903,98', valorTributavel: '800,00' }),
  },
];

/**
 * Every exercise gets thirteen records, and the year changes only fields within r7, r12 and r13.
 * In 2021, for example, r13 already has its exempt part, but r7 has no chaveBem and r12 no
 * valorAcaoJudicial. In r12 the alimony total of 1.500,00 equals its single entry, so both must
 * move together.
 */
export const rendimentos = (exercicio: number): Registro[] => [
  ...deEmpresas,
  ...dePessoas,
  ...isentos(exercicio),
  ...exclusivos,
  ...acumulados(exercicio),
];
