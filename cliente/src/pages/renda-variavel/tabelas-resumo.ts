/*
 * Turns one month of one person into tables of label and text, ready for the periods component. A
 * fixed layout for each kind of operation names the record fields to show, and `tabelasDoMes`
 * fills it from the month's record or, when there is none, from the earlier balance. The layout
 * itself is never changed: each call maps it to new objects.
 */
import { Tabela } from '@components/periodos/periodos.component';

import { MesDaPessoa, registroDoMes, saldoAnterior, TipoOcorrencia } from './registro-do-mes';

interface Linha {
  /**
   * Shown as it stands, while `campo` is only used to look the value up.
   */
  rotulo: string;
  /**
   * Partly composed by `resultado`: the suffix "Comuns" gives `baseCalculoComuns`, but the earlier
   * losses take their own ending, as in `resultadoNegativoMesAnteriorComum`.
   */
  campo: string;
  /** Per cent, for a record that does not say it. */
  aliquota?: string;
  total?: boolean;
}

/**
 * In the layout the outer array holds columns and the inner one the tables stacked in a column:
 * "ComumDayTrade" has two tables in its first column and one in its second.
 */
interface TabelaDeCampos {
  titulo: string;
  linhas: Linha[];
}

/** A result and the tax on it: the same lines for every kind of operation. */
const resultado = (sufixo: string, aliquota: string, ganho: string, anterior: string): Linha[] => [
  { rotulo: 'Resultado líquido', campo: ganho },
  { rotulo: 'Prejuízos anteriores', campo: `resultadoNegativoMesAnterior${anterior}` },
  { rotulo: 'Base de cálculo', campo: `baseCalculo${sufixo}` },
  { rotulo: 'Prejuizo a compensar', campo: `prejuizoCompensar${sufixo}` },
  { rotulo: 'Alíquota do imposto', campo: `aliquotaImposto${aliquota}`, aliquota },
  { rotulo: 'IMPOSTO DEVIDO', campo: `impostoDevido${sufixo}`, total: true },
];

/**
 * Shared by both kinds, as the closing lines of their monthly consolidation.
 */
const PAGAMENTO: Linha[] = [
  { rotulo: 'Imposto a pagar', campo: 'impostoPagar', total: true },
  { rotulo: 'Imposto pago', campo: 'impostoPago' },
];

/** What the year shows of a month, in the columns in which it stands on a wide screen. */
const COLUNAS: Record<TipoOcorrencia, TabelaDeCampos[][]> = {
  ComumDayTrade: [
    [
      { titulo: 'Operações comuns', linhas: resultado('Comuns', '15', 'ganhoPerdaComumAcoes', 'Comum') },
      { titulo: 'Operações day-trade', linhas: resultado('DayTrade', '20', 'ganhoPerdaDayTradeAcoes', 'DayTrade') },
    ],
    [
      {
        titulo: 'Consolidações do mês',
        linhas: [
          { rotulo: 'Total do imposto devido', campo: 'totalImpostoDevido' },
          { rotulo: 'IR fonte de day-trade no mês', campo: 'impostoRetidoDayTradeMes' },
          { rotulo: 'IR fonte de day-trade nos meses anteriores', campo: 'impostoRetidoDayTradeMesesAnteriores' },
          { rotulo: 'IR fonte de day-trade a compensar', campo: 'impostoRetidoDayTradeCompensar' },
          { rotulo: 'IR fonte (Lei nº 11.033/2004) no mês', campo: 'impostoRetidoLeiMes' },
          { rotulo: 'IR fonte (Lei nº 11.033/2004) nos meses anteriores', campo: 'impostoRetidoLeiMesesAnteriores' },
          { rotulo: 'IR fonte (Lei nº 11.033/2004) a compensar', campo: 'impostoRetidoLeiCompensar' },
          ...PAGAMENTO,
        ],
      },
    ],
  ],
  Imobiliario: [
    [
      {
        titulo: 'Consolidações do mês',
        linhas: [
          ...resultado('Imobiliario', '20', 'ganhoPerdaImobiliario', 'Imobiliario'),
          { rotulo: 'IR fonte (Lei nº 11.033/2004) no mês', campo: 'impostoRetidoImobiliarioMes' },
          { rotulo: 'IR fonte (Lei nº 11.033/2004) anteriores', campo: 'impostoRetidoImobiliarioMesesAnteriores' },
          { rotulo: 'IR fonte (Lei nº 11.033/2004) a compensar', campo: 'impostoRetidoImobiliarioCompensar' },
          ...PAGAMENTO,
        ],
      },
    ],
  ],
};

/** The tables of one month. Without a record it shows what is carried through it, and zeros. */
export function tabelasDoMes(...mes: MesDaPessoa): Tabela[][] {
  // Kept apart from `valores`, because the default rate further down applies only where a real
  // record exists.
  const registro = registroDoMes(...mes);
  const valores = registro ?? saldoAnterior(...mes);
  // An empty or absent value falls through to the default rate, then to "0,00". With a record that
  // lacks `aliquotaImposto15` the line reads "15%"; without a record, and with no such field in
  // the balance, it reads "0,00%". Lines without `aliquota` get no per cent sign.
  return COLUNAS[mes[3]].map((tabelas) =>
    tabelas.map(({ titulo, linhas }) => ({
      titulo,
      linhas: linhas.map(({ rotulo, campo, aliquota, total }) => ({
        rotulo,
        total,
        valor: `${valores[campo] || (registro && aliquota) || '0,00'}${aliquota ? '%' : ''}`,
      })),
    })),
  );
}
