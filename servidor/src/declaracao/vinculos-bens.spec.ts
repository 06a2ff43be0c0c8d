/*
 * Checks how assets and their incomes stay tied by chaveBem: when garantirChaves keeps or replaces
 * a key, and which stored incomes espelharBemNosRendimentos replaces.
 */
import { expect, it } from 'vitest';

import { espelharBemNosRendimentos, garantirChaves } from './vinculos-bens';

it.each([
  ['not to a new asset', { id: 'novo', chaveBem: '00001' }, '00002'],
  ['not to a stored asset that has none', { id: 'velho' }, '00002'],
  ['to the asset that bears it', { id: 'velho', chaveBem: '00001' }, '00001'],
])('leaves the key of an income %s', (_, campos, chave) => {
  const bem = { tipo: 'BemDireito', ...campos } as Record<string, unknown>;
  const bens = [{ id: 'velho', tipo: 'BemDireito' }];
  // The stored income holds 00001. Only an asset already stored under its id may keep that key;
  // otherwise the next free one is 00002.
  garantirChaves({ exercicio: 2023, bens, rendimentos: [{ id: 'r', chaveBem: '00001' }] } as never, [bem as never]);
  expect(bem['chaveBem']).toBe(chave);
});

it('takes an income for the one that the asset lists, whatever key another program has given it', () => {
  const juros = { id: 'r', valor: '10,00' };
  const declaracao = { rendimentos: [{ ...juros, chaveBem: '00001' }, { id: 'outro' }] };
  // Income r matches by id although its key differs, so it is replaced, not doubled, and moves
  // behind the untouched one.
  espelharBemNosRendimentos(declaracao as never, { chaveBem: '00008', dadosRendimentos: [juros] } as never);
  expect(declaracao.rendimentos).toEqual([{ id: 'outro' }, { ...juros, chaveBem: '00008' }]);
});
