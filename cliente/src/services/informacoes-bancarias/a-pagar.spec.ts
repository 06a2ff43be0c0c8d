import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';

import { aPagar } from './a-pagar';
import { Prazos, SEM_PRAZOS } from './prazos';

const PRAZOS: Prazos = { primeiraQuota: '10/05/', parcelamento: '31/05/', entrega: '31/05/', darf: '31/05/', doacoes: '31/05/' };
const debito = (debitoAutomatico: boolean, naPrimeira = false) => ({
  debitoAutomatico,
  debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira,
});
const [NENHUM, SEGUNDA, PRIMEIRA] = [debito(false), debito(true), debito(true, true)];

const textos = (declaracao: Partial<Declaracao>, registro: InformacoesBancarias, prazos: Prazos, [mes, dia]: [number, number]) =>
  aPagar({ exercicio: 2023, ...declaracao } as Declaracao, registro, prazos, new Date(2023, mes - 1, dia)).map(
    ({ texto }) => texto,
  );

describe('what is left to be paid by hand', () => {
  it.each<[string, 'O' | 'R', [number, number], InformacoesBancarias, (string | RegExp)[]]>([
    ['nothing where the bank debits all', 'O', [5, 5], { quotas: '8', ...PRIMEIRA }, []],
    ['nothing of a refund', 'O', [5, 5], NENHUM, []],
    ['the tax', 'O', [5, 31], { quotas: '1', ...NENHUM }, ['Pague o imposto com o DARF até 31/05/2023.']],
    [
      'the first quota before the debit begins',
      'O',
      [5, 20],
      { quotas: '8', ...SEGUNDA },
      ['Pague a 1ª quota com o DARF até 31/05/2023.', 'O banco debita as outras quotas.'],
    ],
    [
      'every quota, the later ones by forms that only a strong account gets',
      'O',
      [5, 20],
      { quotas: '8', ...NENHUM },
      [/^Pague a 1ª quota/, /^Pague as outras quotas.*nível prata ou ouro/],
    ],
    [
      'only what the taxpayer has not paid yet for the declaration that this one amends',
      'R',
      [5, 20],
      { quotas: '1', ...NENHUM },
      ['Pague o imposto com o DARF até 31/05/2023.', /pague só o que falta/],
    ],
    [
      'all open quotas, once an amending declaration has ended their debit',
      'R',
      [7, 10],
      { quotas: '8', ...NENHUM },
      [/^O banco não debita o que ainda falta do imposto.*Débitos, DARF e alterar quotas/],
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
    expect(ditos).toEqual(esperados.map((um) => (typeof um === 'string' ? um : expect.stringMatching(um))));
  });

  it('is a donation made in the declaration, until its last day', () => {
    const declaracao = { tipo: 'R' as const, pagamentos: [{ tipo: 'DoacaoIdoso' as const }] };
    expect(textos(declaracao, {}, PRAZOS, [5, 31])).toEqual([
      'Pague as doações desta declaração que ainda não pagou com o DARF até 31/05/2023.',
    ]);
    expect(textos(declaracao, {}, PRAZOS, [6, 1])).toEqual([expect.stringContaining('elas não reduzem o imposto')]);
  });

  it('has no day that nobody could tell, and may come with a fine', () => {
    expect(textos({ tipo: 'O' }, { quotas: '1', ...NENHUM }, SEM_PRAZOS, [4, 1])).toEqual([
      expect.stringContaining('Se ele já terminou, há multa por atraso'),
      'Pague o imposto com o DARF.',
    ]);
  });
});
