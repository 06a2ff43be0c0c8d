/*
 * Drives Salvamento with two stub pages on a faked performance clock and counts the save calls
 * that each one gets.
 */
import { TestBed } from '@angular/core/testing';

import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';
import { PaginaAberta } from '@services/navegacao/pagina';

import { Salvamento } from './salvamento.service';

it('saves the record below only for who can have seen that it has come back', async () => {
  vi.useFakeTimers({ toFake: ['performance'] });
  const salvamento = TestBed.configureTestingModule({ providers: [Salvamento, ConsultasEmAndamento] }).inject(Salvamento);
  const [acima, abaixo] = [{ save: vi.fn() }, { save: vi.fn() }];
  const apertar = async (instancia: object, depois: number) => {
    vi.advanceTimersByTime(depois);
    // Each press is awaited before the next moves the clock, so the four come at 0, 400, 1100 and
    // 1500 milliseconds.
    await salvamento.salvar({ instancia } as PaginaAberta);
  };
  await apertar(acima, 0);
  await apertar(acima, 400);
  await apertar(abaixo, 700);
  expect([acima, abaixo].map(({ save }) => save.mock.calls.length)).toEqual([2, 0]);
  await apertar(abaixo, 400);
  expect(abaixo.save).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
