/*
 * Picks the dates, help texts and page links that belong to one exercise. The three exported
 * functions each take the exercise as a number, and the routes in `rotas.ts` call them only after
 * checking it, since nothing here refuses an unknown year. Dates come from a table of exceptions
 * with a common fallback. Help texts are built anew on each call, because they name the calendar
 * year, which is one less than the exercise. Links depend on the `Enderecar` function handed in,
 * which turns a page name into an address.
 */
import type { Enderecar } from '../paginas/rotas';

/** Day and month; the screens add the exercise as the year. */
const datas = {
  dataLimitePrimeiraQuota: '10/05/',
  dataLimiteParcelamentoQuota: '31/05/',
  dataHoraLimiteTransmissao: '31/05/',
  dataPaMaed: '01/06/',
  dataVencimentoDarf: '31/05/',
  dataVencimentoDarfAuxilioEmergencial: '31/05/',
  dataVencimentoDarfEcaIdoso: '31/05/',
};

/** Where the delivery did not end on the last day of May. */
const outrosPrazos: Record<number, { quota: string; fim: string; multa: string }> = {
  2018: { quota: '31/03/', fim: '30/04/', multa: '01/05/' },
  2019: { quota: '31/03/', fim: '30/04/', multa: '01/05/' },
  2020: { quota: '10/06/', fim: '30/06/', multa: '01/07/' },
};

/**
 * The three dates of an exception fill all seven fields: `fim` serves five of them, `quota` and
 * `multa` one each. For 2018 the transmission limit and the three DARF due dates are thus '30/04/'
 * and `dataPaMaed` is '01/05/', the day after. The return type ties both branches to the keys of
 * `datas`, so a date added there must also be set in the exception branch. An exercise without an
 * exception gets the shared `datas` object itself, not a copy, so callers must not change it.
 */
export function datasDo(exercicio: number): typeof datas {
  const prazo = outrosPrazos[exercicio];
  // The table's type promises an entry for every number, but at run time 2021 finds `undefined`;
  // this test is what leads it to the common dates.
  return prazo
    ? {
        dataLimitePrimeiraQuota: prazo.quota,
        dataLimiteParcelamentoQuota: prazo.fim,
        dataHoraLimiteTransmissao: prazo.fim,
        dataPaMaed: prazo.multa,
        dataVencimentoDarf: prazo.fim,
        dataVencimentoDarfAuxilioEmergencial: prazo.fim,
        dataVencimentoDarfEcaIdoso: prazo.fim,
      }
    : datas;
}

/** The first exercise that has "Renda Variável". */
const RENDA_VARIAVEL_DESDE = 2021;

/** Gains on other sales have no page here. */
const foraDaBolsa = (ano: number) => (ano + 1 < RENDA_VARIAVEL_DESDE ? '' : ' fora da bolsa');

/** What has no page here. */
const semLugar = (ano: number) =>
  `rendimentos do exterior, resultado da atividade rural ou ganho tributável na venda de bens${foraDaBolsa(ano) || ' ou em bolsa'}`;

/** By the page's key: the text for a wide screen, and a shorter one for phones. Who reads "this year" in May thinks of the wrong one. */
const ajuda = (ano: number): Record<string, [string, string]> => ({
  identificacao: [
    'Confira seus dados pessoais, o endereço e a ocupação principal. O que mudou desde a última declaração deve ser corrigido aqui.',
    'Confira seus dados, o endereço e a ocupação.',
  ],
  terceiros: [
    'Informe seus dependentes, quem recebe pensão alimentícia sua, o cônjuge e, no caso de espólio, o inventariante. Os rendimentos, os bens e as dívidas dos dependentes também contam nesta declaração: eles não entregam outra.',
    'Informe dependentes, alimentandos e cônjuge. Os rendimentos e bens dos dependentes também contam nesta declaração.',
  ],
  rendimentos: [
    `Informe tudo o que você e seus dependentes receberam em ${ano}: salários, aluguéis, aposentadoria, aplicações, também o que é isento. Quem teve ${semLugar(ano)} entrega a declaração pelo programa de computador.`,
    `Informe tudo o que você e seus dependentes receberam em ${ano}. Quem teve ${semLugar(ano)} entrega a declaração pelo programa de computador.`,
  ],
  pagamentos: [
    `Informe o que você pagou em ${ano} com saúde, educação e previdência, suas e dos dependentes desta declaração, e com pensão e doações. Despesas de quem declara em separado, também do cônjuge, vão na declaração dele. Guarde os recibos por cinco anos.`,
    `Informe despesas e doações de ${ano}, suas e dos dependentes desta declaração. Guarde os recibos.`,
  ],
  bens: [
    `Informe o que você tinha e o que devia em 31/12/${ano - 1} e em 31/12/${ano}: os bens pelo que já pagou por eles, as contas e as dívidas pelo saldo. O ganho tributável na venda de um bem${foraDaBolsa(ano)} não é declarado aqui: quem o teve entrega a declaração pelo programa de computador.`,
    `Informe os bens pelo que já pagou por eles, as contas e as dívidas pelo saldo em 31/12. Quem teve ganho tributável na venda de um bem${foraDaBolsa(ano)} entrega a declaração pelo programa de computador.`,
  ],
  rendaVariavelMes: [
    `Informe o ganho ou a perda de cada mês de ${ano} com a venda de ações e de cotas de fundos imobiliários: o que esses fundos pagam a cada mês é isento e vai em Rendimentos. Quem negociou opções, futuros, ETF ou BDR entrega a declaração pelo programa de computador. O ganho em operações comuns com ações é isento em mês em que você vendeu até R$ 20.000,00: informe-o em Rendimentos, não aqui. O de day-trade nunca é isento. O imposto e os prejuízos a compensar são calculados, mas esse imposto se paga mês a mês, com DARF próprio: ele não entra no resultado da declaração.`,
    `Informe o resultado de cada mês de ${ano} com a venda de ações e de cotas de fundos imobiliários. Quem negociou opções, futuros, ETF ou BDR entrega a declaração pelo programa de computador. Ganho comum com ações em mês de vendas até R$ 20.000,00 é isento e vai em Rendimentos; o de day-trade, não. O imposto se paga à parte, mês a mês.`,
  ],
  resumo: [
    'Compare as duas formas de tributação e escolha. Está marcada a que você escolheu: confira se é a mais vantajosa.',
    'Compare e escolha a forma de tributação.',
  ],
});

/**
 * The texts speak of the year the income was received, hence `exercicio - 1`: for 2021 they name
 * 2020, and the assets text compares 31/12/2019 with 31/12/2020. The filter drops the
 * `rendaVariavelMes` entry before 2021, and `foraDaBolsa` switches at the same exercise through
 * `ano + 1`. The two must move together: in 2020 the texts send stock exchange gains to the
 * computer program, while from 2021 they exclude only sales outside the exchange. Each pair then
 * becomes an object, wide text first.
 */
export const ajudaDo = (exercicio: number) =>
  Object.fromEntries(
    Object.entries(ajuda(exercicio - 1))
      .filter(([ficha]) => ficha !== 'rendaVariavelMes' || exercicio >= RENDA_VARIAVEL_DESDE)
      .map(([ficha, [textoAjuda, textoAjudaMobile]]) => [ficha, { textoAjuda, textoAjudaMobile }]),
  );

/**
 * Only the terms link carries the exercise; the other addresses are the same for each one. Its
 * query is appended with '?', so `pagina` must return an address without a query of its own. In
 * `orientacoes` the `codigo` starts again at 1 in each group, so it identifies an item only
 * together with its group. The spec collects the values under `url` at any depth and opens them,
 * so a page name used here needs a page that answers.
 */
export const linksDo = (exercicio: number, pagina: Enderecar) => ({
  'outros-links': [
    { secao: 'termos-condicoes', url: `${pagina('termos')}?exercicio=${exercicio}` },
    { secao: 'ajuda-selos', url: pagina('niveis') },
  ],
  servicos: [
    { secao: 'autorizacao', nome: 'Autorizar outra pessoa', url: pagina('autorizacoes') },
    { secao: 'carne-leao', nome: 'Carnê-leão', url: pagina('carne-leao') },
    { secao: 'consultar-restituicao', nome: 'Consultar restituição', url: pagina('restituicao') },
    { secao: 'comunicar-saida', nome: 'Comunicar saída do país', url: pagina('saida') },
    { secao: 'aliquota-efetiva', nome: 'Simular alíquota efetiva', url: pagina('aliquota-efetiva') },
    { secao: 'rra', nome: 'Rendimentos acumulados', url: pagina('rra') },
  ],
  orientacoes: [
    {
      nome: 'Antes de declarar',
      itens: [
        { codigo: 1, nome: 'Quem deve declarar', url: pagina('quem-deve-declarar') },
        { codigo: 2, nome: 'Documentos necessários', url: pagina('documentos') },
      ],
    },
    {
      nome: 'Depois de entregar',
      itens: [
        { codigo: 1, nome: 'Como retificar', url: pagina('retificar') },
        { codigo: 2, nome: 'Como pagar o imposto', url: pagina('pagar') },
      ],
    },
  ],
});
