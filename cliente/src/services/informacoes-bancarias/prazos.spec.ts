/*
 * Checks the labels of both debit options: '10/05/' and 2023 join to "10/05/2023", while an empty
 * deadline leaves out the whole bracket, not just the date.
 */
import { opcoesDebito, SEM_PRAZOS } from './prazos';

it('lets a debit start with either quota, each until its last day, and names none that nobody could tell', () => {
  expect(opcoesDebito(2023, { ...SEM_PRAZOS, primeiraQuota: '10/05/', parcelamento: '31/05/' })).toEqual([
    { value: true, label: 'Quota única ou a partir de 1ª quota (até 10/05/2023)' },
    { value: false, label: 'A partir da 2ª quota (até 31/05/2023)' },
  ]);
  expect(opcoesDebito(2023, SEM_PRAZOS).map(({ label }) => label)).toEqual([
    'Quota única ou a partir de 1ª quota',
    'A partir da 2ª quota',
  ]);
});
