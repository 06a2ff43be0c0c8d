/*
 * Checks `recalcular` from the outside: blank declarations get a few lists of records, and the
 * written amounts that come back are compared. The first group flattens the summary into named
 * figures and tests both taxation options, the limits of the tables and the choice between
 * options. The second looks at the records themselves: income derived from other records, and
 * losses and withheld tax that run through the months.
 */
import { describe, expect, it } from 'vitest';

import { exercicios } from '../../../validacao/exemplos';
import { Declaracao, Registro } from '../declaracao/declaracao';
import { declaracaoEmBranco } from '../declaracao/em-branco';
import { EXEMPLOS, POR_EXERCICIO } from '../../testes/exemplos-calculo';
import { recalcular } from './recalcular';

/**
 * `listas` is spread last, so a test can replace any field of the blank declaration, not just its
 * lists.
 */
const vazia = (exercicio: number, listas: Partial<Declaracao> = {}) =>
  declaracaoEmBranco({ cpf: '12345678909', exercicio, tipo: 'O', ...listas });

/** All figures of the summary that are not zero, by their own name; `C.` and `S.` tell the two options apart. */
function figuras(declaracao: Declaracao): Record<string, string> {
  // Zeros are left out, so a test lists just what its records cause, and a figure that turns up
  // unexpectedly fails `toEqual`. The better option is a letter, not an amount, so it is in every
  // result.
  const { resumo } = recalcular(declaracao);
  const achadas: Record<string, string> = {};
  const percorrer = (valor: unknown, prefixo: string) => {
    for (const [nome, conteudo] of Object.entries(valor as Record<string, unknown>)) {
      if (typeof conteudo === 'object') {
        // Deeper objects keep the prefix of their option: the tax due inside `calculoImposto` of
        // `completa` still comes out under `C.`. Two figures of the same name under one prefix
        // would overwrite each other.
        percorrer(conteudo, nome === 'completa' ? 'C.' : nome === 'simplificada' ? 'S.' : prefixo);
      } else if (conteudo !== '0,00') {
        achadas[prefixo + nome] = conteudo as string;
      }
    }
  };
  percorrer(resumo, '');
  return achadas;
}

const salario = (valor: string): Partial<Declaracao> => ({
  rendimentos: [{ tipo: 'RendimentoPJ', rendimentoDe: 'T', rendimentoRecebidoPJ: valor }],
});

describe('summary', () => {
  it.each(EXEMPLOS)('$exercicio: $nome', ({ exercicio, listas, esperado }) => {
    expect(figuras(vazia(exercicio, listas))).toEqual(esperado);
  });

  // `esperado` gives each figure by the year from which it holds, so a value under 2018 and one
  // under 2020 make 2019 expect the first. Mismatches are gathered over all exercises and compared
  // once at the end, so a failure shows every wrong figure with its year.
  it.each(POR_EXERCICIO)('of each exercise: $nome', ({ listas, esperado }) => {
    const diferentes: Record<string, Record<number, string>> = {};
    for (const exercicio of exercicios) {
      // The salary gives the declaration tax due, without which figures limited by the tax would
      // be zero in every exercise.
      const rendimentos = [...salario('100.000,00').rendimentos!, ...(listas.rendimentos ?? [])];
      const achadas = figuras(vazia(exercicio, { ...listas, rendimentos }));
      for (const [figura, valores] of Object.entries(esperado)) {
        // Integer keys come in ascending order, so the last one not after the exercise is the row
        // in force. If none qualifies, the lookup yields undefined and the figure is reported as
        // different.
        const desde = Object.keys(valores)
          .map(Number)
          .findLast((ano) => ano <= exercicio)!;
        const achada = achadas[figura] ?? '0,00';
        if (achada !== valores[desde]) {
          (diferentes[figura] ??= {})[exercicio] = achada;
        }
      }
    }
    expect(diferentes).toEqual({});
  });

  // The salaries sit on the limits of the annual table and one cent above. At 33.919,80 the tax is
  // 7,5% − 1.713,58 = 830,405, rounded to 830,41; one cent more moves to 15% − 4.257,57 =
  // 830,4015, hence 830,40. Undefined stands for a zero that `figuras` left out. The first row
  // owes nothing either way, and that tie goes to C. In the last, 20% would be 20.000,00, so the
  // discount stops at its limit of 16.754,34.
  it.each([
    ['22.847,76', undefined, undefined, '4.569,55', '18.278,21', undefined, undefined, 'C'],
    ['23.000,00', '11,42', '0,05', '4.600,00', '18.400,00', undefined, undefined, 'S'],
    ['33.919,80', '830,41', '2,45', '6.783,96', '27.135,84', '321,61', '0,95', 'S'],
    ['33.919,81', '830,40', '2,45', '6.783,96', '27.135,85', '321,61', '0,95', 'S'],
    ['45.012,60', '2.494,32', '5,54', '9.002,52', '36.010,08', '1.143,94', '2,54', 'S'],
    ['45.012,61', '2.494,33', '5,54', '9.002,52', '36.010,09', '1.143,94', '2,54', 'S'],
    ['55.976,16', '4.961,13', '8,86', '11.195,23', '44.780,93', '2.459,57', '4,39', 'S'],
    ['55.976,17', '4.961,13', '8,86', '11.195,23', '44.780,94', '2.459,57', '4,39', 'S'],
    ['56.500,00', '5.105,18', '9,04', '11.300,00', '45.200,00', '2.536,49', '4,49', 'S'],
    ['100.000,00', '17.067,68', '17,07', '16.754,34', '83.245,66', '12.460,24', '12,46', 'S'],
  ])('taxes a salary of %s', (valor, devidoC, aliquotaC, desconto, baseS, devidoS, aliquotaS, melhor) => {
    const achadas = figuras(vazia(2023, salario(valor)));
    expect([achadas['C.impostoPagar'], achadas['C.aliquotaEfetiva']]).toEqual([devidoC, aliquotaC]);
    expect([achadas['S.descontoSimplificado'], achadas['S.baseCalculo']]).toEqual([desconto, baseS]);
    expect([achadas['S.impostoPagar'], achadas['S.aliquotaEfetiva']]).toEqual([devidoS, aliquotaS]);
    expect(achadas['opcaoTributacaoMaisVantajosa']).toBe(melhor);
  });

  it('never goes below zero, whatever was typed', () => {
    const resumo = JSON.stringify(recalcular(vazia(2022, salario('-1.000,00'))).resumo?.completa);
    expect(resumo).not.toContain('-');
    // A negative non-deductible part counts as zero, so the first payment yields 100,00 and not
    // 1.000,00. The second would yield −800,00 and is held at zero, which leaves 100,00 in all.
    const pagamentos = ['-900,00', '900,00'].map((parcelaNaoDedutivel) => ({
      tipo: 'Pagamento',
      codigo: '26',
      valorPago: '100,00',
      parcelaNaoDedutivel,
    }));
    const deduzido = { 'C.despesasMedicas': '100,00', 'C.totalDeducoes': '100,00' };
    expect(figuras(vazia(2022, { pagamentos }))).toEqual({ ...deduzido, opcaoTributacaoMaisVantajosa: 'C' });
  });

  it('follows the better option until the taxpayer chooses, or donates in the declaration', () => {
    expect(recalcular(vazia(2023, salario('100.000,00'))).opcaoTributacao).toBe('S');
    // One donation of 10,00 is enough to switch to C, although S still costs less on this salary.
    for (const tipo of ['DoacaoECA', 'DoacaoIdoso']) {
      const pagamentos = [{ tipo, valorPago: '10,00' }];
      expect(recalcular(vazia(2023, { ...salario('100.000,00'), pagamentos })).opcaoTributacao).toBe('C');
    }
    // With the flag set the option is left as it came, here against the cheaper S.
    const escolhida = { contribuinteSelecionouOpcaoTributacao: true, opcaoTributacao: 'C' as const };
    expect(recalcular(vazia(2023, { ...salario('100.000,00'), ...escolhida })).opcaoTributacao).toBe('C');
  });
});

describe('records computed from others', () => {
  // The base is 58.096,02 + 1.903,98 − 3.000,00 = 57.000,00; the 4.000,00 of the lawsuit stay out
  // of it. The tax of 1,00 is deliberately wrong and must be replaced.
  const rra: Registro = {
    tipo: 'RendimentoRRA',
    opcaoTributacao: 'E',
    rendimentoDe: 'T',
    valor: '58.096,02',
    parcelaIsenta: '1.903,98',
    contribuicaoPrevidenciaria: '3.000,00',
    valorAcaoJudicial: '4.000,00',
    numeroMeses: '20,5',
    impostoDevidoRRA: '1,00',
  };

  it('taxes accumulated income by its months and lists what follows from it once', () => {
    const doPai = { rendimentoDe: 'D', idTerceiro: 'p' };
    const pj = { tipo: 'RendimentoPJ', rendimentoDe: 'T', decimoTerceiroSalario: '900,00' };
    const uma = recalcular(vazia(2022, { rendimentos: [rra, { ...rra, ...doPai }, pj] }));
    // A second run starts from records that already hold the derived ones. It must replace them
    // and keep their ids, or every write would make the list longer.
    const duas = recalcular(uma);
    expect(duas).toEqual(uma);
    // Limits and parcels are multiplied by 20,5 months: 57.000,00 is under 2.826,65 × 20,5 =
    // 57.946,33, so the tax is 7,5% of it less 142,7985 × 20,5, which is 1.347,63.
    expect(uma.rendimentos[0]['impostoDevidoRRA']).toBe('1.347,63');
    const exclusivo = { id: expect.any(String), tipo: 'RendimentoTribExclusiva', valor: '55.652,37' };
    const isento = { id: expect.any(String), tipo: 'RendimentoIsento', codigo: '27', valor: '4.000,00' };
    // Derived records come after the three that were typed. The exclusive value is the base less
    // its tax: 57.000,00 − 1.347,63 = 55.652,37.
    expect(uma.rendimentos.slice(3)).toEqual([
      { ...exclusivo, codigo: '07', rendimentoDe: 'T' },
      { ...isento, rendimentoDe: 'T' },
      // It names nobody: it would count twice in what the father may receive.
      { ...exclusivo, codigo: '09', rendimentoDe: 'D' },
      { ...isento, ...doPai },
      { ...exclusivo, codigo: '01', rendimentoDe: 'T', valor: '900,00' },
    ]);
    // Both records of accumulated income count: 2 × 55.652,37 + 900,00 = 112.204,74. Their exempt
    // part is not added, since they are taxed at the source and not in the annual adjustment.
    expect(figuras(uma)).toMatchObject({
      'C.impostoDevidoRRA': '2.695,26',
      rendimentosSujeitosTributacaoExclusiva: '112.204,74',
      rendimentosIsentos: '8.000,00',
    });
  });

  it('says who earned what in variable income, and holds his losses against his own gains only', () => {
    const mes = (idTerceiro: string, nome: string, ganhoPerdaComumAcoes: string) => ({
      ...{ tipo: 'RendaVariavel', tipoOcorrencia: 'ComumDayTrade', rendaVariavelDe: 'D', idTerceiro },
      ...{ mes: nome, ganhoPerdaComumAcoes },
    });
    // The January loss of `a` must pass over February, which belongs to `b`. So `b` keeps
    // 60.000,00 less 15%, which is 51.000,00, while `a` is taxed on 50.000,00 and keeps 42.500,00;
    // the loss used up becomes a record of its own.
    const rendaVariavel = [mes('a', 'JAN', '-10.000,00'), mes('b', 'FEV', '60.000,00'), mes('a', 'MAR', '60.000,00')];
    expect(recalcular(vazia(2021, { rendaVariavel })).rendimentos).toMatchObject([
      { codigo: '05', idTerceiro: 'b', valor: '51.000,00' },
      { codigo: '05', idTerceiro: 'a', valor: '42.500,00' },
      { codigo: '22', idTerceiro: 'a', valor: '10.000,00' },
    ]);
  });

  it('carries losses and withheld tax from month to month', () => {
    const { listas, exercicio } = EXEMPLOS.find((exemplo) => exemplo.listas.rendaVariavel)!;
    // The example lists December first: months are computed in calendar order, but the records
    // come back where they were.
    const [dezembro, janeiro, fevereiro, maio] = recalcular(vazia(exercicio, listas)).rendaVariavel!;
    expect(janeiro).toMatchObject({ prejuizoCompensarComuns: '6.000,00', prejuizoCompensarDayTrade: '200,00' });
    expect(janeiro).toMatchObject({ totalImpostoDevido: '0,00', impostoRetidoLeiCompensar: '1,50' });
    expect(dezembro).toMatchObject({ resultadoNegativoMesAnteriorComum: '6.000,00', baseCalculoComuns: '2.000,00' });
    // The 13,50 between tax due and tax to pay is withheld tax, with the 1,50 left from January in
    // it, and nothing remains to carry on.
    expect(dezembro).toMatchObject({ totalImpostoDevido: '460,00', impostoPagar: '446,50', impostoRetidoLeiCompensar: '0,00' });
    expect(fevereiro).toMatchObject({ prejuizoCompensarImobiliario: '400,00', impostoPagar: '0,00' });
    expect(maio).toMatchObject({ impostoDevidoImobiliario: '120,00', impostoPagar: '119,70' });
  });
});
