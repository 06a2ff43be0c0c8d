/** Names of the summary's figures, under the keys of the figures and in the order in which they are read. */
export const LABELS_RESUMO_COMPLETO = {
  completa: {
    deducoes: {
      contribuicaoPrevidenciaOficial:
        'Contribuição à previdência oficial e à previdência complementar pública (até o limite do patrocinador)',
      contribuicaoPrevidenciaOficialRRA: 'Contribuição à previdência oficial (Rendimentos recebidos acumuladamente)',
      contribuicaoPrevidenciaComplementar:
        'Contribuição à previdência complementar, pública (acima do limite do patrocinador) ou privada, e Fapi',
      dependentes: 'Dependentes',
      despesasInstrucao: 'Despesas com instrução',
      despesasMedicas: 'Despesas médicas',
      pensaoAlimenticiaJudicial: 'Pensão alimentícia judicial',
      pensaoAlimenticiaEscrituraPublica: 'Pensão alimentícia por escritura pública',
      pensaoAlimenticiaJudicialRRA: 'Pensão alimentícia judicial (Rendimentos recebidos acumuladamente)',
      livroCaixa: 'Livro caixa',
      totalDeducoes: 'Total das deduções',
    },
    calculoImposto: {
      impostoDevido: {
        baseCalculo: 'Base de cálculo',
        impostoDevido: 'Imposto devido',
        deducaoIncentivo: 'Dedução de incentivo',
        impostoDevidoI: 'Imposto devido I',
        contribuicaoPatronal: 'Contribuição prev. emp. doméstico',
        impostoDevidoII: 'Imposto devido II',
        impostoDevidoRRA: 'Imposto devido RRA',
        totalImpostoDevido: 'Total do imposto devido',
      },
    },
  },
  simplificada: {
    calculoImposto: {
      impostoDevido: {
        descontoSimplificado: 'Desconto simplificado',
        baseCalculo: 'Base de cálculo do imposto',
        impostoDevido: 'Imposto devido',
        impostoDevidoRRA: 'Imposto devido RRA',
        totalImpostoDevido: 'Total do imposto devido',
      },
    },
  },
  rendimentosTributaveis: {
    recebidoPessoaJuridicaTitular: 'Recebidos de Pessoas Jurídicas pelo titular',
    recebidoPessoaJuridicaDependentes: 'Recebidos de Pessoas Jurídicas pelos dependentes',
    recebidoPessoaFisicaTitular: 'Recebidos de Pessoas Físicas pelo titular',
    recebidoPessoaFisicaDependentes: 'Recebidos de Pessoas Físicas pelos dependentes',
    rraTitular: 'Recebidos acumuladamente pelo titular',
    rraDependentes: 'Recebidos acumuladamente pelos dependentes',
    totalRendimentosTributaveis: 'Total dos rendimentos tributáveis',
  },
  outrasInformacoes: {
    /** The year follows each of these. */
    evolucaoPatrimonial: {
      bensDireitosAnoCalendarioAnterior: 'Bens e direitos em 31/12/',
      bensDireitosAnoCalendario: 'Bens e direitos em 31/12/',
      dividasOnusAnoCalendarioAnterior: 'Dívidas e ônus reais em 31/12/',
      dividasOnusAnoCalendario: 'Dívidas e ônus reais em 31/12/',
    },
    outrasInformacoes: {
      rendimentosIsentos: 'Rendimentos isentos e não tributáveis',
      rendimentosSujeitosTributacaoExclusiva: 'Tributação Exclusiva',
      rendimentosTributaveisExigibilidadeSuspensa: 'Rendimentos com exigibilidade suspensa',
      depositosJudiciaisImposto: 'Depósitos judiciais do imposto',
      doacoesEleitorais: 'Doações eleitorais',
    },
    rendaVariavel: {
      rendaVariavelImpostoLei: 'Total IRF (Lei n º 11.033 / 2004)',
      rendaVariavelImpostoPago: 'Imposto pago sobre Renda Variável',
      rendaVariavelImpostoDevido: 'Imposto devido sobre Renda Variável',
    },
  },
};

/**
 * The shape comes from the long labels themselves: without `as const` each text widens to
 * `string`, while the groups and their keys stay fixed. A set typed with it may change any wording
 * but can't drop a key. A new figure added to a group that the short set spreads, such as
 * `deducoes`, appears there at once with its long text. One added to `evolucaoPatrimonial`, which
 * the short set writes out in full, does not compile until it has a short text as well.
 */
export type LabelsResumo = typeof LABELS_RESUMO_COMPLETO;

/**
 * These three groups are taken out because a spread copies one level only: `completa`, given anew
 * below, replaces the whole group, so its inner groups have to be spread again before single texts
 * are changed. Thus `dependentes` keeps 'Dependentes' while `contribuicaoPatronal` becomes 'Prev.
 * doméstico'. `simplificada` is not overridden, and so both sets share the same object. Spreading
 * first also keeps the order, since a key set again stays in its old place and `linhasResumo`
 * follows the order of the keys. The blank that ends 'Bens e direitos em ' is needed, as the year
 * follows it.
 */
const { completa, outrasInformacoes, rendimentosTributaveis } = LABELS_RESUMO_COMPLETO;

/** The same for small screens. */
export const LABELS_RESUMO_RESUMIDO: LabelsResumo = {
  ...LABELS_RESUMO_COMPLETO,
  completa: {
    deducoes: {
      ...completa.deducoes,
      contribuicaoPrevidenciaOficial: 'Prev. públicas',
      contribuicaoPrevidenciaOficialRRA: 'Prev. públicas – RRA',
      contribuicaoPrevidenciaComplementar: 'Prev. privadas',
      pensaoAlimenticiaEscrituraPublica: 'Pensão escritura pública',
      pensaoAlimenticiaJudicialRRA: 'Pensão alimentícia judicial – RRA',
    },
    calculoImposto: {
      impostoDevido: { ...completa.calculoImposto.impostoDevido, contribuicaoPatronal: 'Prev. doméstico' },
    },
  },
  rendimentosTributaveis: {
    ...rendimentosTributaveis,
    recebidoPessoaJuridicaTitular: 'Tributáveis – titular',
    recebidoPessoaJuridicaDependentes: 'Tributáveis – dependentes',
    recebidoPessoaFisicaTitular: 'Do Carnê-Leão – titular',
    recebidoPessoaFisicaDependentes: 'Do Carnê-Leão – dependentes',
    rraTitular: 'RRA – titular',
    rraDependentes: 'RRA – dependentes',
  },
  outrasInformacoes: {
    evolucaoPatrimonial: {
      bensDireitosAnoCalendarioAnterior: 'Bens e direitos em ',
      bensDireitosAnoCalendario: 'Bens e direitos em ',
      dividasOnusAnoCalendarioAnterior: 'Dívidas e ônus em ',
      dividasOnusAnoCalendario: 'Dívidas e ônus em ',
    },
    outrasInformacoes: {
      ...outrasInformacoes.outrasInformacoes,
      rendimentosIsentos: 'Isentos',
      rendimentosSujeitosTributacaoExclusiva: 'Trib. exclusiva',
      rendimentosTributaveisExigibilidadeSuspensa: 'Exigib. suspensa',
    },
    rendaVariavel: {
      ...outrasInformacoes.rendaVariavel,
      rendaVariavelImpostoDevido: 'Imposto devido sobre ganho líquido em Renda Variável',
    },
  },
};
