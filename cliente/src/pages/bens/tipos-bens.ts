import { chaveGrupoCodigo, SEM_GRUPO } from '@services/declaracao/bens';
import { Registro } from '@services/declaracao/declaracao';
import { ItemDominio, TiposBensPorGrupo } from '@services/dominio/item-dominio';
import { Documento } from '@services/formulario/mascaras';

/** The schema of what only assets of one kind tell. */
export type Complemento = 'bemImovel' | 'bemMovel' | 'bemContaBancaria' | 'bemCpfCnpj';

/** What an asset of one group and code asks. */
export interface TipoBem {
  complemento?: Complemento;
  especie?: 'rural' | 'construcao' | 'benfeitoria' | 'terrestre' | 'aeronave' | 'embarcacao';
  /** The number that its counterpart has. */
  documento?: Documento;
  /** It may be a dependant's. */
  deDependente?: true;
  /** It is declared by what it has cost, whatever it was worth. So is what may be traded at the stock exchange. */
  peloCusto?: true;
  /** It may be traded at the stock exchange. */
  emBolsa?: true;
  /** Codes of the exempt income and of the one taxed at source that it can yield in Brazil. */
  isento?: string;
  exclusivo?: string;
  /** Exercise since which it lies in Brazil only. */
  noBrasilDesde?: number;
  noExterior?: true;
  /** Read before its number is typed. */
  nota?: string;
}

const comprado: TipoBem = { peloCusto: true };
const imovel: TipoBem = { ...comprado, complemento: 'bemImovel' };
const veiculo: TipoBem = { ...comprado, complemento: 'bemMovel' };
const deDependente: TipoBem = { deDependente: true };
const conta: TipoBem = { ...deDependente, complemento: 'bemContaBancaria' };
const daEmpresa: TipoBem = { ...deDependente, complemento: 'bemCpfCnpj', documento: 'cnpj' };
const compradoDeEmpresa: TipoBem = { ...daEmpresa, ...comprado };
const acoes: TipoBem = {
  ...daEmpresa,
  emBolsa: true,
  nota: 'Faça um registro para cada empresa, com o CNPJ dela, e não o da corretora.',
};
const criptoativo: TipoBem = { ...deDependente, ...comprado };
const dePessoa: TipoBem = { ...daEmpresa, documento: 'cpfCnpj' };
const fundo: TipoBem = { ...daEmpresa, documento: 'cnpjFundo' };

/** Codes by group, "*" for those that only the agency's table knows. What stands nowhere asks nothing of its own. */
const GRUPOS: Record<string, Record<string, TipoBem>> = {
  [SEM_GRUPO]: {
    '01 02 03 11 12 13 15 18 19': imovel,
    '14': { ...imovel, especie: 'rural' },
    '16': { ...imovel, especie: 'construcao' },
    '17': { ...imovel, especie: 'benfeitoria' },
    '21': { ...veiculo, especie: 'terrestre' },
    '22': { ...veiculo, especie: 'aeronave' },
    '23': { ...veiculo, especie: 'embarcacao' },
    '24 25 29 46 91 92 93 94': comprado,
    '31': acoes,
    '32 39': { ...compradoDeEmpresa, exclusivo: '10' },
    '53 54 59 69 97': daEmpresa,
    '95 96': compradoDeEmpresa,
    '41': { ...conta, noBrasilDesde: 2020 },
    '45 71 72 73 74 79': { ...daEmpresa, exclusivo: '06' },
    '49': { exclusivo: '06' },
    '51 52': { ...dePessoa, deDependente: undefined },
    '61': { ...conta, noBrasilDesde: 2018 },
    '62': { noExterior: true },
    '81 82 89': criptoativo,
  },
  '01': {
    '*': imovel,
    '14': { ...imovel, especie: 'rural' },
    '16': { ...imovel, especie: 'construcao' },
    '17': { ...imovel, especie: 'benfeitoria' },
  },
  '02': {
    '01': { ...veiculo, especie: 'terrestre' },
    '02': { ...veiculo, especie: 'aeronave' },
    '03': { ...veiculo, especie: 'embarcacao' },
    '04 05 99': comprado,
  },
  '03': {
    '01': { ...acoes, isento: '09', exclusivo: '10' },
    '02 99': compradoDeEmpresa,
  },
  '04': {
    '01': { ...conta, isento: '12' },
    '02': { ...daEmpresa, exclusivo: '06' },
    '03': { ...daEmpresa, isento: '12' },
    '04': { ...deDependente, emBolsa: true },
    '05': { ...deDependente, ...comprado },
    '99': daEmpresa,
  },
  '05': { '01 02 99': dePessoa },
  '06': { '01': conta, '10 11': deDependente, '99': daEmpresa },
  '07': {
    '*': fundo,
    '01 04 11': { ...fundo, exclusivo: '06' },
    '02 03': { ...fundo, emBolsa: true, isento: '99', exclusivo: '06' },
    '05': { ...fundo, isento: '99' },
    '06 07 08 10': { ...fundo, emBolsa: true, exclusivo: '06' },
    '09 99': { ...fundo, emBolsa: true },
  },
  '08': { '01 02 03 10 99': criptoativo },
  '99': { '01 02 03 04': comprado, '05 07': compradoDeEmpresa, '06': daEmpresa, '99': deDependente },
};

const TIPOS = new Map(
  Object.entries(GRUPOS).flatMap(([grupo, tipos]) =>
    Object.entries(tipos).flatMap(([codigos, tipo]) => codigos.split(' ').map((codigo) => [grupo + codigo, tipo] as const)),
  ),
);

export const tipoDoBem = (bem: Registro): TipoBem =>
  (TIPOS.get(chaveGrupoCodigo(bem)) ?? (bem.codigo && TIPOS.get(chaveGrupoCodigo({ ...bem, codigo: '*' })))) || {};

/** "tipos-bens-direitos": the codes alone until 2021, then those of each group. */
export type TabelaTiposBens = ItemDominio[] | TiposBensPorGrupo;

export const tiposDoGrupo = (tabela: TabelaTiposBens | undefined, grupoBem: unknown): ItemDominio[] =>
  Array.isArray(tabela) ? tabela : (tabela?.[grupoBem as string] ?? []);
