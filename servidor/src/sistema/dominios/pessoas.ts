/*
 * Holds the tables about people: natures of occupation, main occupations and kinds of dependant.
 * The natures get the age bands in which they may be chosen, and the occupations are turned from
 * compact text into groups with sub-items. Everything is computed once on loading and then shared
 * by all readers, so the lists must not be changed in place. The kinds of dependant include one
 * that exists only from 2022, so that table has to be narrowed to an exercise before it is shown.
 */
import { tabela } from './tabela';

/**
 * Keys of age bands, not texts for display. Whoever reads mapNaturezaPorIdade has to compare with
 * exactly these strings, so renaming one here changes what is sent out.
 */
const adulto = ['dezoitoSetentaeQuatroAnos', 'maiorSetentaCinco'];
/**
 * All four bands from the youngest up. It builds on `adulto`, so a band added there reaches the
 * natures that are open to everybody as well.
 */
const todas = ['zeroTrezeAnos', 'catorzeDezesseteAnos', ...adulto];
/** Natures that an age allows, where not only adults have them. */
const idades: Record<string, string[]> = {
  '01': ['catorzeDezesseteAnos', ...adulto],
  '61': todas,
  '62': todas,
  '72': todas,
  '81': todas,
  '91': todas,
};

/**
 * A nature without an entry in `idades` is for adults only, so a new code is closed to minors
 * until it is added there. Code 01 gets three bands, from 14 years up; 61 gets all four, as even a
 * small child can draw a pension; 13 has no entry and gets the two adult ones. The lookup goes by
 * the code as text, so the keys need both digits.
 */
export const naturezasOcupacao = tabela(`
  01 Empregado de empresa do setor privado | Empregado do setor privado
  02 Empregado de instituição financeira privada | Empregado de banco privado
  03 Empregado de organismo internacional ou de representação estrangeira | Empregado de organismo internacional
  11 Profissional liberal ou autônomo sem vínculo de emprego | Autônomo ou profissional liberal
  12 Proprietário de empresa ou de firma individual | Empresário
  13 Microempreendedor individual (MEI)
  14 Trabalhador rural por conta própria | Produtor rural
  21 Membro ou servidor da administração direta federal | Servidor federal
  22 Membro ou servidor da administração direta estadual ou do Distrito Federal | Servidor estadual
  23 Membro ou servidor da administração direta municipal | Servidor municipal
  31 Servidor de autarquia ou fundação federal | Autarquia ou fundação federal
  32 Servidor de autarquia ou fundação estadual ou do Distrito Federal | Autarquia ou fundação estadual
  33 Servidor de autarquia ou fundação municipal | Autarquia ou fundação municipal
  41 Empregado de empresa pública ou de economia mista federal | Empresa pública federal
  42 Empregado de empresa pública ou de economia mista estadual ou do Distrito Federal | Empresa pública estadual
  43 Empregado de empresa pública ou de economia mista municipal | Empresa pública municipal
  51 Militar | Militar
  61 Aposentado, militar da reserva ou reformado, ou pensionista da previdência | Aposentado ou pensionista
  62 Aposentado, reformado ou pensionista com doença grave | Aposentado com doença grave
  71 Bolsista
  72 Beneficiário de pensão alimentícia judicial | Recebe pensão alimentícia
  81 Espólio
  91 Natureza da ocupação não especificada acima | Outra
`).map((item) => ({ ...item, mapNaturezaPorIdade: idades[item.codigo] ?? adulto }));

/**
 * Each entry is the code of a group, its title and its sub-items as text for `tabela`. The group
 * can't be worked out from a sub-item's first digit: 511 belongs to 400, 710 and 810 to 600, and
 * 000 to 900. To find the group of a stored occupation, search the sub-items. No sub-item code
 * appears in two groups, and a new one should keep it so, or that search would become ambiguous.
 */
const ocupacoes: [string, string, string][] = [
  [
    '100',
    'Dirigentes e membros dos poderes públicos',
    `
    101 Membro do Poder Executivo
    102 Membro do Poder Legislativo
    103 Membro do Poder Judiciário
    104 Membro do Ministério Público
    110 Dirigente superior da administração pública
    120 Dirigente, presidente ou diretor de empresa
    130 Gerente ou supervisor de empresa`,
  ],
  [
    '200',
    'Profissionais das ciências e das artes',
    `
    211 Matemático, estatístico ou atuário
    212 Analista de sistemas, desenvolvedor ou administrador de redes
    213 Físico, químico, meteorologista ou geólogo
    214 Engenheiro, arquiteto ou agrimensor
    221 Biólogo ou biomédico
    222 Agrônomo
    224 Profissional da educação física
    225 Médico
    226 Odontólogo
    229 Enfermeiro, fisioterapeuta, nutricionista, farmacêutico ou veterinário
    231 Professor da educação infantil ou do ensino fundamental
    232 Professor do ensino médio
    234 Professor do ensino superior
    241 Advogado
    251 Sociólogo, historiador ou geógrafo
    252 Administrador ou economista
    253 Profissional de marketing, publicidade ou relações públicas
    254 Contador ou auditor
    255 Psicólogo ou psicanalista
    261 Jornalista, editor, tradutor ou intérprete
    262 Ator, músico, artista ou escritor`,
  ],
  [
    '300',
    'Técnicos de nível médio',
    `
    311 Técnico em ciências físicas ou químicas
    312 Técnico em construção civil, edificações ou obras
    317 Técnico em informática
    322 Técnico da área da saúde
    351 Técnico das ciências administrativas ou contábeis
    354 Representante comercial ou corretor
    355 Fonoaudiólogo ou terapeuta ocupacional
    371 Técnico em serviços culturais
    377 Atleta ou desportista`,
  ],
  [
    '400',
    'Serviços, comércio e administração',
    `
    410 Bancário, economiário ou escriturário
    411 Auxiliar ou assistente administrativo
    420 Atendente, recepcionista ou telefonista
    511 Comissário, guia de turismo ou trabalhador do transporte
    512 Trabalhador doméstico
    513 Cozinheiro, garçom ou trabalhador de hotel
    514 Zelador, porteiro ou trabalhador da limpeza
    516 Cabeleireiro, esteticista ou trabalhador da beleza
    517 Bombeiro, policial, guarda ou vigilante
    521 Vendedor ou prestador de serviços do comércio`,
  ],
  [
    '600',
    'Agropecuária, indústria e transporte',
    `
    610 Produtor agropecuário
    620 Trabalhador da exploração agropecuária
    710 Trabalhador da construção civil ou da mineração
    720 Trabalhador da metalurgia ou da mecânica
    780 Condutor de veículos ou operador de equipamentos de transporte
    810 Trabalhador da indústria`,
  ],
  [
    '900',
    'Outras situações',
    `
    000 Outra ocupação não especificada
    901 Sem ocupação: vive de renda
    902 Estudante
    903 Do lar`,
  ],
];

/**
 * Only the sub-items go through `tabela`; the groups are built by hand and have just these three
 * fields. The result is a list of groups, not of occupations, so looking for 225 at the top level
 * finds nothing: it is among the subItens of 200. The groups keep the order in which they are
 * written, which leaves 'Outras situações' at the end.
 */
export const ocupacoesPrincipais = ocupacoes.map(([codigo, descricao, subItens]) => ({
  codigo,
  descricao,
  subItens: tabela(subItens),
}));

/** Who grows older in the calendar year still depends on the taxpayer in it. */
export const tiposDependencia = tabela(`
  11 Cônjuge, ou companheiro com quem tenha filho ou viva há mais de cinco anos | Cônjuge ou companheiro
  21 Filho ou enteado de até 21 anos no início do ano-calendário | Filho ou enteado até 21 anos no início do ano
  22 Filho ou enteado universitário ou em escola técnica, de até 24 anos no início do ano-calendário | Filho ou enteado estudante até 24 anos no início do ano
  23 Filho ou enteado de qualquer idade, incapaz para o trabalho | Filho ou enteado incapaz
  24 Irmão, neto ou bisneto de até 21 anos no início do ano-calendário, sem arrimo dos pais, sob guarda judicial | Irmão, neto ou bisneto até 21 anos no início do ano
  25 Irmão, neto ou bisneto estudante de até 24 anos no início do ano-calendário, sem arrimo dos pais, que esteve sob guarda judicial | Irmão, neto ou bisneto estudante até 24 anos no início do ano
  26 Irmão, neto ou bisneto incapaz para o trabalho, sem arrimo dos pais, sob guarda judicial | Irmão, neto ou bisneto incapaz
  31 Pais, avós ou bisavós com rendimentos até o limite de isenção | Pais, avós ou bisavós
  41 Menor pobre de até 21 anos no início do ano-calendário que crie e eduque, sob guarda judicial | Menor pobre até 21 anos no início do ano
  51 Pessoa absolutamente incapaz de quem seja tutor ou curador | Pessoa incapaz sob tutela ou curatela
  52 2022- Companheiro que não mora com o titular, com filho em comum | Companheiro em outra residência
`);
