import { Declaracao, Registro } from '../src/declaracao/declaracao';

/** Declarations worked out by hand, with every figure of the summary that is not zero; "C." and "S." mark the two options. */
export const EXEMPLOS: { nome: string; exercicio: number; listas: Partial<Declaracao>; esperado: Record<string, string> }[] = [
  {
    nome: 'exempt income only',
    exercicio: 2023,
    listas: {
      rendimentos: [
        { tipo: 'RendimentoIsento', codigo: '10', rendimentoDe: 'T', valor: '22.847,76', decimoTerceiroSalario: '1.903,98' },
        { tipo: 'RendimentoIsento', codigo: '12', rendimentoDe: 'T', valor: '350,10' },
      ],
      bens: [
        { tipo: 'BemDireito', situacaoAnoCalendarioAnterior: '10.000,00', situacaoAnoCalendario: '10.350,10' },
        { tipo: 'DividaOnus', codigo: '11', situacaoAnoCalendarioAnterior: '2.000,00', situacaoAnoCalendario: '1.500,00' },
      ],
    },
    esperado: {
      rendimentosIsentos: '25.101,84',
      opcaoTributacaoMaisVantajosa: 'C',
      bensDireitosAnoCalendarioAnterior: '10.000,00',
      bensDireitosAnoCalendario: '10.350,10',
      dividasOnusAnoCalendarioAnterior: '2.000,00',
      dividasOnusAnoCalendario: '1.500,00',
    },
  },
  {
    nome: 'both options, dependants, education limit; refund under C, tax to pay under S',
    exercicio: 2022,
    listas: {
      terceiros: [
        { tipo: 'Dependente', id: 'd1' },
        { tipo: 'Dependente', id: 'd2', cpf: '303.404.505-09' },
        { tipo: 'Alimentando', id: 'a2', cpf: '303.404.505-09' },
      ],
      rendimentos: [
        {
          tipo: 'RendimentoPJ',
          rendimentoDe: 'T',
          rendimentoRecebidoPJ: '80.000,00',
          contribuicaoPrevidenciaria: '8.000,00',
          impostoRetido: '9.000,00',
          decimoTerceiroSalario: '5.000,00',
          irrfSobreDecimoTerceiroSalario: '600,00',
        },
        {
          tipo: 'RendimentoPJ',
          rendimentoDe: 'D',
          idTerceiro: 'd1',
          rendimentoRecebidoPJ: '12.000,00',
          contribuicaoPrevidenciaria: '900,00',
        },
      ],
      pagamentos: [
        { tipo: 'Pagamento', codigo: '01', valorPago: '5.000,00', despesaRealizadaCom: 'T' },
        {
          ...{ tipo: 'Pagamento', codigo: '01', despesaRealizadaCom: 'D', idTerceiro: 'd1' },
          ...{ valorPago: '3.400,00', parcelaNaoDedutivel: '400,00' },
        },
        { tipo: 'Pagamento', codigo: '01', valorPago: '2.000,00', despesaRealizadaCom: 'D', idTerceiro: 'd2' },
        { tipo: 'Pagamento', codigo: '01', valorPago: '2.500,00', despesaRealizadaCom: 'A', idTerceiro: 'a2' },
        { tipo: 'Pagamento', codigo: '26', valorPago: '6.000,00', despesaRealizadaCom: 'T', parcelaNaoDedutivel: '500,00' },
      ],
    },
    esperado: {
      recebidoPessoaJuridicaTitular: '80.000,00',
      recebidoPessoaJuridicaDependentes: '12.000,00',
      totalRendimentosTributaveis: '92.000,00',
      'C.contribuicaoPrevidenciaOficial': '8.900,00',
      'C.dependentes': '4.550,16',
      'C.despesasInstrucao': '10.123,00',
      'C.despesasMedicas': '5.500,00',
      'C.totalDeducoes': '29.073,16',
      'C.valorTotalDisponivelECA': '412,35',
      'C.valorAtualDisponivelECA': '412,35',
      'C.baseCalculo': '62.926,84',
      'C.impostoDevido': '6.872,56',
      'C.impostoDevidoI': '6.872,56',
      'C.impostoDevidoII': '6.872,56',
      'C.totalImpostoDevido': '6.872,56',
      'C.aliquotaEfetiva': '7,47',
      'C.impostoRestituir': '2.127,44',
      'S.descontoSimplificado': '16.754,34',
      'S.baseCalculo': '75.245,66',
      'S.impostoDevido': '10.260,24',
      'S.totalImpostoDevido': '10.260,24',
      'S.aliquotaEfetiva': '11,15',
      'S.impostoPagar': '1.260,24',
      impostoRetidoFonteTitular: '9.000,00',
      totalImpostoPago: '9.000,00',
      rendimentosSujeitosTributacaoExclusiva: '5.000,00',
      opcaoTributacaoMaisVantajosa: 'C',
    },
  },
  {
    nome: 'pension limit; tax to pay',
    exercicio: 2021,
    listas: {
      rendimentos: [
        {
          tipo: 'RendimentoPJ',
          rendimentoDe: 'T',
          rendimentoRecebidoPJ: '100.000,00',
          contribuicaoPrevidenciaria: '9.000,00',
          impostoRetido: '8.000,00',
        },
      ],
      pagamentos: [
        { tipo: 'Pagamento', codigo: '36', valorPago: '15.000,00', despesaRealizadaCom: 'T' },
        { tipo: 'Pagamento', codigo: '37', valorPago: '6.000,00', valorEFPC: '4.000,00', despesaRealizadaCom: 'T' },
      ],
    },
    esperado: {
      recebidoPessoaJuridicaTitular: '100.000,00',
      totalRendimentosTributaveis: '100.000,00',
      'C.contribuicaoPrevidenciaOficial': '13.000,00',
      'C.contribuicaoPrevidenciaComplementar': '12.000,00',
      'C.totalDeducoes': '25.000,00',
      'C.valorTotalDisponivelECA': '611,56',
      'C.valorAtualDisponivelECA': '611,56',
      'C.baseCalculo': '75.000,00',
      'C.impostoDevido': '10.192,68',
      'C.impostoDevidoI': '10.192,68',
      'C.impostoDevidoII': '10.192,68',
      'C.totalImpostoDevido': '10.192,68',
      'C.aliquotaEfetiva': '10,19',
      'C.impostoPagar': '2.192,68',
      'S.descontoSimplificado': '16.754,34',
      'S.baseCalculo': '83.245,66',
      'S.impostoDevido': '12.460,24',
      'S.totalImpostoDevido': '12.460,24',
      'S.aliquotaEfetiva': '12,46',
      'S.impostoPagar': '4.460,24',
      impostoRetidoFonteTitular: '8.000,00',
      totalImpostoPago: '8.000,00',
      opcaoTributacaoMaisVantajosa: 'C',
    },
  },
  {
    nome: 'income from individuals, domestic employee, quotas',
    exercicio: 2019,
    listas: {
      rendimentos: [
        {
          tipo: 'RendimentoPF',
          tipoOcorrencia: 'Rendimento',
          codigoOcorrencia: '01',
          mes: 'DEZ',
          rendimentoDe: 'T',
          valor: '60.000,00',
        },
        {
          tipo: 'RendimentoPF',
          tipoOcorrencia: 'Rendimento',
          codigoOcorrencia: '02',
          mes: 'DEZ',
          rendimentoDe: 'T',
          valor: '12.000,00',
        },
        {
          tipo: 'RendimentoPF',
          tipoOcorrencia: 'Deducao',
          codigoOcorrencia: '05',
          mes: 'DEZ',
          rendimentoDe: 'T',
          valor: '6.000,00',
        },
        {
          tipo: 'RendimentoPF',
          tipoOcorrencia: 'Deducao',
          codigoOcorrencia: '06',
          mes: 'DEZ',
          rendimentoDe: 'T',
          valor: '379,18',
          qtdDependentes: 2,
        },
        {
          tipo: 'RendimentoPF',
          tipoOcorrencia: 'Deducao',
          codigoOcorrencia: '08',
          mes: 'DEZ',
          rendimentoDe: 'T',
          valor: '20.000,00',
        },
        {
          tipo: 'RendimentoPF',
          tipoOcorrencia: 'CarneLeao',
          codigoOcorrencia: '09',
          mes: 'DEZ',
          rendimentoDe: 'T',
          valor: '1.000,00',
        },
      ],
      pagamentos: [
        { tipo: 'Pagamento', codigo: '50', valorPago: '1.500,00' },
        { tipo: 'DoacaoECA', valorPago: '100,00' },
        { tipo: 'ImpostoPagoRetido', valorPago: '100,00' },
      ],
    },
    esperado: {
      recebidoPessoaFisicaTitular: '72.000,00',
      totalRendimentosTributaveis: '72.000,00',
      'C.contribuicaoPrevidenciaOficial': '6.000,00',
      'C.livroCaixa': '20.000,00',
      'C.totalDeducoes': '26.000,00',
      'C.valorTotalDisponivelECA': '81,49',
      'C.baseCalculo': '46.000,00',
      'C.impostoDevido': '2.716,49',
      'C.deducaoIncentivo': '81,49',
      'C.impostoDevidoI': '2.635,00',
      'C.contribuicaoPatronal': '1.200,32',
      'C.impostoDevidoII': '1.434,68',
      'C.totalImpostoDevido': '1.434,68',
      'C.aliquotaEfetiva': '1,99',
      'C.impostoPagar': '334,68',
      'S.descontoSimplificado': '14.400,00',
      'S.baseCalculo': '57.600,00',
      'S.impostoDevido': '5.407,68',
      'S.totalImpostoDevido': '5.407,68',
      'S.aliquotaEfetiva': '7,51',
      'S.impostoPagar': '4.307,68',
      carneLeaoTitular: '1.000,00',
      impostoComplementar: '100,00',
      totalImpostoPago: '1.100,00',
      opcaoTributacaoMaisVantajosa: 'C',
    },
  },
  {
    nome: 'accumulated income',
    exercicio: 2022,
    listas: {
      rendimentos: [
        {
          tipo: 'RendimentoPJ',
          rendimentoDe: 'T',
          rendimentoRecebidoPJ: '30.000,00',
          contribuicaoPrevidenciaria: '2.400,00',
          impostoRetido: '200,00',
        },
        {
          tipo: 'RendimentoRRA',
          opcaoTributacao: 'A',
          rendimentoDe: 'T',
          mes: 'MAR',
          valor: '58.096,02',
          parcelaIsenta: '1.903,98',
          contribuicaoPrevidenciaria: '3.000,00',
          impostoRetido: '1.500,00',
          valorAcaoJudicial: '4.000,00',
        },
      ],
    },
    esperado: {
      recebidoPessoaJuridicaTitular: '30.000,00',
      rraTitular: '58.096,02',
      totalRendimentosTributaveis: '88.096,02',
      'C.contribuicaoPrevidenciaOficial': '2.400,00',
      'C.contribuicaoPrevidenciaOficialRRA': '3.000,00',
      'C.totalDeducoes': '5.400,00',
      'C.valorTotalDisponivelECA': '738,54',
      'C.valorAtualDisponivelECA': '738,54',
      'C.baseCalculo': '82.696,02',
      'C.impostoDevido': '12.309,09',
      'C.impostoDevidoI': '12.309,09',
      'C.impostoDevidoII': '12.309,09',
      'C.totalImpostoDevido': '12.309,09',
      'C.aliquotaEfetiva': '13,97',
      'C.impostoPagar': '10.609,09',
      'S.descontoSimplificado': '16.754,34',
      'S.baseCalculo': '71.341,68',
      'S.impostoDevido': '9.186,64',
      'S.totalImpostoDevido': '9.186,64',
      'S.aliquotaEfetiva': '10,43',
      'S.impostoPagar': '7.486,64',
      impostoRetidoFonteTitular: '200,00',
      impostoRetidoRRA: '1.500,00',
      totalImpostoPago: '1.700,00',
      rendimentosIsentos: '5.903,98',
      opcaoTributacaoMaisVantajosa: 'S',
    },
  },
  {
    nome: 'variable income with losses carried over',
    exercicio: 2023,
    listas: {
      rendaVariavel: [
        {
          tipo: 'RendaVariavel',
          mes: 'DEZ',
          rendaVariavelDe: 'T',
          tipoOcorrencia: 'ComumDayTrade',
          ganhoPerdaComumAcoes: '8.000,00',
          ganhoPerdaDayTradeAcoes: '1.000,00',
          impostoRetidoLeiMes: '2,00',
          impostoRetidoDayTradeMes: '10,00',
          impostoPago: '446,50',
        },
        {
          tipo: 'RendaVariavel',
          mes: 'JAN',
          rendaVariavelDe: 'T',
          tipoOcorrencia: 'ComumDayTrade',
          ganhoPerdaComumAcoes: '-5.000,00',
          ganhoPerdaDayTradeAcoes: '100,00',
          resultadoNegativoMesAnteriorComum: '1.000,00',
          resultadoNegativoMesAnteriorDayTrade: '300,00',
          impostoRetidoLeiMes: '1,50',
        },
        {
          tipo: 'RendaVariavel',
          mes: 'FEV',
          rendaVariavelDe: 'T',
          tipoOcorrencia: 'Imobiliario',
          ganhoPerdaImobiliario: '-400,00',
          resultadoNegativoMesAnteriorImobiliario: '900,00',
          impostoRetidoImobiliarioMes: '0,10',
        },
        {
          tipo: 'RendaVariavel',
          mes: 'MAI',
          rendaVariavelDe: 'T',
          tipoOcorrencia: 'Imobiliario',
          ganhoPerdaImobiliario: '1.000,00',
          impostoRetidoImobiliarioMes: '0,20',
          impostoPago: '119,70',
        },
      ],
    },
    esperado: {
      rendimentosIsentos: '6.700,00',
      rendimentosSujeitosTributacaoExclusiva: '2.820,00',
      rendaVariavelImpostoDevido: '580,00',
      rendaVariavelImpostoLei: '3,80',
      rendaVariavelImpostoPago: '566,20',
      opcaoTributacaoMaisVantajosa: 'C',
    },
  },
];

/** One record for each code from 01 to 99, of as many reais as its number: a sum tells which codes are in it. */
const deCadaCodigo = (campo: string, valores: string[], resto: Registro): Registro[] =>
  Array.from({ length: 99 }, (_, indice) => ({
    ...resto,
    [campo]: String(indice + 1).padStart(2, '0'),
    ...Object.fromEntries(valores.map((valor) => [valor, `${indice + 1},00`])),
  }));

/**
 * What records do beside a salary of 100.000,00, whose tax due is 17.067,68. Each figure stands with the exercise from which on it
 * holds: a new exercise that changes one has a row of its own here.
 */
export const POR_EXERCICIO: { nome: string; listas: Partial<Declaracao>; esperado: Record<string, Record<number, string>> }[] = [
  {
    nome: 'nothing else',
    listas: {},
    esperado: {
      'C.impostoDevido': { 2018: '17.067,68' },
      'S.descontoSimplificado': { 2018: '16.754,34' },
      'S.impostoDevido': { 2018: '12.460,24' },
    },
  },
  {
    nome: 'family members of each kind',
    listas: { terceiros: [{ tipo: 'Dependente' }, { tipo: 'Conjuge' }, { tipo: 'Alimentando' }] },
    esperado: { 'C.dependentes': { 2018: '2.275,08' } },
  },
  {
    nome: 'payments of all codes',
    listas: {
      pagamentos: [
        ...deCadaCodigo('codigo', ['valorPago'], { tipo: 'Pagamento', despesaRealizadaCom: 'T', valorEFPC: '7,00' }),
        { tipo: 'Pagamento', codigo: '37', despesaRealizadaCom: 'T', valorPago: '5,00', valorEFPC: '7,00' },
      ],
    },
    esperado: {
      'C.despesasInstrucao': { 2018: '3,00' },
      // 09 to 22, 26
      'C.despesasMedicas': { 2018: '243,00' },
      'C.pensaoAlimenticiaJudicial': { 2018: '61,00' },
      'C.pensaoAlimenticiaEscrituraPublica': { 2018: '67,00' },
      'C.pensaoAlimenticia': { 2018: '128,00' },
      // 36, 38, and of 37 what the sponsor's share leaves
      'C.contribuicaoPrevidenciaComplementar': { 2018: '104,00' },
      // The sponsor's share, and no more than was paid
      'C.contribuicaoPrevidenciaOficial': { 2018: '12,00' },
      'C.totalDeducoes': { 2018: '490,00' },
      'C.contribuicaoPatronal': { 2018: '50,00', 2020: '0,00' },
    },
  },
  {
    nome: 'payments above their limits',
    listas: {
      pagamentos: [
        { tipo: 'Pagamento', codigo: '02', despesaRealizadaCom: 'T', valorPago: '5.000,00' },
        { tipo: 'Pagamento', codigo: '38', despesaRealizadaCom: 'T', valorPago: '15.000,00' },
        { tipo: 'Pagamento', codigo: '50', valorPago: '1.500,00' },
      ],
    },
    esperado: {
      'C.despesasInstrucao': { 2018: '3.561,50' },
      'C.contribuicaoPrevidenciaComplementar': { 2018: '12.000,00' },
      'C.contribuicaoPatronal': { 2018: '1.171,84', 2019: '1.200,32', 2020: '0,00' },
    },
  },
  {
    nome: 'a domestic employee, and so many deductions that little tax is due',
    listas: {
      pagamentos: [
        { tipo: 'Pagamento', codigo: '26', despesaRealizadaCom: 'T', valorPago: '70.000,00' },
        { tipo: 'Pagamento', codigo: '50', valorPago: '1.500,00' },
      ],
    },
    esperado: {
      'C.contribuicaoPatronal': { 2018: '536,42', 2020: '0,00' },
      'C.totalImpostoDevido': { 2018: '0,00', 2020: '536,42' },
    },
  },
  {
    nome: 'donations of all codes',
    listas: { pagamentos: deCadaCodigo('codigo', ['valorPago'], { tipo: 'Doacao' }) },
    // 40 to 44, and the health programmes 45 and 46
    esperado: { 'C.deducaoIncentivo': { 2018: '301,00', 2022: '210,00' } },
  },
  {
    nome: 'donations above their limits',
    listas: {
      pagamentos: ['40', '45', '46'].map((codigo) => ({ tipo: 'Doacao', codigo, valorPago: '2.000,00' })),
    },
    // 6 % of the tax due, and twice 1 %
    esperado: {
      'C.deducaoIncentivo': { 2018: '1.365,40', 2022: '1.024,06' },
      'C.valorTotalDisponivelECA': { 2018: '0,00' },
    },
  },
  {
    nome: 'donations made in the declaration',
    listas: {
      pagamentos: [
        { tipo: 'DoacaoECA', valorPago: '600,00' },
        { tipo: 'DoacaoIdoso', valorPago: '100,00' },
      ],
    },
    // 3 % of the tax due for each statute, together 6 %
    esperado: {
      'C.deducaoIncentivo': { 2018: '512,03', 2020: '612,03' },
      'C.valorTotalDisponivelECA': { 2018: '512,03', 2020: '1.024,06' },
      'C.valorAtualDisponivelECA': { 2018: '0,00', 2020: '324,06' },
    },
  },
  {
    nome: 'income of dependants, from individuals of all codes',
    listas: {
      rendimentos: [
        ...deCadaCodigo('codigoOcorrencia', ['valor'], { tipo: 'RendimentoPF', rendimentoDe: 'D', idTerceiro: 'd1' }),
        { tipo: 'RendimentoPF', codigoOcorrencia: '08', rendimentoDe: 'D', idTerceiro: 'd2', valor: '50,00' },
        { tipo: 'RendimentoPF', codigoOcorrencia: '01', rendimentoDe: 'T', valor: '1.000,00' },
        { tipo: 'RendimentoPJ', rendimentoDe: 'D', idTerceiro: 'd1', decimoTerceiroSalario: '30,00', impostoRetido: '20,00' },
      ],
    },
    esperado: {
      recebidoPessoaFisicaTitular: { 2018: '1.000,00' },
      recebidoPessoaFisicaDependentes: { 2018: '10,00' },
      'C.contribuicaoPrevidenciaOficial': { 2018: '5,00' },
      // What the cash book of each holds, up to what his own work brought.
      'C.livroCaixa': { 2018: '1,00' },
      'C.totalDeducoes': { 2018: '6,00' },
      carneLeaoTitular: { 2018: '0,00' },
      carneLeaoDependentes: { 2018: '9,00' },
      impostoRetidoFonteTitular: { 2018: '0,00' },
      impostoRetidoFonteDependentes: { 2018: '20,00' },
      rendimentosSujeitosTributacaoExclusiva: { 2018: '30,00' },
    },
  },
  {
    nome: 'exempt income of all codes',
    listas: {
      rendimentos: deCadaCodigo('codigo', ['valor', 'impostoRetido', 'contribuicaoPrevidenciaria'], {
        tipo: 'RendimentoIsento',
        rendimentoDe: 'T',
      }),
    },
    esperado: {
      // All but shares of other records: 88, 89, 98; 99 was one of them.
      rendimentosIsentos: { 2018: '4.576,00', 2022: '4.675,00' },
      // Of the seriously ill only, 11.
      impostoRetidoFonteTitular: { 2018: '11,00' },
      totalImpostoPago: { 2018: '11,00' },
      'C.contribuicaoPrevidenciaOficial': { 2018: '11,00' },
    },
  },
  {
    nome: 'income taxed at its source, of all codes',
    listas: { rendimentos: deCadaCodigo('codigo', ['valor'], { tipo: 'RendimentoTribExclusiva', rendimentoDe: 'T' }) },
    esperado: { rendimentosSujeitosTributacaoExclusiva: { 2018: '4.950,00' } },
  },
  {
    nome: 'what is told, and changes no tax',
    listas: {
      rendimentos: [
        {
          ...{ tipo: 'RendimentoPJExigibilidadeSuspensa', rendimentoDe: 'T' },
          ...{ rendimentoTributavelExigibilidadeSuspensa: '300,00', depositosJudiciais: '70,00' },
        },
      ],
      pagamentos: [{ tipo: 'DoacaoEleitoral', valorPago: '5,00' }],
    },
    esperado: {
      rendimentosTributaveisExigibilidadeSuspensa: { 2018: '300,00' },
      depositosJudiciaisImposto: { 2018: '70,00' },
      doacoesEleitorais: { 2018: '5,00' },
      'C.impostoPagar': { 2018: '17.067,68' },
    },
  },
  {
    nome: 'accumulated income in the annual adjustment',
    listas: {
      rendimentos: [
        {
          tipo: 'RendimentoRRA',
          opcaoTributacao: 'A',
          rendimentoDe: 'D',
          idTerceiro: 'd1',
          valor: '10.000,00',
          contribuicaoPrevidenciaria: '200,00',
          totalPensaoAlimenticia: '300,00',
          parcelaIsenta: '1.000,00',
          valorAcaoJudicial: '4.000,00',
          numeroMeses: '1,0',
        },
      ],
    },
    esperado: {
      rraTitular: { 2018: '0,00' },
      rraDependentes: { 2018: '10.000,00' },
      'C.impostoDevidoRRA': { 2018: '0,00' },
      'C.contribuicaoPrevidenciaOficialRRA': { 2018: '200,00' },
      'C.pensaoAlimenticiaJudicialRRA': { 2018: '300,00' },
      'C.totalDeducoes': { 2018: '500,00' },
      rendimentosIsentos: { 2018: '0,00', 2020: '1.000,00', 2022: '5.000,00' },
    },
  },
  {
    nome: 'accumulated income of ten months, taxed at its source',
    listas: {
      rendimentos: [
        ...['19.300,00', '19.439,80', '28.666,50', '37.910,50', '47.046,80'].map((valor) => ({ valor, numeroMeses: '10,0' })),
        // Its months are still missing.
        { valor: '90.000,00', rendimentoDe: 'D', idTerceiro: 'd1' },
      ].map((registro) => ({
        ...{ tipo: 'RendimentoRRA', opcaoTributacao: 'E', rendimentoDe: 'T', ...registro },
        ...{ contribuicaoPrevidenciaria: '100,00', totalPensaoAlimenticia: '200,00', impostoRetido: '10,00' },
      })),
    },
    esperado: {
      rraTitular: { 2018: '0,00' },
      rraDependentes: { 2018: '0,00' },
      'C.totalDeducoes': { 2018: '0,00' },
      // One in each bracket: 0,00 + 7,50 + 707,00 + 2.101,10 + 4.161,77.
      'C.impostoDevidoRRA': { 2018: '6.977,37' },
      'S.impostoDevidoRRA': { 2018: '6.977,37' },
      'C.aliquotaEfetiva': { 2018: '17,07' },
      'C.totalImpostoDevido': { 2018: '24.045,05' },
      'S.totalImpostoDevido': { 2018: '19.437,61' },
      impostoRetidoRRA: { 2018: '60,00' },
      // 150.863,60 without that tax
      rendimentosSujeitosTributacaoExclusiva: { 2018: '143.886,23' },
    },
  },
  {
    nome: 'a gain with real-estate funds',
    listas: {
      rendaVariavel: [
        {
          tipo: 'RendaVariavel',
          mes: 'MAI',
          rendaVariavelDe: 'T',
          tipoOcorrencia: 'Imobiliario',
          ganhoPerdaImobiliario: '1.000,00',
        },
      ],
    },
    esperado: {
      rendaVariavelImpostoDevido: { 2018: '0,00', 2021: '200,00' },
      rendimentosSujeitosTributacaoExclusiva: { 2018: '0,00', 2021: '800,00' },
    },
  },
];
