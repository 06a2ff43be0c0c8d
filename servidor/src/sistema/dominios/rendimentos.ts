/*
 * Builds the code lists for exempt income, exclusively taxed income and occurrences of income from
 * individuals, once, when the module loads. `tabela` turns each line of text into an item, and two
 * of the lists then pass through a `map` that adds fields derived from the code. Year marks such
 * as `2022-` become an `exercicios` range on the item and filter nothing here, so a reader has to
 * pass the list through `doExercicio` to get what one exercise has. A line that `tabela` can't
 * match throws at load, not at first use.
 */
import { tabela } from './tabela';

/** Nobody is asked whose these are, so that they count as the holder's: "T" in place of "TD". */
const semPessoa = new Set(['03', '05', '06', '07', '08', '15', '22', '23', '24', '25', '27']);

/** The system computes 22 and 27. The lists need their texts, though nobody may choose them. */
export const tiposRendimentoIsento = tabela(`
  01 Bolsas de estudo e de pesquisa, sem contrapartida de serviços | Bolsas de estudo e pesquisa
  02 Bolsas de médico-residente | Bolsas de médico-residente
  03 Capital de apólices de seguro ou pecúlio por morte, e prêmio restituído | Seguro ou pecúlio por morte
  04 Indenizações por rescisão de contrato de trabalho, acidente de trabalho e FGTS | Indenizações trabalhistas e FGTS
  05 Ganho de capital na venda de bem ou direito de pequeno valor, ou do único imóvel | Ganho de capital isento
  06 Ganho de capital na venda de imóvel residencial para compra de outro em 180 dias | Venda de imóvel para comprar outro
  07 Ganho de capital na venda de moeda estrangeira em espécie até o limite | Venda de moeda estrangeira
  08 Moradia, alimentação e transporte fornecidos pelo empregador | Benefícios do empregador
  09 Lucros e dividendos recebidos | Lucros e dividendos
  10 Parcela isenta de aposentadoria, reforma ou pensão de quem tem 65 anos ou mais | Parcela isenta 65 anos
  11 Pensão, aposentadoria ou reforma por doença grave ou acidente em serviço | Aposentadoria por doença grave
  12 Rendimentos de caderneta de poupança, letras hipotecárias, LCI, LCA, CRI e CRA | Poupança e letras de crédito
  13 Rendimento de sócio de microempresa optante pelo Simples, exceto pró-labore e aluguéis | Sócio de empresa do Simples
  14 Transferências patrimoniais: doações e heranças | Doações e heranças
  15 2022- Parcela não tributável da atividade rural | Atividade rural, parcela isenta
  16 Imposto de anos anteriores compensado judicialmente no ano-calendário | Imposto compensado judicialmente
  17 75% do salário de servidor no exterior, convertido em reais | Servidor no exterior
  18 Incorporação de reservas ao capital e bonificações em ações | Bonificações em ações
  19 Transferências patrimoniais: meação e dissolução da sociedade conjugal | Meação
  20 Ganhos líquidos na venda de ações à vista até R$ 20.000,00 no mês | Vendas de ações até R$ 20.000
  21 Ganhos líquidos com ouro, ativo financeiro, até R$ 20.000,00 no mês | Vendas de ouro até R$ 20.000
  22 2021- Recuperação de prejuízos em renda variável | Prejuízos recuperados
  23 Rendimento bruto de transporte de carga e de máquinas, até 90% | Transporte de carga
  24 Rendimento bruto de transporte de passageiros, até 40% | Transporte de passageiros
  25 Restituição do imposto de anos anteriores | Restituição do imposto
  26 -2021 Outros | Outros
  27 2022- Juros de rendimentos recebidos acumuladamente | Juros de rendimentos acumulados
  28 2023- Pensão alimentícia | Pensão alimentícia
  99 2022- Outros | Outros
`).map((item) => ({ ...item, rendimentoDe: semPessoa.has(item.codigo) ? 'T' : 'TD' }));

/**
 * These items get no `rendimentoDe`, unlike the exempt ones. Only 05 is bound to years: `2021-`
 * splits into 2021 and an empty end, which counts as 0 and so becomes Infinity. `doExercicio` thus
 * drops 05 for 2020 and keeps it for 2021 and later.
 */
export const tiposRendimentoExclusivo = tabela(`
  01 13º salário do titular | 13º salário
  05 2021- Ganhos líquidos em renda variável | Renda variável
  06 Rendimentos de aplicações financeiras | Aplicações financeiras
  07 Rendimentos recebidos acumuladamente pelo titular | Recebidos acumuladamente
  08 13º salário dos dependentes | 13º salário dos dependentes
  09 Rendimentos recebidos acumuladamente pelos dependentes | Recebidos acumuladamente, dependentes
  10 Juros sobre capital próprio | Juros sobre capital próprio
  11 Participação nos lucros ou resultados | Participação nos lucros
  12 Outros | Outros
`);

/**
 * Each key is the last code of its group: 1 to 4, 5 to 8, and 9 alone. Integer keys are listed in
 * ascending order however they are written, and the search below relies on that.
 */
const tiposOcorrencia = { 4: 'Rendimento', 8: 'Deducao', 9: 'CarneLeao' };

/**
 * A code added here needs a group in `tiposOcorrencia` that reaches up to it.
 */
export const codigosOcorrenciaPF = tabela(`
  01 Trabalho não assalariado | Trabalho não assalariado
  02 Aluguéis | Aluguéis
  03 Outros | Outros
  04 Pensão alimentícia | Pensão alimentícia
  05 Previdência oficial | Previdência oficial
  06 Dependentes | Dependentes
  07 Pensão alimentícia paga | Pensão paga
  08 Livro caixa | Livro caixa
  09 Carnê-Leão pago | Carnê-Leão
`).map((item) => {
  // Takes the first group whose last code isn't below this one: 04 stops at 4 and is a Rendimento,
  // 05 passes 4 and stops at 8 as a Deducao. Both sides must be numbers, since as text "09" sorts
  // before "4" and all would be Rendimento. A code above 9 would find nothing and throw while the
  // module loads.
  const [, tipo] = Object.entries(tiposOcorrencia).find(([ultimo]) => Number(item.codigo) <= Number(ultimo))!;
  // The same value goes out under two names, so a change to one has to reach the other.
  return { ...item, tipo, tipoOcorrencia: tipo };
});
