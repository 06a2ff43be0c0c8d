/** Members of any record that hold an amount. */
export const CAMPOS_MONETARIOS = new Set([
  ...['valor', 'valorPago', 'valorEFPC', 'valorTributavel', 'valorAcaoJudicial'],
  ...['valorDisponivel', 'valorDisponivelDoacaoNaDeclaracao', 'parcelaNaoDedutivel', 'parcelaIsenta'],
  ...['rendimentoRecebidoPJ', 'rendimentoTributavelExigibilidadeSuspensa', 'depositosJudiciais'],
  ...['contribuicaoPrevidenciaria', 'impostoRetido', 'decimoTerceiroSalario', 'irrfSobreDecimoTerceiroSalario'],
  ...['totalPensaoAlimenticia', 'impostoDevidoRRA', 'situacaoAnoCalendario', 'situacaoAnoCalendarioAnterior'],
  ...['ganhoPerdaComumAcoes', 'ganhoPerdaDayTradeAcoes', 'ganhoPerdaImobiliario', 'impostoPago', 'impostoPagar'],
  ...['resultadoNegativoMesAnteriorComum', 'resultadoNegativoMesAnteriorDayTrade', 'resultadoNegativoMesAnteriorImobiliario'],
  ...['impostoRetidoDayTradeMes', 'impostoRetidoLeiMes', 'impostoRetidoImobiliarioMes'],
]);
