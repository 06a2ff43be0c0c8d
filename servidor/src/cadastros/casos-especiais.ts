/** Numbers that make a look-up give each of its special answers; docs/servidor.md lists them. */

interface CasoCpf {
  /** Not found; true for a number given out so recently that its name may be typed. */
  mia?: boolean;
  situacaoCadastral?: string;
  anoObito?: string;
}

export const casosCpf: Record<string, CasoCpf> = {
  '60670780820': { situacaoCadastral: '8' },
  '70780890906': { situacaoCadastral: '3', anoObito: '2015' },
  '11122233396': { mia: true },
  '99988877714': { mia: false },
};

/** A CPF, a CNPJ and a postcode whose registry is out of reach. */
export const foraDoAr = new Set(['77766655500', '50607080000116', '99999002']);

interface CasoCnpj {
  nome?: string;
  fapi?: boolean;
  funpresp?: boolean;
}

export const casosCnpj: Record<string, CasoCnpj> = {
  '20304050000170': { nome: 'CEDRO ADMINISTRADORA DE FUNDOS S.A.', fapi: true },
  // Longer than any record holds.
  '60607080000170': {
    nome: 'COOPERATIVA CENTRAL DE PRODUTORES RURAIS, ARTESAOS E PRESTADORES DE SERVICO DO VALE DO RIO DA PEDRA E REGIAO SERRANA SUL',
  },
  // Known, but by no name.
  '70708090000155': { nome: '' },
  '30405060000155': { nome: 'FUNDACAO DE PREVIDENCIA DO SERVIDOR', funpresp: true },
};

export const cnpjNaoEncontrado = '40506070000130';

/** Without an answer the postcode is not found. */
export const casosCep: Record<string, object | undefined> = {
  '99999001': undefined,
  '99999003': {},
  // Longer than any record holds, and without the town's code.
  '99999005': {
    tipoLogradouro: 'AVENIDA',
    nomeLogradouro: 'PROFESSORA MARIA DA CONCEICAO ALBUQUERQUE DE VASCONCELOS',
    bairro: 'CONJUNTO HABITACIONAL NOSSA SENHORA DAS GRACAS DO PORTO',
    siglaUF: 'RS',
    nomeUF: 'RIO GRANDE DO SUL',
    nomeMunicipio: 'PORTO ALEGRE',
  },
  // One postcode for a whole town.
  '99999006': {
    tipoLogradouro: null,
    nomeLogradouro: null,
    bairro: null,
    siglaUF: 'RS',
    nomeUF: 'RIO GRANDE DO SUL',
    codigoMunicipio: '8801',
    nomeMunicipio: 'PORTO ALEGRE',
  },
  '99999004': {
    // No street type of the address schema.
    tipoLogradouro: 'ACESSO',
    nomeLogradouro: 'DO PORTO',
    bairro: 'CENTRO',
    siglaUF: 'RS',
    nomeUF: 'RIO GRANDE DO SUL',
    codigoMunicipio: '8801',
    nomeMunicipio: 'PORTO ALEGRE',
  },
};
