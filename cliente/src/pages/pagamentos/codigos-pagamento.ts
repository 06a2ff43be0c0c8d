import { PENSOES } from '@services/declaracao/pensoes';
import { Documento, documentoDoCodigo } from '@services/formulario/mascaras';

/** What is asked about a payment of certain codes. */
export interface TipoPagamento {
  codigos: readonly string[];
  /** Exercise from which on the row holds, in the place of one above it. */
  desde?: number;
  /** Who is paid, as the labels put it. Alimony is paid to the person chosen: nobody else is named. */
  recebedor?: string;
  /** Whose number he has. Whoever is paid abroad has none. */
  documento?: Documento;
  /** Only such a pension fund may be paid: the record holds what the back end says of the company. */
  fundo?: 'isValidFapi' | 'isValidFunpresp';
  /** A part of it may have been refunded, or be above what can be deducted. */
  parcelaNaoDedutivel?: true;
  /** The employer of public servants pays a part of it. */
  valorEFPC?: true;
  nitEmpregadoDomestico?: true;
}

const TIPOS: readonly TipoPagamento[] = [
  { codigos: ['01', '21'], recebedor: 'da Instituição', documento: 'cnpj', parcelaNaoDedutivel: true },
  { codigos: ['02', '22'], recebedor: 'da Instituição', parcelaNaoDedutivel: true },
  {
    codigos: ['09', '10', '11', '12', '13', '14'],
    recebedor: 'do Prest. do Serviço',
    documento: 'cpf',
    parcelaNaoDedutivel: true,
  },
  { codigos: ['15', '16', '17', '18', '19', '20'], recebedor: 'do Prest. do Serviço', parcelaNaoDedutivel: true },
  { codigos: ['26'], recebedor: 'da Operadora', documento: 'cnpj', parcelaNaoDedutivel: true },
  { codigos: PENSOES, parcelaNaoDedutivel: true },
  { codigos: ['36'], recebedor: 'da Entidade', documento: 'cnpj', fundo: 'isValidFapi' },
  { codigos: ['36'], desde: 2022, recebedor: 'da Entidade', documento: 'cnpj', fundo: 'isValidFapi', parcelaNaoDedutivel: true },
  { codigos: ['37'], recebedor: 'da Fundação', documento: 'cnpj', fundo: 'isValidFunpresp', valorEFPC: true },
  { codigos: ['38'], recebedor: 'da Administradora', documento: 'cnpj', fundo: 'isValidFapi' },
  {
    codigos: ['50'],
    recebedor: 'do Empregado Doméstico',
    documento: 'cpf',
    nitEmpregadoDomestico: true,
    parcelaNaoDedutivel: true,
  },
  { codigos: ['60', '61', '62'], recebedor: 'do Advogado/Escritório', documento: 'cpfCnpj' },
  { codigos: ['66'], recebedor: 'do Profissional', documento: 'cpf' },
  { codigos: ['70'], recebedor: 'do Locador', documento: 'cpfCnpj' },
  { codigos: ['71'], recebedor: 'do Administrador', documento: 'cpfCnpj' },
  { codigos: ['72'], recebedor: 'do Corretor', documento: 'cpfCnpj' },
  { codigos: ['76'], recebedor: 'do Arrendador Rural', documento: 'cpf' },
  { codigos: ['76'], desde: 2022, recebedor: 'do Arrendador Rural', documento: 'cpfCnpj' },
  { codigos: ['99'], recebedor: 'do Beneficiário', documento: 'cpfCnpj' },
];

const SEM_CODIGO: TipoPagamento = { codigos: [] };
/** Apps that nobody has updated meet codes that are newer than they are. */
const DESCONHECIDO: TipoPagamento = {
  codigos: [],
  recebedor: 'do Beneficiário',
  documento: 'cpfCnpj',
  parcelaNaoDedutivel: true,
};

export const tipoPagamento = (codigo: string, exercicio: number): TipoPagamento =>
  TIPOS.findLast(({ codigos, desde = 0 }) => codigos.includes(codigo) && exercicio >= desde) ??
  (codigo ? DESCONHECIDO : SEM_CODIGO);

const DOACOES: Partial<Record<Documento, readonly string[]>> = {
  cnpj: ['40', '43', '44', '45', '46'],
  cpf: ['80', '81'],
  cpfCnpj: ['41', '42', '99'],
};

/** Whose number is asked for of a gift, or of a donation to a fund or project. */
export const documentoDaDoacao = (codigo: string) => documentoDoCodigo(codigo, DOACOES);
