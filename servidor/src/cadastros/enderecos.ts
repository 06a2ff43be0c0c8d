/*
 * Makes up an address from the digits of a postcode and holds the fixed lists of countries, street
 * types and missions abroad. The same postcode gives the same address each time, because nothing
 * is random or stored. The special postcodes are handled by the route before it comes here.
 */
import { tabela } from '../sistema/dominios/tabela';

/**
 * These fields are spread into the address as they are, so their names are also those of the
 * answer.
 */
interface Municipio {
  siglaUF: string;
  codigoMunicipio: string;
  nomeMunicipio: string;
}

const municipio = (siglaUF: string, codigoMunicipio: string, nomeMunicipio: string): Municipio => ({
  siglaUF,
  codigoMunicipio,
  nomeMunicipio,
});

/** By the first digit of the postcode: one town stands for its whole region. */
const porRegiao = [
  municipio('SP', '7107', 'SAO PAULO'),
  municipio('SP', '7071', 'SANTOS'),
  municipio('RJ', '6001', 'RIO DE JANEIRO'),
  municipio('MG', '4123', 'BELO HORIZONTE'),
  municipio('BA', '3849', 'SALVADOR'),
  municipio('PE', '2531', 'RECIFE'),
  municipio('CE', '1389', 'FORTALEZA'),
  municipio('DF', '9701', 'BRASILIA'),
  municipio('PR', '7535', 'CURITIBA'),
  municipio('RS', '8801', 'PORTO ALEGRE'),
];

/**
 * Looked up by `siglaUF` for the state's full name; a state used in `porRegiao` needs its line
 * here, or the address goes out without `nomeUF`.
 */
const estados = tabela(`
  AC ACRE
  AL ALAGOAS
  AM AMAZONAS
  AP AMAPA
  BA BAHIA
  CE CEARA
  DF DISTRITO FEDERAL
  ES ESPIRITO SANTO
  GO GOIAS
  MA MARANHAO
  MG MINAS GERAIS
  MS MATO GROSSO DO SUL
  MT MATO GROSSO
  PA PARA
  PB PARAIBA
  PE PERNAMBUCO
  PI PIAUI
  PR PARANA
  RJ RIO DE JANEIRO
  RN RIO GRANDE DO NORTE
  RO RONDONIA
  RR RORAIMA
  RS RIO GRANDE DO SUL
  SC SANTA CATARINA
  SE SERGIPE
  SP SAO PAULO
  TO TOCANTINS
`);

/**
 * This list and the next two are indexed by a single digit, so each must keep ten entries. The
 * words here must also stand in `tiposLogradouro`.
 */
const tipos = ['RUA', 'AVENIDA', 'TRAVESSA', 'PRACA', 'ALAMEDA', 'ESTRADA', 'LADEIRA', 'LARGO', 'VIA', 'VILA'];
const logradouros = [
  'DAS ACACIAS',
  'DO COMERCIO',
  'SETE DE ABRIL',
  'DA MATRIZ',
  'DOS IPES',
  'DO PORTO',
  'BOA VISTA',
  'DO SOL',
  'DAS FLORES',
  'DO MERCADO',
];
const bairros = [
  'CENTRO',
  'JARDIM NOVO',
  'VILA ALTA',
  'SAO BENTO',
  'ESTACAO',
  'BEIRA-RIO',
  'SANTA LUZIA',
  'MORRO VERDE',
  'PRAIA',
  'PARQUE',
];

/** Every postcode has a street; which one follows from its digits. */
export function enderecoDoCep(cep: string) {
  // Takes the first digit and the fourth to sixth; the others change nothing. 90010000 gives
  // region 9 and the digits 1, 0, 0: AVENIDA DAS ACACIAS, CENTRO, PORTO ALEGRE.
  const [regiao, , , a, b, c] = [...cep].map(Number);
  // The caller must have checked for eight digits: without a first digit there is no town, and
  // reading its `siglaUF` below would throw.
  const lugar = porRegiao[regiao];
  return {
    tipoLogradouro: tipos[a],
    nomeLogradouro: logradouros[b],
    bairro: bairros[c],
    ...lugar,
    nomeUF: estados.find(({ codigo }) => codigo === lugar.siglaUF)?.descricao,
  };
}

/** The words are those that the address schema admits. */
export const tiposLogradouro = (
  'AEROPORTO ALAMEDA AREA AVENIDA CAMPO CHACARA COLONIA CONDOMINIO CONJUNTO DISTRITO ESPLANADA ESTACAO ESTRADA FAVELA FAZENDA ' +
  'FEIRA JARDIM LADEIRA LAGO LAGOA LARGO LINHA LOTEAMENTO MARGEM MORRO NUCLEO OUTROS PARQUE PASSAGEM PASSARELA PATIO PRACA ' +
  'PRAIA QUADRA RECANTO RESIDENCIAL RODOVIA RUA SETOR SITIO SUPERQUADRA TRAVESSA TRECHO TREVO VALE VEREDA VIA VIADUTO VIELA VILA'
)
  .split(' ')
  .map((palavra) => ({ codigo: palavra, descricao: palavra }));

/** "105" is Brazil. */
export const paises = tabela(`
  023 Alemanha
  040 Angola
  063 Argentina
  069 Austrália
  072 Áustria
  087 Bélgica
  097 Bolívia
  105 Brasil
  127 Cabo Verde
  149 Canadá
  158 Chile
  160 China
  169 Colômbia
  190 Coreia do Sul
  199 Cuba
  232 Dinamarca
  239 Equador
  245 Espanha
  249 Estados Unidos
  271 Finlândia
  275 França
  301 Grécia
  361 Índia
  375 Irlanda
  383 Israel
  386 Itália
  399 Japão
  493 México
  505 Moçambique
  538 Noruega
  548 Nova Zelândia
  573 Países Baixos
  586 Paraguai
  589 Peru
  603 Polônia
  607 Portugal
  628 Reino Unido
  756 África do Sul
  764 Suécia
  767 Suíça
  845 Uruguai
  850 Venezuela
`);

/**
 * The last parameter hides the function's own name inside the body, so the field there holds the
 * text and not the function.
 */
const representacao = (codigo: string, cidade: string, pais: string, representacao = 'CONSULADO-GERAL DO BRASIL') => ({
  codigo,
  cidade,
  pais,
  representacao,
});

export const representacoes = [
  representacao('001', 'BUENOS AIRES', 'ARGENTINA'),
  representacao('002', 'BERLIM', 'ALEMANHA', 'EMBAIXADA DO BRASIL'),
  representacao('003', 'LISBOA', 'PORTUGAL'),
  representacao('004', 'LONDRES', 'REINO UNIDO'),
  representacao('005', 'MIAMI', 'ESTADOS UNIDOS'),
  representacao('006', 'PARIS', 'FRANCA'),
  representacao('007', 'TOQUIO', 'JAPAO'),
];
