/*
 * Pins down the list of texts that `aPagar` gives for a declaration, its bank data, a set of
 * deadlines and a day. Each case goes through `textos`, which fills in the year 2023 and keeps
 * just the wording, and the result is compared as a whole list, so an extra, missing or reordered
 * text fails as much as a wrong one. The days are chosen around the deadlines, often the last
 * valid day and the one after it. The later cases add the statement of an earlier delivery, which
 * decides what an amending declaration has to warn about.
 */
import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';

import { aPagar } from './a-pagar';
import { Prazos, SEM_PRAZOS } from './prazos';

/**
 * Day and month end in a slash because the code appends the year: '31/05/' and 2023 give
 * '31/05/2023'.
 */
const FIM = '31/05/';
/**
 * The first quota has an earlier day than the rest, so 5 May lies before it and 20 May after it,
 * with payment and delivery still open on both.
 */
const PRAZOS: Prazos = { primeiraQuota: '10/05/', parcelamento: FIM, entrega: FIM, darf: FIM, doacoes: FIM, auxilio: FIM };
const debito = (debitoAutomatico: boolean, naPrimeira = false) => ({
  debitoAutomatico,
  debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira,
});
/**
 * A debit of the first quota without automatic debit is no case here: the second flag is set only
 * together with the first.
 */
const [NENHUM, SEGUNDA, PRIMEIRA] = [debito(false), debito(true), debito(true, true)];

/**
 * Flags such as `atrasado`, `comDarf` and `ficha` are dropped, so no case here notices a change in
 * them.
 */
const textos = (
  declaracao: Partial<Declaracao>,
  registro: InformacoesBancarias,
  prazos: Prazos,
  [mes, dia]: [number, number],
  retificada?: DeclaracaoExtrato,
) => {
  // `Date` counts months from 0, and cases write them from 1: [5, 31] becomes month 4, which is 31
  // May.
  const hoje = new Date(2023, mes - 1, dia);
  // `entregue` is not passed, so the wording is that from before the delivery.
  return aPagar({ exercicio: 2023, ...declaracao } as Declaracao, registro, { prazos, hoje, retificada }).map(
    ({ texto }) => texto,
  );
};

describe('what is left to be paid by hand', () => {
  // Each row has its name, the kind of declaration, month and day, the bank data and the expected
  // texts. 31 May still counts as in time, while 1 June brings the fine and the surcharge.
  it.each<[string, 'O' | 'R', [number, number], InformacoesBancarias, (string | RegExp)[]]>([
    ['nothing where the bank debits all', 'O', [5, 5], { quotas: '8', ...PRIMEIRA }, []],
    ['nothing of a refund', 'O', [5, 5], NENHUM, []],
    ['the tax', 'O', [5, 31], { quotas: '1', ...NENHUM }, ['Pague o imposto com o DARF até 31/05/2023.']],
    [
      'the first quota before the debit begins',
      'O',
      [5, 20],
      { quotas: '8', ...SEGUNDA },
      ['Pague a 1ª quota com o DARF até 31/05/2023.', 'O banco debita as outras quotas, com juros.'],
    ],
    [
      'every quota',
      'O',
      [5, 20],
      { quotas: '8', ...NENHUM },
      [/^Pague a 1ª quota/, /^Pague as outras quotas nos meses seguintes/],
    ],
    [
      'only what the taxpayer has not paid yet for the declaration that this one amends',
      'R',
      [5, 20],
      { quotas: '1', ...NENHUM },
      [/^Se já pagou algo deste imposto, pague só o que falta, .*\. Se não pagou nada, pague tudo com o DARF até 31\/05\/2023/],
    ],
    [
      'nothing where the bank debits all, which it does again',
      'R',
      [5, 5],
      { quotas: '1', ...PRIMEIRA },
      [/^O banco debita o valor inteiro/],
    ],
    [
      'only what is open where the bank begins with the second quota',
      'R',
      [5, 20],
      { quotas: '2', ...SEGUNDA },
      [
        /^Se já pagou algo deste imposto, pague só o que falta da 1ª quota/,
        /^O banco debita a outra quota, com juros. Se já pagou mais que a 1ª quota, não use/,
      ],
    ],
    [
      'all open quotas, once an amending declaration has ended their debit',
      'R',
      [7, 10],
      { quotas: '8', ...NENHUM },
      [/^2 das 8 quotas já venceram, .*\. Se ainda faltar imposto a pagar, o banco não o debita.*Débitos, DARF e alterar quotas/],
    ],
    [
      'a fine, and the tax with its surcharge',
      'O',
      [6, 1],
      { quotas: '1', ...NENHUM },
      [/^O prazo de entrega terminou em 31\/05\/2023: há multa/, /^O prazo para pagar o imposto terminou .* com acréscimos/],
    ],
  ])('is %s', (_, tipo, dia, registro, esperados) => {
    const ditos = textos({ tipo }, registro, PRAZOS, dia);
    // A string must equal the whole text, a pattern only has to match it.
    expect(ditos).toEqual(esperados.map((um) => (typeof um === 'string' ? um : expect.stringMatching(um))));
  });

  it('is each quota whose month has passed', () => {
    // After 31 May the fine of an original stands at index 0, so the first text about quotas is at
    // index 1.
    const ditos = ([mes, dia]: [number, number]) => textos({ tipo: 'O' }, { quotas: '3', ...NENHUM }, PRAZOS, [mes, dia])[1];
    expect(ditos([6, 30])).toContain('O prazo para pagar a 1ª quota terminou em 31/05/2023.');
    expect(ditos([7, 1])).toContain('2 das 3 quotas já venceram, a 1ª em 31/05/2023.');
    // Month 15 rolls over into the next year: index 14 of 2023 is March 2024, when all three
    // quotas are past.
    expect(ditos([15, 1])).toContain('As 3 quotas já venceram, a 1ª em 31/05/2023.');
    // Index 2 follows the fine and the two expired quotas: 3 − 2 leaves one, due in July itself.
    expect(textos({ tipo: 'O' }, { quotas: '3', ...NENHUM }, PRAZOS, [7, 1])[2]).toContain(
      'Pague a outra quota neste mês, com juros e com o DARF',
    );
    // Only the payment day has passed on 28 May, not the delivery day. There is no fine, so the
    // expired quota moves up to index 0 and the open one, if there are two, to index 1.
    const nomeio = (quotas: string) => textos({ tipo: 'O' }, { quotas, ...NENHUM }, { ...PRAZOS, darf: '24/05/' }, [5, 28]);
    expect([nomeio('1').length, nomeio('2')[1]]).toEqual([1, expect.stringContaining('Pague a outra quota no mês seguinte')]);
  });

  it('is a donation made in the declaration, until its last day', () => {
    const declaracao = { tipo: 'R' as const, pagamentos: [{ tipo: 'DoacaoIdoso' as const }] };
    expect(textos(declaracao, {}, PRAZOS, [5, 31])).toEqual([
      expect.stringContaining('até 31/05/2023 cada doação desta declaração que ainda não pagou. Se aumentou'),
    ]);
    expect(textos(declaracao, {}, PRAZOS, [6, 1])).toEqual([expect.stringContaining('elas não reduzem o imposto')]);
    // The option 'S' ends the check before any deadline is looked at, so even a listed donation
    // gives no text.
    expect(textos({ ...declaracao, opcaoTributacao: 'S' }, {}, PRAZOS, [5, 31])).toEqual([]);
  });

  // Each entry is month, tax due, tax paid and, optionally, the id of another person. A later
  // payment covers earlier debts: 8,00 + 500,00 = 508,00 paid in March leaves nothing. A surplus
  // doesn't carry forward: the 1.500,00 of March leaves all 1.800,00 of June open, and so do the
  // 900,00 of 'b'.
  it.each<[string, [string, string, string, string?][], string | undefined]>([
    ['paid', [['JAN', '15.000,00', '15.000,00']], undefined],
    ['open', [['JAN', '15.000,00', '5.000,00']], '10.000,00'],
    ['too small for a form', [['DEZ', '9,99', '']], undefined],
    [
      'paid with a later form',
      [
        ['JAN', '8,00', ''],
        ['MAR', '500,00', '508,00'],
      ],
      undefined,
    ],
    [
      'not paid by what was too much before, or another’s',
      [
        ['MAR', '0,00', '1.500,00'],
        ['JUN', '1.800,00', ''],
        ['JUL', '', '900,00', 'b'],
      ],
      '1.800,00',
    ],
  ])('is the tax on shares and funds that is %s', (_, registros, falta) => {
    const rendaVariavel = registros.map(([mes, impostoPagar, impostoPago, idTerceiro]) => ({
      ...{ mes, impostoPagar, impostoPago, idTerceiro },
    }));
    // The space after R$ is a no-break one, as in the text itself; an ordinary space would not
    // match.
    const esperado = falta ? [expect.stringContaining(`Faltam R$\u00a0${falta}`)] : [];
    expect(textos({ rendaVariavel }, {}, PRAZOS, [5, 31])).toEqual(esperado);
  });

  describe('after a delivery that the statement knows', () => {
    // The delivery is set to the last second of its day, so '31/05' is just in time and '01/06' is
    // late.
    const entregue = (sigla: string, dia: string, tipo = 'O', darf?: object) =>
      ({
        exercicio: 2023,
        declaracaoTransmitida: { tipo, dataHoraTransmissao: `${dia}/2023 às 23:59:59`, resultadoImposto: { sigla } },
        darf,
      }) as DeclaracaoExtrato;
    const auxilio = { darfAuxilioEmergencial: [{ url: '' }] };
    // A refund above zero selects the wording about the difference; without one the text asks for
    // the earlier refund back.
    const RESTITUIR = { opcaoTributacao: 'C', resumo: { completa: { impostoRestituir: '1,00' } } } as const;
    // With `quotas` filled in, the hint about quotas already paid stays away, so these rows expect
    // none.
    const UNICA = { quotas: '1', ...NENHUM };

    // An earlier 'IAP' brings the hint about paid quotas, and 'IAR' the one about a refund. 'SSI'
    // brings neither after an original but may bring both after an amendment, since the
    // declaration before that one is unknown.
    it.each<[string, DeclaracaoExtrato, [number, number], Partial<Declaracao>, InformacoesBancarias, RegExp[]]>([
      [
        'is aid, until its day',
        entregue('SSI', '31/05', 'O', auxilio),
        [5, 31],
        {},
        {},
        [/^O auxílio emergencial .* até 31\/05\/2023/],
      ],
      [
        'is aid with a surcharge',
        entregue('SSI', '31/05', 'O', auxilio),
        [6, 1],
        {},
        {},
        [/^O prazo para devolver .* acréscimos/],
      ],
      ['is the fine of a late original', entregue('SSI', '01/06'), [6, 2], {}, {}, [/original foi entregue com atraso/]],
      [
        'may be a fine from before an amendment',
        entregue('SSI', '01/06', 'R'),
        [6, 2],
        {},
        {},
        [/^Se a declaração original foi entregue com atraso/, /quotas já pagas/, /devolva-a/],
      ],
      ['is all of a new tax', entregue('IAR', '05/05'), [5, 20], {}, UNICA, [/^Pague o imposto com o DARF até/, /devolva-a/]],
      [
        'is a new tax with its surcharge',
        entregue('IAR', '05/05'),
        [6, 1],
        {},
        UNICA,
        [/^O prazo para pagar .* acréscimos/, /devolva-a/],
      ],
      [
        'may be either after a second amendment',
        entregue('SSI', '05/05', 'R'),
        [5, 20],
        RESTITUIR,
        {},
        [/quotas já pagas/, /só a diferença/],
      ],
      ['is nothing, but quotas may have been paid', entregue('IAP', '05/05'), [7, 1], RESTITUIR, {}, [/não inclui quotas/]],
    ])('%s', (_, retificada, dia, declaracao, registro, esperados) => {
      const ditos = textos({ tipo: 'R', ...declaracao }, registro, PRAZOS, dia, retificada);
      expect(ditos).toEqual(esperados.map((um) => expect.stringMatching(um)));
    });
  });

  it('has no day that nobody could tell, and may come with a fine', () => {
    // Without known deadlines the fine is worded as a possibility even on 1 April, and the payment
    // text leaves out its date.
    expect(textos({ tipo: 'O' }, { quotas: '1', ...NENHUM }, SEM_PRAZOS, [4, 1])).toEqual([
      expect.stringContaining('Se ele já terminou, há multa por atraso'),
      'Pague o imposto com o DARF.',
    ]);
  });
});
