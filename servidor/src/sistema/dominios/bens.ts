/*
 * Holds the code tables for assets and debts and picks the asset codes that fit an exercise. Up to
 * 2021 assets have one flat list; from 2022 a code counts only together with its group, so the
 * result changes shape from an array to an object keyed by group. tiposBensDireitos makes that
 * choice, while the groups and the debts are plain tables. Callers must know the exercise before
 * they read a code, because the same digits name different things in the two schemes.
 */
import { doExercicio, type ItemDominio, tabela } from './tabela';

/**
 * Codes are unique across this whole list, and their meaning doesn't carry over to the grouped
 * one: 21 is a land vehicle here, but from 2022 that is code 01 in group 02, and 01 here is a
 * residential building. Values must not be moved between exercises by code alone.
 */
const ate2021 = tabela(`
  01 Prédio residencial
  02 Prédio comercial
  03 Galpão
  11 Apartamento
  12 Casa
  13 Terreno
  14 Imóvel rural
  15 Sala ou conjunto comercial
  16 Construção
  17 Benfeitorias
  18 Loja
  19 Outros bens imóveis
  21 Veículo automotor terrestre: caminhão, automóvel, moto | Veículo terrestre
  22 Aeronave
  23 Embarcação
  24 Bem relacionado ao exercício de atividade autônoma | Bem de atividade autônoma
  25 Joia, quadro, objeto de arte, de coleção, antiguidade | Joias e obras de arte
  26 Linha telefônica
  29 Outros bens móveis
  31 Ações, inclusive as listadas em bolsa | Ações
  32 Quotas ou quinhões de capital | Quotas de capital
  39 Outras participações societárias
  41 Caderneta de poupança | Poupança
  45 Aplicação de renda fixa: CDB, RDB e outros | Renda fixa
  46 Ouro, ativo financeiro
  47 Mercados futuros, de opções e a termo
  49 Outras aplicações e investimentos
  51 Crédito decorrente de empréstimo
  52 Crédito decorrente de alienação
  53 Plano PGBL ou FAPI
  54 Poupança para construção ou aquisição de bem imóvel | Poupança para imóvel
  59 Outros créditos e poupança vinculados
  61 Depósito bancário em conta corrente no país | Conta corrente no país
  62 Depósito bancário em conta corrente no exterior | Conta corrente no exterior
  63 Dinheiro em espécie, moeda nacional
  64 Dinheiro em espécie, moeda estrangeira
  69 Outros depósitos à vista e numerário
  71 Fundo de curto prazo
  72 Fundo de longo prazo e em direitos creditórios | Fundo de longo prazo
  73 Fundo de investimento imobiliário
  74 Fundo de ações, inclusive carteira livre | Fundo de ações
  79 Outros fundos
  80 Fundo de índice de mercado
  81 Criptoativo: bitcoin
  82 Criptoativo: outras moedas digitais
  89 Criptoativo: demais
  91 Licença e concessão especiais
  92 Título de clube e assemelhado
  93 Direito de autor, de inventor e patente
  94 Direito de lavra e assemelhado
  95 Consórcio não contemplado
  96 Leasing
  97 VGBL
  99 Outros bens e direitos
`);

/** The schemas of 2019 and 2020 know no crypto assets. */
const criptoativos = ['81', '82', '89'];

/**
 * The codes must stay the same as the keys of porGrupo: a group that is added to one and not to
 * the other would either have no types to choose from or never be offered.
 */
export const grupoBens = tabela(`
  01 Bens imóveis
  02 Bens móveis
  03 Participações societárias
  04 Aplicações e investimentos
  05 Créditos
  06 Depósito à vista e numerário
  07 Fundos
  08 Criptoativos
  99 Outros bens e direitos
`);

/**
 * Types by the code of their group. Item codes start again in each group, so 01 is a building in
 * group 01, a vehicle in 02 and shares in 03; store both codes, never the item's alone. Look
 * groups up by key and don't rely on their order: JavaScript takes '99' for an integer key and
 * lists it before '01' to '08', whose leading zero makes them ordinary strings. The order for
 * display is that of grupoBens.
 */
const porGrupo: Record<string, ItemDominio[]> = {
  '01': tabela(`
    01 Prédio residencial
    02 Prédio comercial
    03 Galpão
    11 Apartamento
    12 Casa
    13 Terreno
    14 Imóvel rural
    15 Sala ou conjunto comercial
    16 Construção
    17 Benfeitorias
    18 Loja
    99 Outros bens imóveis`),
  '02': tabela(`
    01 Veículo automotor terrestre: caminhão, automóvel, moto | Veículo terrestre
    02 Aeronave
    03 Embarcação
    04 Bem relacionado ao exercício de atividade autônoma | Bem de atividade autônoma
    05 Joia, quadro, objeto de arte, de coleção, antiguidade | Joias e obras de arte
    99 Outros bens móveis`),
  '03': tabela(`
    01 Ações, inclusive as listadas em bolsa | Ações
    02 Quotas ou quinhões de capital | Quotas de capital
    99 Outras participações societárias`),
  '04': tabela(`
    01 Depósito em conta poupança | Poupança
    02 Títulos públicos e privados sujeitos a tributação: Tesouro Direto, CDB, RDB | CDB, Tesouro Direto e outros tributados
    03 Títulos isentos: LCI, LCA, CRI, CRA e debêntures de infraestrutura | LCI, LCA e outros isentos
    04 Ativos negociados em bolsa, exceto ações e fundos | Outros ativos de bolsa
    05 Ouro, ativo financeiro
    99 Outras aplicações e investimentos`),
  '05': tabela(`
    01 Empréstimos concedidos
    02 Crédito decorrente de alienação
    99 Outros créditos`),
  '06': tabela(`
    01 Depósito em conta corrente ou conta pagamento | Conta corrente
    10 Dinheiro em espécie, moeda nacional
    11 Dinheiro em espécie, moeda estrangeira
    99 Outros depósitos à vista e numerário`),
  '07': tabela(`
    01 Fundos de investimento sujeitos à tributação periódica | Fundo com tributação periódica
    02 Fundos de investimento nas cadeias produtivas agroindustriais (Fiagro) | Fundo do agronegócio (Fiagro)
    03 Fundos de investimento imobiliário (FII) | Fundo imobiliário (FII)
    04 Fundos de investimento em ações e fundos mútuos de privatização | Fundo de ações
    05 Fundos de investimento de infraestrutura ou em participações de infraestrutura | Fundo de infraestrutura
    06 Fundos de investimento em participações | Fundo em participações
    07 Fundos de investimento em índice de mercado de ações | Fundo de índice de ações
    08 Fundos de investimento em índice de mercado de renda fixa | Fundo de índice de renda fixa
    09 Demais ETF negociados em bolsa | Outros fundos de índice
    10 Fundos de investimento em direitos creditórios | Fundo em direitos creditórios
    11 Fundos de investimento sem tributação periódica | Fundo sem tributação periódica
    99 Outros fundos | Outros fundos`),
  '08': tabela(`
    01 Criptoativo bitcoin
    02 Outras criptomoedas
    03 Moedas digitais de valor estável (stablecoins) | Stablecoins
    10 Tokens não fungíveis (NFT) | NFT
    99 Outros criptoativos`),
  '99': tabela(`
    01 Licença e concessão especiais
    02 Título de clube e assemelhado
    03 Direito de autor, de inventor e patente
    04 Direito de lavra e assemelhado
    05 Consórcio não contemplado
    06 VGBL
    07 Leasing com opção de compra | Leasing
    99 Outros bens e direitos`),
};

/** A list up to 2021; from 2022 one list for each group. */
export const tiposBensDireitos = (exercicio: number) => {
  // The exercise is applied inside each group here because obterDominio does it only for arrays
  // and passes an object on as it is. For 2022 the result has the form { '01': [...], '02': [...]
  // }, with a list under each key.
  if (exercicio >= 2022) {
    return Object.fromEntries(Object.entries(porGrupo).map(([grupo, itens]) => [grupo, doExercicio(itens, exercicio)]));
  }
  // The flat list goes out whole for 2018 and 2021. For 2020 the filter drops 81, 82 and 89 but
  // keeps 80, the index fund next to them. It makes a new array, so the shared list stays complete
  // for the other exercises.
  return exercicio === 2018 || exercicio === 2021 ? ate2021 : ate2021.filter(({ codigo }) => !criptoativos.includes(codigo));
};

/**
 * One list for all exercises, with numbers of its own: 11 is a bank here and an apartment among
 * the assets up to 2021.
 */
export const tiposDividasOnus = tabela(`
  11 Estabelecimento bancário comercial
  12 Sociedade de crédito, financiamento e investimento | Financeira
  13 Outras pessoas jurídicas
  14 Pessoas físicas
  15 Empréstimos contraídos no exterior
  16 Outras dívidas e ônus reais | Outras dívidas
`);
