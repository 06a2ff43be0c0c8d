/*
 * Builds the sample list of assets and one debt for a given exercise, so that the same holdings
 * take the record shape of that year. Each asset passes through one builder, which numbers it,
 * classifies it and settles whose it is; bank details come from a second helper that also depends
 * on the year. Fields that only some years have are spread in conditionally, so in other years the
 * key is absent, not undefined. The debt is written out literally, since it needs neither group
 * nor owner, and its paid amount is the fall in the balance: 148.310,22 − 111.842,90 = 36.467,32.
 */
import type { Registro } from '../common/tipos';
import { rendimentoDaPoupanca } from './rendimentos';
import { idsTerceiros } from './terceiros';

/** How an asset is classified: by a code alone up to 2021, then by group and code. */
type Classe = [ate2021: string, desde2022: [grupo: string, codigo: string]];

/**
 * The id comes from the shared table of third parties, so this asset and the father's own record
 * cannot drift apart.
 */
const doPai = { bemDireitoDe: 'D', idTerceiro: idsTerceiros.pai };

/**
 * The number must be unique in the list, and 8 is taken by the debt: it makes the id and, from
 * 2022, the padded chaveBem. Asset 1 gets codigo 11 and key 0011 in 2021, but grupoBem 01, codigo
 * 11, key 0111 and chaveBem 00001 in 2022.
 */
function bem(exercicio: number, numero: number, [antiga, [grupoBem, codigo]]: Classe, campos: Registro): Registro {
  // Owner fields are taken out first, or the spread of the rest would carry them into exercises
  // before 2020.
  const { bemDireitoDe, idTerceiro, ...restante } = campos;
  // Order matters: the caller's fields may replace the defaults above them, such as the country,
  // but not the classification below.
  return {
    id: `b${numero}`,
    tipo: 'BemDireito',
    paisLocalizacao: '105',
    ...restante,
    ...(exercicio >= 2020 && bemDireitoDe && { bemDireitoDe, ...(idTerceiro && { idTerceiro }) }),
    ...(exercicio >= 2022
      ? { grupoBem, codigo, chaveGrupoCodigo: grupoBem + codigo, chaveBem: String(numero).padStart(5, '0') }
      : { codigo: antiga, chaveGrupoCodigo: `00${antiga}` }),
  };
}

/**
 * In 2019 neither banco nor nome is present, in 2021 only banco, from 2022 both.
 */
const conta = (exercicio: number, numero: string, dvConta: string): Registro => ({
  ...(exercicio >= 2020 && { banco: '001' }),
  agencia: '3402',
  conta: numero,
  dvConta,
  cnpj: '60.708.090/0001-00',
  ...(exercicio >= 2022 && { nome: 'BANCO IPE S.A.' }),
});

/**
 * Shared by the flat and the farm; the municipality differs, so each asset gives its own.
 */
const endereco = { siglaUF: 'SP', nomeUF: 'São Paulo' };

/** Her flat and her share of a farm, her car, two accounts and some shares; her father's life insurance; and a loan for the flat. */
export const bens = (exercicio: number): Registro[] => [
  bem(exercicio, 1, ['11', ['01', '11']], {
    discriminacao: 'Apartamento 82, comprado em 2014 com financiamento',
    situacaoAnoCalendarioAnterior: '612.400,00',
    situacaoAnoCalendario: '648.900,00',
    dadosComplementares: {
      cep: '01414-001',
      logradouro: 'Rua Haddock Lobo',
      numero: '1307',
      complemento: 'apto 82',
      bairro: 'Cerqueira César',
      ...endereco,
      codigoMunicipio: '7107',
      nomeMunicipio: 'São Paulo',
      registradoCartorio: true,
      matricula: '118.402',
      nomeCartorio: '13º Registro de Imóveis',
      areaTotal: '96,4',
      unidadeArea: '0',
      dataAquisicao: '22/05/2014',
      iptu: '010.087.0412-5',
    },
  }),
  bem(exercicio, 2, ['14', ['01', '14']], {
    discriminacao: 'Um terço do sítio da família, herdado',
    situacaoAnoCalendarioAnterior: '84.000,00',
    situacaoAnoCalendario: '84.000,00',
    dadosComplementares: {
      cep: '13940-000',
      logradouro: 'Estrada do Pinhal',
      ...endereco,
      codigoMunicipio: '6107',
      nomeMunicipio: 'Águas de Lindóia',
      registradoCartorio: false,
      areaTotal: '12,5',
      unidadeArea: '1',
      dataAquisicao: '03/02/2009',
      [exercicio >= 2022 ? 'cib' : 'nirf']: '4.810.263-6',
    },
  }),
  bem(exercicio, 3, ['21', ['02', '01']], {
    discriminacao: 'Automóvel de 2016',
    situacaoAnoCalendarioAnterior: '58.700,00',
    situacaoAnoCalendario: '58.700,00',
    dadosComplementares: { renavam: '00817462031' },
  }),
  bem(exercicio, 4, ['61', ['06', '01']], {
    bemDireitoDe: 'T',
    discriminacao: 'Conta corrente',
    situacaoAnoCalendarioAnterior: '4.120,07',
    situacaoAnoCalendario: '9.874,55',
    dadosComplementares: conta(exercicio, '28415', '7'),
  }),
  bem(exercicio, 5, ['41', ['04', '01']], {
    bemDireitoDe: 'T',
    discriminacao: 'Caderneta de poupança',
    situacaoAnoCalendarioAnterior: '38.205,10',
    situacaoAnoCalendario: '39.523,62',
    dadosComplementares: conta(exercicio, '51907', '3'),
    ...(exercicio >= 2022 && { dadosRendimentos: [rendimentoDaPoupanca(exercicio)] }),
  }),
  bem(exercicio, 6, ['31', ['03', '01']], {
    bemDireitoDe: 'T',
    discriminacao: '300 ações',
    situacaoAnoCalendarioAnterior: '7.350,00',
    situacaoAnoCalendario: '7.350,00',
    dadosComplementares: { cpfCnpj: '11.222.333/0001-81', nome: 'TECELAGEM SERRA AZUL LTDA' },
    ...(exercicio >= 2023 && { negociadosEmBolsa: true, codigoDeNegociacao: 'TSAZ3' }),
  }),
  bem(exercicio, 7, ['97', ['99', '06']], {
    ...doPai,
    discriminacao: 'VGBL do pai',
    situacaoAnoCalendarioAnterior: '26.000,00',
    situacaoAnoCalendario: '27.200,00',
    dadosComplementares: { cpfCnpj: '20.304.050/0001-70', nome: 'CEDRO ADMINISTRADORA DE FUNDOS S.A.' },
  }),
  {
    id: 'b8',
    tipo: 'DividaOnus',
    codigo: '11',
    discriminacao: 'Financiamento do apartamento',
    situacaoAnoCalendarioAnterior: '148.310,22',
    situacaoAnoCalendario: '111.842,90',
    valorPago: '36.467,32',
  },
];
