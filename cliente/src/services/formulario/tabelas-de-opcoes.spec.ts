/*
 * Takes a table of choices through repeated failures until it arrives, each call of buscar being
 * the signal for one new try.
 */
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';

import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { opcoesDe } from './opcao-lista';
import { TabelasDeOpcoes } from './tabelas-de-opcoes';

it('asks again for choices that did not come, and says once why there are none', async () => {
  // onDescartado never settles, so the first alert counts as still open and the second buscar adds
  // none.
  const exibirAlertaRapido = vi.fn(() => ({ onDescartado: new Promise(() => undefined) }));
  TestBed.configureTestingModule({
    providers: [
      { provide: NotificacaoService, useValue: { exibirAlertaRapido } },
      { provide: LoadingIndicator, useValue: { durante: () => (fonte: unknown) => fonte } },
    ],
  });
  // One failure falls to the subscription in opcoesDe and one to each of the first two buscar
  // calls; the third finds 0 and gets 'Rua'.
  let falhas = 3;
  const tabela = defer(() => (falhas-- > 0 ? throwError(() => ({ status: 500 })) : of(['Rua'])));
  const opcoes = TestBed.runInInjectionContext(() => opcoesDe(tabela, (value) => ({ value, label: value })));
  const tabelas = TestBed.inject(TabelasDeOpcoes);
  await tabelas.buscar();
  await tabelas.buscar();
  expect([opcoes(), exibirAlertaRapido.mock.calls.length]).toEqual([[], 1]);
  await tabelas.buscar();
  expect(opcoes()).toEqual([{ value: 'Rua', label: 'Rua' }]);
});
