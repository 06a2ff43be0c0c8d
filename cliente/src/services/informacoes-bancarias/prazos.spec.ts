import { Declaracao } from '@services/declaracao/declaracao';

import { avisoAtraso, opcoesDebito, SEM_PRAZOS } from './prazos';

it('lets a debit start with either quota, each until its last day', () => {
  const prazos = { primeiraQuota: '10/05/', parcelamento: '31/05/', entrega: '01/06/' };
  expect(opcoesDebito(2023, prazos)).toEqual([
    { value: true, label: 'Quota única ou a partir de 1ª quota (até 10/05/2023)' },
    { value: false, label: 'A partir da 2ª quota (até 31/05/2023)' },
  ]);
});

it('names no last day that nobody could tell, and speaks of the fine all the same', () => {
  expect(opcoesDebito(2023, SEM_PRAZOS).map(({ label }) => label)).toEqual([
    'Quota única ou a partir de 1ª quota',
    'A partir da 2ª quota',
  ]);
  const declaracao = { exercicio: 2023, tipo: 'O' } as Declaracao;
  expect(avisoAtraso(declaracao, SEM_PRAZOS, new Date(2023, 3, 1))).toContain('Se ele já terminou, há multa');
});
