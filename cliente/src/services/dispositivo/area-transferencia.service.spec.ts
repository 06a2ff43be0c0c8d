/*
 * Tests that a refused copy gets one more try, and only after the taxpayer answers the question
 * with true.
 */
import { TestBed } from '@angular/core/testing';

import { ClipboardPlugin } from '@nativo/clipboard-plugin';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { AreaTransferenciaService } from './area-transferencia.service';

it.each([
  ['at once', 0, undefined, true],
  ['at the second press, when the first was too long ago', 1, true, true],
  ['never without that press', 1, undefined, false],
  ['never where the browser forbids it', 2, true, false],
])('copies %s', async (_caso, recusas, resposta, copiado) => {
  const write = vi.fn(async () => {
    // The mock counts the running call too: with one refusal the first call sees 1 and throws, the
    // second sees 2 and writes.
    if (write.mock.calls.length <= recusas) throw new Error('NotAllowedError');
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: ClipboardPlugin, useValue: { write } },
      { provide: NotificacaoService, useValue: { perguntar: async () => resposta } },
    ],
  });
  expect(await TestBed.inject(AreaTransferenciaService).copiar('856')).toBe(copiado);
});
