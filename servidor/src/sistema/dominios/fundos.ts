/*
 * Describes the funds for children and for the elderly as trees of states and municipalities, and
 * derives from both a flat map from CNPJ digits to registered name. The trees are the only source:
 * a fund added there appears in the map as well. The map is built once on loading, so later
 * changes to a tree wouldn't reach it.
 */
import { soDigitos } from '../../cadastros/digitos';
import { tabela } from './tabela';

export const tiposFundo = tabela(`
  NACIONAL Fundo nacional
  ESTADUAL Fundo estadual ou distrital
  MUNICIPAL Fundo municipal
`);

interface Municipio {
  codigo: string;
  descricao: string;
  cnpj: string;
}

interface Fundos {
  /** Of the national fund. */
  cnpj: string;
  /** A state may have a fund of its own, funds of its municipalities, both or neither. */
  estados: { codigo: string; descricao: string; cnpj?: string; municipios?: Municipio[] }[];
}

/**
 * The code is the name in capitals, so 'Ouro Preto' gets 'OURO PRETO', and it is also what ends
 * the fund's registered name.
 */
const municipio = (nome: string, cnpj: string): Municipio => ({ codigo: nome.toUpperCase(), descricao: nome, cnpj });

export const fundosCriancaAdolescente: Fundos = {
  cnpj: '32.100.200/0001-02',
  estados: [
    { codigo: 'AC', descricao: 'Acre' },
    {
      codigo: 'MG',
      descricao: 'Minas Gerais',
      cnpj: '33.100.200/0001-75',
      municipios: [municipio('Ouro Preto', '34.100.200/0001-38'), municipio('Uberaba', '35.100.200/0001-09')],
    },
    { codigo: 'PE', descricao: 'Pernambuco', municipios: [municipio('Olinda', '36.100.200/0001-63')] },
    { codigo: 'RS', descricao: 'Rio Grande do Sul', cnpj: '37.100.200/0001-26' },
    {
      codigo: 'SP',
      descricao: 'São Paulo',
      cnpj: '38.100.200/0001-99',
      municipios: [municipio('Santos', '39.100.200/0001-51')],
    },
  ],
};

export const fundosIdoso: Fundos = {
  cnpj: '40.100.200/0001-30',
  estados: [
    { codigo: 'AC', descricao: 'Acre' },
    {
      codigo: 'MG',
      descricao: 'Minas Gerais',
      cnpj: '41.100.200/0001-01',
      municipios: [municipio('Uberaba', '42.100.200/0001-66')],
    },
    { codigo: 'PE', descricao: 'Pernambuco', municipios: [municipio('Olinda', '43.100.200/0001-29')] },
    { codigo: 'SP', descricao: 'São Paulo', cnpj: '44.100.200/0001-91' },
  ],
};

/**
 * Flattens one tree into pairs of CNPJ and name, with the national fund first. Minas Gerais in the
 * children's tree gives three pairs: its own, ending in 'MG', then those of Ouro Preto and
 * Uberaba. Acre has neither kind of fund and gives none.
 */
const nomesDe = (fim: string, { cnpj, estados }: Fundos): [string, string][] => [
  [cnpj, `FUNDO NACIONAL ${fim}`],
  ...estados.flatMap((estado): [string, string][] => [
    ...(estado.cnpj ? [[estado.cnpj, `FUNDO ESTADUAL ${fim} - ${estado.codigo}`] as [string, string]] : []),
    ...(estado.municipios ?? []).map(({ codigo, cnpj: doMunicipio }): [string, string] => [
      doMunicipio,
      `FUNDO MUNICIPAL ${fim} - ${codigo}`,
    ]),
  ]),
];

/** Registered name of each fund, by the digits of its CNPJ. */
export const nomesDosFundos = new Map(
  [...nomesDe('DA CRIANCA E DO ADOLESCENTE', fundosCriancaAdolescente), ...nomesDe('DO IDOSO', fundosIdoso)].map(
    ([cnpj, nome]) => [soDigitos(cnpj), nome],
  ),
);
